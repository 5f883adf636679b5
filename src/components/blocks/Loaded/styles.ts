import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  failure: { alignItems: 'center', padding: 20, rowGap: 15 },
  message: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.4,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
});
