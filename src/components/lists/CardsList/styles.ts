import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_BODY,
  COLOR_GREY,
  COLOR_GREY_DARK,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_UNDERLAY,
  COLOR_UNDERLAY__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  SHADOW_CARD_ITEM,
  SHADOW_CARD_ITEM__DARK,
} from '#/theme';

const RADIUS = 12;

/** Width of a card's checkbox and the gap beside it. */
const CHECKBOX = 34;

/** Width of the gap between the cards and the sides of the screen. */
const SIDE = 15;

export const styleBuilder = createStyleBuilder({
  list: { flex: 1, overflow: 'hidden' },
  content: { paddingHorizontal: SIDE },

  // A screen's own header reaches both sides of the screen.
  header_own: { marginHorizontal: -SIDE },
  header_all: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    minHeight: 44,
    paddingVertical: 6,
  },
  header_search: { marginTop: 10 },

  group: {
    ...buildDefaultFontStyle('400'),
    marginTop: 14,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.4,
    color: COLOR_GREY_DARK,
  },

  row: { marginVertical: 5 },
  row_card: { flexDirection: 'row', alignItems: 'center' },
  row_checkbox: { width: CHECKBOX },
  row_besideCheckbox: { marginLeft: CHECKBOX },
  card: {
    flex: 1,
    ...SHADOW_CARD_ITEM,
    padding: 11,
    borderWidth: 1,
    borderRadius: RADIUS,
    borderColor: COLOR_BACKGROUND_LIGHT__THEMED,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
    '@theme(dark)': SHADOW_CARD_ITEM__DARK,
  },
  card__main: { borderColor: COLOR_UNDERLAY },
  card__joined: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  card__pressed: { backgroundColor: COLOR_UNDERLAY__THEMED },
  card_content__pressed: { opacity: 0.6 },

  area: { borderBottomLeftRadius: RADIUS, borderBottomRightRadius: RADIUS },
  // Indents the cards of merged records below the card that stands for them.
  area_merged: { paddingLeft: 15 },
  area__joined: { backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED },
  area__shadow: {
    ...SHADOW_CARD_ITEM,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
    '@theme(dark)': SHADOW_CARD_ITEM__DARK,
  },
  // Cuts off the content of a half-open area. On `area` itself, `overflow: 'hidden'` would remove the shadow, too.
  area_window: {
    borderBottomLeftRadius: RADIUS,
    borderBottomRightRadius: RADIUS,
    overflow: 'hidden',
  },
  area_content: { position: 'absolute', top: 0, right: 0, left: 0 },

  // Rows of an earlier search, while the new ones are loading under the spinner `over` them.
  faded: { opacity: 0.35, pointerEvents: 'none' },
  over: {
    position: 'absolute',
    top: '40%',
    right: 0,
    left: 0,
    pointerEvents: 'none',
  },

  footer: { paddingBottom: 60 },
  spinner: { height: 48, justifyContent: 'center' },
  empty: {
    ...buildDefaultFontStyle('400'),
    paddingVertical: 20,
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.4,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },

  clear: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: COLOR_GREY,
    '@theme(dark)': { backgroundColor: COLOR_BODY },
  },
  clear_sign: {
    ...buildDefaultFontStyle('500'),
    fontSize: 14,
    lineHeight: 18,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
