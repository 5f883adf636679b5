import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_BODY,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_INPUT_BACKGROUND,
  COLOR_SUCCESS,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XLARGE,
  SHADOW_CARD_ITEM__DARK,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  tile: { flex: 1, padding: 10, borderRadius: 12 },
  tile__outline: {
    borderWidth: 1,
    borderColor: COLOR_INPUT_BACKGROUND,
    '@theme(dark)': { borderColor: COLOR_BODY },
  },
  tile__filled: {
    backgroundColor: COLOR_BACKGROUND__THEMED,
    '@theme(dark)': SHADOW_CARD_ITEM__DARK,
  },

  title: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  title__above: { marginBottom: 8 },
  title__below: { marginTop: 8 },
  title__filled: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_INPUT_BACKGROUND } },

  value: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_XLARGE,
    lineHeight: FONT_SIZE_XLARGE * 1.1,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  value__default: {},
  value__success: { color: COLOR_SUCCESS },
  value__danger: { color: COLOR_ERROR_TEXT__THEMED },
  value__bold: buildDefaultFontStyle('600'),

  text__left: { textAlign: 'left' },
  text__center: { textAlign: 'center' },
  text__right: { textAlign: 'right' },
});
