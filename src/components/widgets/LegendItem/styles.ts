/*
 * Styles the line of a legend item and divides its width between title and value. Normally both
 * get `half`, but an amount may take more, and the title then keeps the rest. In a wrapping line
 * the title doesn't shrink, so a value that lacks room moves below it, where `valueArea__rest`
 * grows and keeps it at the right edge.
 */
import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_BODY,
  COLOR_DELIMITER__DARK,
  COLOR_GREY_DARK,
  COLOR_INPUT_BACKGROUND,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

/**
 * Shared by title and value, so that both have the same line height in a large item.
 * `title__large` also has to reset the vertical margin, which is meant for the tighter lines of a
 * normal title.
 */
const largeText = { fontSize: FONT_SIZE_LARGE, lineHeight: FONT_SIZE_LARGE * 1.4 };

/**
 * For a title with font size 10, the line height would be 12 and each margin -1: one line takes up
 * 10, two lines take up 22. An amount that needs 60% of the line leaves 40% to its title, and
 * beyond 75% it gets no more room.
 */
export const styleBuilder = createStyleBuilder({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 12,
  },
  line__wraps: { flexWrap: 'wrap', justifyContent: 'flex-start', rowGap: 2 },
  line__narrow: { marginBottom: 5 },
  line__outline: {
    minHeight: 37,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: COLOR_INPUT_BACKGROUND,
    '@theme(dark)': { borderColor: COLOR_BODY, backgroundColor: COLOR_DELIMITER__DARK },
  },
  line__outline_inactive: {
    backgroundColor: COLOR_BACKGROUND__THEMED,
    '@theme(dark)': { borderColor: 'transparent', backgroundColor: COLOR_DELIMITER__DARK },
  },

  dot: { width: 11, height: 11, borderWidth: 1, borderRadius: 8 },
  dot__beforeText: { marginRight: 8 },

  half: { flex: 1 },
  titleArea: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  titleArea__whole: { flexShrink: 0, maxWidth: '100%' },
  titleText: { flexShrink: 1 },
  valueArea: { paddingLeft: 10, alignItems: 'flex-end' },
  // An amount gets half of the line, or more if it would not fit.
  valueArea__amount: { minWidth: '50%', maxWidth: '75%' },
  valueArea__rest: { flexGrow: 1 },
  column: { flexShrink: 1, marginLeft: 10 },
  valueBelow: { marginTop: 5, alignItems: 'flex-start' },

  title: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    // The negative margin makes a single line as high as its letters, while several lines still keep a distance.
    lineHeight: FONT_SIZE_SMALL * 1.2,
    marginVertical: FONT_SIZE_SMALL * -0.1,
    textAlign: 'left',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  title__large: { ...largeText, marginVertical: 0 },
  title__bold: buildDefaultFontStyle('500'),
  title__inactive: { color: COLOR_GREY_DARK },

  value: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.4,
    textAlign: 'right',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  value__large: largeText,
  value__bold: buildDefaultFontStyle('600'),
  value__vertical: { textAlign: 'left' },
});
