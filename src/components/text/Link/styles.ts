import { buildDefaultFontStyle, COLOR_PRIMARY__THEMED, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  text: { color: COLOR_PRIMARY__THEMED },
  /**
   * Only for a link that stands alone; a link inside a text keeps the font of that text. 14 is the phones' own default,
   * written out so that the browser can enlarge it.
   */
  text__standalone: { ...buildDefaultFontStyle(), fontSize: 14 },
});
