import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY_LIGHT,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XXLARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  content: { alignItems: 'center', gap: 20 },
  hand: { width: 146, height: 128 },
  title: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_XXLARGE,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  text: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
  wide: { alignSelf: 'stretch' },
  stars: { flexDirection: 'row', justifyContent: 'center', gap: 14, marginBottom: 20 },
  counter: {
    ...buildDefaultFontStyle('400'),
    marginVertical: 8,
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_BODY,
    textAlign: 'right',
    '@theme(dark)': { color: COLOR_GREY_LIGHT },
  },
  thanks: { flex: 1, alignItems: 'center', gap: 12 },
  thanksText: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_LARGE,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
});
