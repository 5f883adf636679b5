import { buildDefaultFontStyle, COLOR_PRIMARY__THEMED, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  text: { color: COLOR_PRIMARY__THEMED },
  /** A link inside a text has the face of that text. */
  text__standalone: buildDefaultFontStyle(),
});
