import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_PRIMARY__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  subtitle: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY_DARK },
  },
  running: { ...buildDefaultFontStyle('500'), color: COLOR_PRIMARY__THEMED },
  details: { alignItems: 'stretch', padding: 15 },
});
