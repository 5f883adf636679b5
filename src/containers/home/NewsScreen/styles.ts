import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_DELIMITER__THEMED,
  COLOR_GREY,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_UNDERLAY__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const PAGE_MARGIN = 15;

const muted = { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY } };

export const newsStyleBuilder = createStyleBuilder({
  picture: { height: 220 },
  date: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.5,
    ...muted,
  },
  title: {
    ...buildDefaultFontStyle('700'),
    marginBottom: 8,
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.5,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  title__link: { color: COLOR_PRIMARY__THEMED },
  text: { fontSize: FONT_SIZE_SMALL, lineHeight: FONT_SIZE_SMALL * 1.6 },
  text__muted: muted,
  button: { marginTop: 16 },
  heading: { marginTop: 20, marginHorizontal: PAGE_MARGIN },

  item: {
    marginHorizontal: PAGE_MARGIN,
    paddingVertical: 15,
    borderBottomWidth: 1,
    borderBottomColor: COLOR_DELIMITER__THEMED,
  },
  item__pressed: { backgroundColor: COLOR_UNDERLAY__THEMED },
  item_picture: { height: 130, marginBottom: 15 },
});
