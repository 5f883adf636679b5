/*
 * Styles the track, its shares and the total below them. `GroupProgressBar` picks a share's
 * colours by name, `share__` and `label__` plus the type, so a new type needs an entry in both
 * groups. The type's entry comes later in the style array than the base style and overrides its
 * colour.
 */
import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_DELIMITER,
  COLOR_DELIMITER__DARK,
  COLOR_ERROR,
  COLOR_INPUT_BACKGROUND,
  COLOR_OFF_WHITE,
  COLOR_OFF_WHITE__THEMED,
  COLOR_SECONDARY,
  COLOR_SHARES_TOTAL,
  COLOR_SHARES_TRACK,
  COLOR_TITLE_ACTIVE,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_WARNING,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

/**
 * Also the line height of a label, which centres its single line vertically in the share.
 */
const HEIGHT = 36;
/**
 * The track doesn't clip its children, so the shares must repeat its rounding: the first one on
 * the left, each one on the right.
 */
const RADIUS = 5;

/**
 * With labels, shares of 30 and 270 in a track 300 wide become 54 and 246: `minWidth` lifts the
 * first, and `flexShrink` takes the difference from the second.
 */
export const styleBuilder = createStyleBuilder({
  track: {
    width: '100%',
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: RADIUS,
    backgroundColor: COLOR_SHARES_TRACK,
    '@theme(dark)': { backgroundColor: COLOR_DELIMITER__DARK },
  },
  share: {
    height: HEIGHT,
    flexShrink: 1,
    borderTopRightRadius: RADIUS,
    borderBottomRightRadius: RADIUS,
  },
  share__first: { borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
  // Even a small share has room for its figure; the others shrink instead.
  share__labelled: { minWidth: 54 },
  share__primary: { backgroundColor: COLOR_TITLE_ACTIVE__THEMED },
  share__success: { backgroundColor: COLOR_SECONDARY },
  share__warning: { backgroundColor: COLOR_WARNING },
  share__danger: { backgroundColor: COLOR_ERROR },
  share__default: { backgroundColor: COLOR_INPUT_BACKGROUND },
  empty: { width: '100%', height: HEIGHT },
  label: {
    ...buildDefaultFontStyle('500'),
    textAlign: 'center',
    fontSize: FONT_SIZE_SMALL,
    lineHeight: HEIGHT,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_OFF_WHITE },
  },
  label__primary: { color: COLOR_OFF_WHITE__THEMED },
  label__success: { color: COLOR_OFF_WHITE },
  label__warning: { color: COLOR_TITLE_ACTIVE },
  label__danger: { color: COLOR_OFF_WHITE },
  label__default: { color: COLOR_BODY },

  total: { alignItems: 'center' },
  bracket: {
    width: '100%',
    height: 15,
    marginTop: 5,
    borderWidth: 1,
    borderTopWidth: 0,
    borderColor: COLOR_DELIMITER,
  },
  tick: { width: 1, height: 15, marginBottom: 5, backgroundColor: COLOR_DELIMITER },
  sum: {
    ...buildDefaultFontStyle('500'),
    textAlign: 'center',
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  sum__muted: { color: COLOR_SHARES_TOTAL },
});
