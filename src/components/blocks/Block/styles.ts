import {
  buildDefaultFontStyle,
  COLOR_BLOCK_SHADOW,
  COLOR_DELIMITER__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
} from '#/theme';

const HEADER_PADDING = 15;

/** The most that the margins of a screen and of its blocks take away from the width of a block's title, in points. */
export const AROUND_TITLE = 2 * (12 + HEADER_PADDING);

export const styleBuilder = createStyleBuilder({
  card: { backgroundColor: COLOR_OFF_WHITE__THEMED, borderRadius: 12 },
  card__margin: { marginTop: 12 },
  card__delimiter: {
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: COLOR_DELIMITER__THEMED,
    borderRadius: 0,
  },
  card__shadow: {
    elevation: 10,
    shadowColor: COLOR_BLOCK_SHADOW,
    shadowOpacity: 0.1,
    shadowRadius: 10,
    shadowOffset: { width: 0, height: 5 },
  },
  header: {
    width: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 15,
    rowGap: 4,
    padding: HEADER_PADDING,
    borderColor: COLOR_DELIMITER__THEMED,
  },
  header__noPadding: { padding: 0, paddingVertical: 12 },
  header__borderBelow: { borderBottomWidth: 1 },
  header__borderAbove: { borderTopWidth: 1 },
  // The title is only as wide as its text, so that an open hint highlights the text and not the whole row.
  titleArea: { flexGrow: 1, flexShrink: 1, alignItems: 'flex-start' },
  title: {
    ...buildDefaultFontStyle('600'),
    maxWidth: '100%',
    lineHeight: FONT_SIZE_LARGE * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  content: { padding: 12 },
  content__delimiter: { paddingBottom: 0 },
});
