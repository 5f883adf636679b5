import {
  buildDefaultFontStyle,
  COLOR_ERROR__THEMED,
  COLOR_OFF_WHITE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XSMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  bar: { flexDirection: 'row', backgroundColor: COLOR_OFF_WHITE__THEMED },
  // All tabs have the same width, unless a title needs more.
  tab: {
    flexGrow: 1,
    minWidth: '18%',
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  tab__pressed: { opacity: 0.6 },
  title: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_XSMALL,
    lineHeight: FONT_SIZE_XSMALL * 1.2,
  },
  // A point 3 to the right of the tab's middle, from where the badge grows to the right.
  badge: { position: 'absolute', top: 2, left: '50%', marginLeft: 3 },
  badge_count: { backgroundColor: COLOR_ERROR__THEMED },
});
