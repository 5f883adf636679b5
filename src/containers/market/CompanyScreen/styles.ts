import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_DELIMITER__THEMED,
  COLOR_ERROR,
  COLOR_GREY,
  COLOR_GREY_DARK__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

const LINE = 1.2;

const small = {
  ...buildDefaultFontStyle('300'),
  fontSize: FONT_SIZE_SMALL,
  lineHeight: FONT_SIZE_SMALL * 1.3,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

export const styleBuilder = createStyleBuilder({
  // As high as both lines, so that the page doesn't move down when they appear.
  title: { justifyContent: 'center', minHeight: (FONT_SIZE_SMALL + FONT_SIZE_NORMAL) * LINE },
  title_isin: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * LINE,
    textAlign: 'center',
    color: COLOR_GREY_DARK__THEMED,
  },
  title_name: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * LINE,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },

  panel: {
    width: '100%',
    gap: 15,
    marginTop: 12,
    padding: 16,
    borderWidth: 1,
    borderColor: COLOR_DELIMITER__THEMED,
    borderRadius: 12,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  row__marked: { marginTop: 12 },
  row__wrapping: { flexWrap: 'wrap', rowGap: 4 },
  row_title: { ...small, flex: 1 },
  row_value: {
    ...buildDefaultFontStyle('500'),
    flexShrink: 0,
    maxWidth: '70%',
    marginLeft: 'auto',
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    textAlign: 'right',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  dot__success: { backgroundColor: COLOR_PRIMARY__THEMED },
  dot__warning: { backgroundColor: COLOR_ERROR },

  text: small,
  text__strong: buildDefaultFontStyle('500'),
  text__secondary: {
    ...buildDefaultFontStyle('500'),
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY },
  },
  paragraph: { marginTop: 12 },
  measure: { gap: 8, marginTop: 16 },
});
