import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_BODY,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

/** Space between the details and the sides of their card. */
const SIDE = 12;

/** Part of the window's width beside the details: the space in their card, and around the card. */
export const AROUND_DETAILS = 2 * (SIDE + 15);

export const TAB_GAP = 6;

export const styleBuilder = createStyleBuilder({
  // The strip and the content need this background, because `TabManager` has another one than the card.
  strip: {
    paddingTop: 4,
    paddingLeft: SIDE,
    // The last tab's button already has a gap to its right.
    paddingRight: SIDE - TAB_GAP,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
  tabButton: { minWidth: 0, marginRight: TAB_GAP },
  tab: {
    paddingHorizontal: SIDE,
    paddingBottom: SIDE,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
  files: { marginTop: 12, marginBottom: -15 + SIDE },

  text: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  group: { marginTop: 16 },
  group_title: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  events: {
    gap: 20,
    marginTop: 8,
    padding: 12,
    borderRadius: 12,
    backgroundColor: COLOR_BACKGROUND__THEMED,
    '@theme(dark)': { borderWidth: 1, borderColor: COLOR_BODY },
  },
  event: { flexDirection: 'row', gap: 8 },
  event_date: { flex: 1 },
  event_message: { flex: 2 },
  event_papers: { ...buildDefaultFontStyle('600'), marginTop: 8 },
  event_file: {
    marginTop: 6,
    paddingBottom: 0,
    borderRadius: 12,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
});
