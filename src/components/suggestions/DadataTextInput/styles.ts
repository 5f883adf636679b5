import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_GREY__DARK,
  COLOR_OFF_WHITE,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  SHADOW_BUTTON,
  SHADOW_DEFAULT,
} from '#/theme';

const text = {
  ...buildDefaultFontStyle('400'),
  fontSize: FONT_SIZE_SMALL,
  lineHeight: FONT_SIZE_SMALL * 1.2,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

export const styleBuilder = createStyleBuilder({
  window: { flex: 1, backgroundColor: COLOR_OFF_WHITE__THEMED },
  query: { paddingHorizontal: 16 },
  results: {
    flex: 1,
    borderTopWidth: 1,
    borderTopColor: COLOR_BACKGROUND__THEMED,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  list: { gap: 8, paddingTop: 12, paddingHorizontal: 12 },
  card: {
    ...SHADOW_DEFAULT,
    paddingVertical: 15,
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: COLOR_OFF_WHITE,
    '@theme(dark)': { backgroundColor: COLOR_GREY__DARK },
  },
  card__pressed: { opacity: 0.6 },
  text,
  failure: { ...text, color: COLOR_ERROR_TEXT__THEMED, textAlign: 'center' },
  nothing: { height: 60, alignItems: 'center', justifyContent: 'center' },
  // Floats above the list, which would otherwise jump under the finger at every typed letter.
  loader: {
    ...SHADOW_BUTTON,
    position: 'absolute',
    top: -21,
    alignSelf: 'center',
    padding: 2,
    borderRadius: 20,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
});
