import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XLARGE,
} from '#/theme';

const SPACE_AFTER_TEXT = 10;

/** What the margins of a screen and of the title take away from the title's width. */
export const AROUND_TITLE = 2 * 15 + SPACE_AFTER_TEXT;

export const styleBuilder = createStyleBuilder({
  header: { marginBottom: 20 },
  titleRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  titleRow__center: { justifyContent: 'center' },
  // A long title goes on in the next line.
  title: { maxWidth: '100%' },
  text: {
    ...buildDefaultFontStyle('600'),
    lineHeight: FONT_SIZE_XLARGE * 1.4,
    marginRight: SPACE_AFTER_TEXT,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  content: { marginTop: 8 },
});
