import { Asset } from 'expo-asset';
import { useEffect, useState } from 'react';

import { buildDefaultFontStyle, FONT_FACES, type FontWeight } from './fonts';

const WEIGHTS: FontWeight[] = ['900', '700', '600', '500', '400', '300'];

const FACES = WEIGHTS.map((weight) => ({
  weight,
  file: FONT_FACES[buildDefaultFontStyle(weight).fontFamily],
}));

function buildFontInlineStyles() {
  const rules = FACES.map(({ weight, file }) => {
    const address = Asset.fromModule(file).localUri;
    return (
      address &&
      `@font-face { font-family: "SF Pro Display"; src: url("${address}") format("truetype"); ` +
        `font-weight: ${weight}; font-style: normal; font-display: swap; }`
    );
  });
  return [
    '<style>',
    ...rules.filter(Boolean),
    'html, body, * { font-family: "SF Pro Display"; }',
    '</style>',
  ].join('\n');
}

/** A style element for the head of a page that the app writes, so that the page has the app's font. */
export function useFontInlineStyles(): string {
  const [styles, setStyles] = useState(buildFontInlineStyles);
  useEffect(() => {
    Asset.loadAsync(FACES.map(({ file }) => file)).then(
      () => setStyles(buildFontInlineStyles()),
      // Nothing is left to do: without the files, the page uses a font of the phone.
      () => {},
    );
  }, []);
  return styles;
}
