import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND,
  COLOR_GREY_DARK,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PAGE__DARK,
  COLOR_PRIMARY__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

/** Points of the content that the strip covers, so that no line of another colour can show between them. */
const OVERLAP = 1;

export const styleBuilder = createStyleBuilder({
  manager: {
    // Takes the full width even in a parent that doesn't stretch its children, such as a page's title.
    alignSelf: 'stretch',
    backgroundColor: COLOR_BACKGROUND,
    '@theme(dark)': { backgroundColor: COLOR_PAGE__DARK },
  },
  manager__white: { backgroundColor: COLOR_OFF_WHITE__THEMED },
  fill: { flex: 1 },

  strip: {
    zIndex: 1,
    flexDirection: 'row',
    marginBottom: -OVERLAP,
    paddingBottom: 12,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  items: { flexDirection: 'row', alignItems: 'center', minWidth: '100%' },
  tabs: { flexDirection: 'row', alignItems: 'center' },
  item__first: { marginLeft: 15 },
  spacer: { flex: 1 },
  actions: { marginRight: 10 },

  link: { flexDirection: 'row', alignItems: 'center', gap: 5, marginTop: 10, marginRight: 20 },
  link__pressed: { opacity: 0.6 },
  link_text: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL,
    textAlign: 'center',
    color: COLOR_GREY_DARK,
  },
  link_text__current: { color: COLOR_PRIMARY__THEMED },

  button: { minWidth: 100, minHeight: 33, marginRight: 7, borderColor: COLOR_GREY_DARK },
  button__current: { borderColor: COLOR_PRIMARY__THEMED },
  button_text: { color: COLOR_GREY_DARK },
  button_text__current: { color: COLOR_PRIMARY__THEMED },

  // Lets a short tab put its buttons at the bottom of the screen.
  scrolled: { flexGrow: 1 },
  belowStrip: { paddingTop: OVERLAP },
  padded: { padding: 15, paddingTop: 15 },
});
