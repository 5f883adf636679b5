import {
  buildDefaultFontStyle,
  COLOR_FILE__DARK,
  COLOR_FILE_BORDER__DARK,
  COLOR_FILE_SHADOW,
  COLOR_INPUT_BACKGROUND,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  // This is padding because margins have no effect when the button stands inside a text.
  place: { width: '100%', paddingBottom: 15 },
  place__afterText: { paddingTop: 6 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 12,
    borderRadius: 12,
  },
  button__border: {
    borderWidth: 1,
    borderColor: COLOR_INPUT_BACKGROUND,
    '@theme(dark)': { borderColor: COLOR_FILE_BORDER__DARK, backgroundColor: COLOR_FILE__DARK },
  },
  button__shadow: {
    backgroundColor: COLOR_OFF_WHITE,
    elevation: 12,
    shadowColor: COLOR_FILE_SHADOW,
    shadowOpacity: 0.2,
    shadowRadius: 12,
    shadowOffset: { width: 0, height: 2 },
    '@theme(dark)': { backgroundColor: COLOR_FILE__DARK },
  },
  // In a narrow button the title shrinks, so that the icon keeps its width.
  titleArea: { width: '90%', flexShrink: 1 },
  iconArea: { width: '10%', minWidth: 30, alignItems: 'flex-end' },
  title: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },

  message: { color: COLOR_TITLE_ACTIVE__THEMED },
  message__bold: buildDefaultFontStyle('600'),
});
