import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XLARGE,
} from '#/theme';

const BACK_SLOT = 32;
const PADDING = 16;
const TEXT_PADDING = 8;

/** What a title between the back button and its counterpart can't use of the screen's width. */
export const AROUND_TITLE = 2 * (PADDING + BACK_SLOT + TEXT_PADDING);

export const styleBuilder = createStyleBuilder({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: PADDING,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  header__withBack: { paddingHorizontal: PADDING, paddingBottom: 12 },
  header__margin: { marginBottom: 12 },
  underStatusBar: { position: 'absolute', left: 0, right: 0 },
  back: { width: BACK_SLOT },
  title: { flex: 1, alignItems: 'flex-start', paddingLeft: 15 },
  // Leaves as much space at the right as the back button takes at the left, so that the title is in the middle.
  title__withBack: { alignItems: 'center', paddingLeft: 0, paddingRight: BACK_SLOT },
  text: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_XLARGE,
    lineHeight: FONT_SIZE_XLARGE * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  text__withBack: { paddingHorizontal: TEXT_PADDING, textAlign: 'center' },
});
