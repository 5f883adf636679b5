import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  head: { alignItems: 'center', gap: 8, paddingHorizontal: 15, paddingTop: 15 },
  name: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_LARGE,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  role: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_NORMAL,
    textAlign: 'center',
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_OFF_WHITE },
  },
  contact: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    marginLeft: 8,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_OFF_WHITE },
  },
});
