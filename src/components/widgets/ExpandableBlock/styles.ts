import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_DELIMITER__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_UNDERLAY__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  SHADOW_DEFAULT,
} from '#/theme';

const HEADER_PADDING = 15;
const CHEVRON_MARGIN = 10;

/** What the margins of a screen, the header's padding and the chevron take away from the width of a title, in points. */
export const AROUND_TITLE = 2 * (12 + HEADER_PADDING) + CHEVRON_MARGIN + 12;

export const styleBuilder = createStyleBuilder({
  card: {
    marginTop: 12,
    borderRadius: 12,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
  card__shadow: SHADOW_DEFAULT,
  // Cuts the content off at the card's round corners. The card can't do that itself without losing its shadow.
  clip: { borderRadius: 12, overflow: 'hidden' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: HEADER_PADDING,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: COLOR_DELIMITER__THEMED,
  },
  header__noBorder: { borderBottomWidth: 0 },
  header__pressed: { backgroundColor: COLOR_UNDERLAY__THEMED },
  title: {
    ...buildDefaultFontStyle('500'),
    flex: 1,
    marginRight: CHEVRON_MARGIN,
    lineHeight: FONT_SIZE_LARGE * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  window: { overflow: 'hidden' },
  content: { padding: 15 },
});
