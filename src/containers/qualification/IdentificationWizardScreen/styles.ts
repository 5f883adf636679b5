import {
  buildDefaultFontStyle,
  COLOR_DELIMITER__THEMED,
  COLOR_GREY,
  COLOR_INPUT_BACKGROUND,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_SECONDARY_BUTTON__DARK,
  COLOR_WARNING,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

const filled = (color: string) => ({ backgroundColor: color, borderColor: color });

export const styleBuilder = createStyleBuilder({
  strip: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20, paddingVertical: 12 },
  line: { flex: 1, height: 1, backgroundColor: COLOR_DELIMITER__THEMED },
  marker: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 20,
    ...filled(COLOR_INPUT_BACKGROUND),
    '@theme(dark)': filled(COLOR_SECONDARY_BUTTON__DARK),
  },
  marker__complete: { ...filled(COLOR_PRIMARY) },
  marker__active: { ...filled(COLOR_WARNING) },
  marker__pressed: { opacity: 0.6 },
  number: { ...buildDefaultFontStyle('600'), fontSize: FONT_SIZE_SMALL, color: COLOR_GREY },
  number__active: { color: COLOR_OFF_WHITE },
  body: { flexGrow: 1, flexShrink: 1 },
  body__padded: { paddingHorizontal: 15, paddingTop: 8 },
});
