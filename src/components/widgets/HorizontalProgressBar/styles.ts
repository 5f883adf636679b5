/*
 * Styles a bar whose track and fill both clip their content, which rounds the fill and cuts the
 * inner copy of the label at its edge. The track is a line of height 3 until a `track__` style for
 * the size replaces that, and the fill's colour is chosen by its type in the same way.
 */
import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_ERROR,
  COLOR_GREY_DARK,
  COLOR_GREY_DARK__THEMED,
  COLOR_INFO,
  COLOR_INPUT_DISABLED__THEMED,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_WARNING,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';

/**
 * A label is 20 + 2 × 2 = 24 high, exactly the height of `track__large`, so these numbers have to
 * change together. `fill__light` fades everything inside the fill as well, including stripes and
 * label.
 */
export const styleBuilder = createStyleBuilder({
  bar: { width: '100%' },
  track: {
    height: 3,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: COLOR_INPUT_DISABLED__THEMED,
  },
  track__normal: { height: 8 },
  track__large: { height: 24 },

  fill: { height: '100%', borderRadius: 12, overflow: 'hidden' },
  fill__primary: { backgroundColor: COLOR_TITLE_ACTIVE__THEMED },
  fill__success: { backgroundColor: COLOR_PRIMARY__THEMED },
  fill__warning: { backgroundColor: COLOR_WARNING },
  fill__danger: { backgroundColor: COLOR_ERROR },
  fill__default: { backgroundColor: COLOR_GREY_DARK__THEMED },
  fill__info: { backgroundColor: COLOR_INFO },
  // These types have no plain colour. They need `useStripes`, which draws a gradient.
  fill__success_opaque: {},
  fill__waiting: {},
  fill__colorful: {},
  fill__light: { opacity: 0.5 },

  label: {
    ...buildDefaultFontStyle('500'),
    paddingVertical: 2,
    textAlign: 'center',
    fontSize: FONT_SIZE_SMALL,
    lineHeight: 20,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  label__onFill: { color: COLOR_OFF_WHITE },

  ends: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    columnGap: 10,
    marginTop: 4,
    marginBottom: 12,
  },
  range: {
    ...buildDefaultFontStyle('600'),
    flexShrink: 1,
    fontSize: FONT_SIZE_XSMALL,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY_DARK },
  },
});
