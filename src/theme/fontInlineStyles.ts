import { buildDefaultFontStyle, FONT_FACES } from './fonts';

/** Pages get two of the files, because each page has to hold them itself. */
const FACES = [
  { file: FONT_FACES[buildDefaultFontStyle('400').fontFamily], weights: '100 500' },
  { file: FONT_FACES[buildDefaultFontStyle('600').fontFamily], weights: '600 900' },
];

/**
 * Builds the styles that give a page the app's font. `embed` turns what `require` gives for a file of the font into an
 * address with its whole content, because a page can't reach the app's files.
 */
export async function buildFontInlineStyles(
  embed: (file: unknown) => Promise<string>,
): Promise<string> {
  const rules = FACES.map(
    async ({ file, weights }) =>
      `@font-face { font-family: "SF Pro Display"; src: url("${await embed(file)}"); font-weight: ${weights}; }`,
  );
  return [
    ...(await Promise.all(rules)),
    'html, body, * { font-family: "SF Pro Display", sans-serif; }',
  ].join('\n');
}
