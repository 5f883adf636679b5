import { buildDefaultFontStyle, COLOR_SUCCESS, createStyleBuilder, FONT_SIZE_SMALL } from '#/theme';

export const styleBuilder = createStyleBuilder({
  state: { ...buildDefaultFontStyle('500'), fontSize: FONT_SIZE_SMALL, color: '#E92933' },
  state__active: { color: COLOR_SUCCESS },
});
