import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  heading: {
    ...buildDefaultFontStyle('600'),
    marginBottom: 8,
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  bold: buildDefaultFontStyle('700'),
  // Many people can't tell the green of links from the red of the text around this one.
  noticeLink: { textDecorationLine: 'underline' },
});
