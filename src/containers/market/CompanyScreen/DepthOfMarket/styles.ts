import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_DELIMITER__THEMED,
  COLOR_ERROR,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY__THEMED,
  COLOR_SUCCESS,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
  IS_SMALL_SCREEN,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  tiles: { flexDirection: 'row', gap: 16, marginTop: 8, marginBottom: 16 },
  warning: { marginVertical: 10 },
  buttons: { gap: 10, marginTop: 16 },

  header: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    marginBottom: 4,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderColor: COLOR_DELIMITER__THEMED,
  },
  header_cell: { flex: 1 },
  header_cell__center: { alignItems: 'center' },
  header_title: {
    ...buildDefaultFontStyle('500'),
    fontSize: IS_SMALL_SCREEN ? FONT_SIZE_XSMALL : FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  header_title__center: { textAlign: 'center' },
  header_title__right: { textAlign: 'right' },
});

/** The height of a bar, and the space between the cards of two prices. */
const BAR = 24;
const GAP = 8;

const text = {
  ...buildDefaultFontStyle('500'),
  fontSize: FONT_SIZE_XSMALL,
  lineHeight: FONT_SIZE_XSMALL * 1.3,
};

export const rowStyleBuilder = createStyleBuilder({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: BAR + 2 + GAP },
  // Lies under the columns, which are higher: the gap between two cards belongs to the nearer one, and can be pressed.
  card: {
    position: 'absolute',
    top: GAP / 2,
    right: 0,
    bottom: GAP / 2,
    left: 0,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: COLOR_DELIMITER__THEMED,
    '@theme(dark)': { borderColor: COLOR_BODY },
  },
  side: { flex: 2, justifyContent: 'center', alignSelf: 'stretch' },
  side__pressed: { opacity: 0.5 },
  bar: { position: 'absolute', top: GAP / 2 + 1, bottom: GAP / 2 + 1, borderRadius: 5 },
  bar__buy: { right: 0, backgroundColor: `${COLOR_SUCCESS}33` },
  bar__sell: { left: 0, backgroundColor: `${COLOR_ERROR}33` },
  figures: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 6 },
  figures__buy: { justifyContent: 'flex-end' },
  figures__sell: { justifyContent: 'flex-start' },
  count: text,
  // The bar's own green would be too pale for a text on it.
  count__buy: { color: COLOR_PRIMARY__THEMED },
  count__sell: { color: COLOR_ERROR_TEXT__THEMED },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 18,
    minHeight: 14,
    paddingHorizontal: 4,
    borderRadius: 7,
  },
  badge__buy: { backgroundColor: COLOR_SUCCESS },
  badge__sell: { backgroundColor: COLOR_ERROR },
  badge_text: { ...text, fontSize: 10, lineHeight: 14, color: COLOR_OFF_WHITE },
  price: { ...text, flex: 1, textAlign: 'center', color: COLOR_TITLE_ACTIVE__THEMED },
  rate: { ...buildDefaultFontStyle('300') },
});
