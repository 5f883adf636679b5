import {
  buildDefaultFontStyle,
  COLOR_ADDITIONAL_BLUE_ACCENT,
  COLOR_BACKGROUND,
  COLOR_ERROR,
  COLOR_ERROR_TEXT__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    marginVertical: 10,
    padding: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: COLOR_BACKGROUND,
    '@theme(dark)': { borderColor: 'transparent', backgroundColor: `${COLOR_ERROR}08` },
  },
  icon: { marginRight: 9 },
  text: {
    ...buildDefaultFontStyle('300'),
    flex: 1,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
  },
  text__error: { color: COLOR_ERROR_TEXT__THEMED },
  text__warning: { color: COLOR_ADDITIONAL_BLUE_ACCENT },
});
