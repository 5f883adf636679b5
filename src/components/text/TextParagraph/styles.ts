import {
  buildDefaultFontStyle,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_GREY_DARK__THEMED,
  COLOR_OFF_WHITE,
  COLOR_SUCCESS,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_WARNING,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  paragraph: { marginBottom: 12 },
  paragraphText: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  paragraphText__type_default: {},
  paragraphText__type_success: { color: COLOR_SUCCESS },
  paragraphText__type_warning: { color: COLOR_WARNING },
  paragraphText__type_danger: { color: COLOR_ERROR_TEXT__THEMED },
  paragraphText__type_muted: { color: COLOR_GREY_DARK__THEMED },
  paragraphText__align_left: { textAlign: 'left' },
  paragraphText__align_center: { textAlign: 'center' },
  paragraphText__align_right: { textAlign: 'right' },
  paragraphText__size_default: {},
  paragraphText__size_small: { fontSize: FONT_SIZE_SMALL, lineHeight: FONT_SIZE_SMALL * 1.2 },
  white: { color: COLOR_OFF_WHITE },
});
