import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

const LOGO = 48;

/** The gap after each tab. */
const TAB_GAP = 7;

/** Part of the window's width beside the two tabs: the sides of the sheet, and the gap between the tabs. */
export const BESIDE_TABS = 2 * 20 + TAB_GAP;

const secondary = {
  ...buildDefaultFontStyle('300'),
  fontSize: FONT_SIZE_SMALL,
  lineHeight: FONT_SIZE_SMALL * 1.3,
  color: COLOR_BODY,
  '@theme(dark)': { color: COLOR_GREY_DARK },
};

// Everything above the fields is low. Otherwise the total and the button would lie below the edge of the phone.
export const styleBuilder = createStyleBuilder({
  heading: { marginBottom: 10 },
  title: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_LARGE,
    lineHeight: FONT_SIZE_LARGE * 1.2,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  subtitle: { ...secondary, textAlign: 'center' },
  // The gap after the last tab lies beside the content, so that the tab ends where everything else does.
  tabs: { marginRight: -TAB_GAP },
  tabs__locked: { opacity: 0.5 },

  loan: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  logo: { width: LOGO, height: LOGO, borderRadius: 8 },
  names: { flex: 1 },
  name: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  isin: secondary,

  facts: { marginTop: 10, marginBottom: 6 },
  fields: { marginTop: 6 },
  // Phones ignore the opacity of a text within a text.
  rate__old: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY_DARK } },
  totals__old: { opacity: 0.65 },
  buttons: { marginTop: 8 },
});
