import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_GREY_DARK,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  amount: {
    ...buildDefaultFontStyle('500'),
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    textAlign: 'right',
  },
  amount__small: { lineHeight: FONT_SIZE_SMALL * 1.4 },
  amount__thin: buildDefaultFontStyle('300'),
  amount__plain: { color: COLOR_TITLE_ACTIVE__THEMED },
  amount__muted: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY_DARK } },
  amount__revenue: { color: COLOR_PRIMARY__THEMED },
  amount__loss: { color: COLOR_ERROR_TEXT__THEMED },
});
