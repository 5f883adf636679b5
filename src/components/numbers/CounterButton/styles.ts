import {
  buildDefaultFontStyle,
  COLOR_GREY_DARK__THEMED,
  COLOR_INPUT_BACKGROUND,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY,
  COLOR_SECONDARY_BUTTON__DARK,
  createStyleBuilder,
  FONT_SIZE_XLARGE,
} from '#/theme';

export const HEIGHT = 30;

export const styleBuilder = createStyleBuilder({
  button: {
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    width: 46,
    height: HEIGHT,
    marginLeft: 8,
    borderRadius: HEIGHT / 2,
    backgroundColor: COLOR_INPUT_BACKGROUND,
    '@theme(dark)': { backgroundColor: COLOR_SECONDARY_BUTTON__DARK },
  },
  button__noGap: { marginLeft: 0 },
  button__pressed: { backgroundColor: COLOR_PRIMARY },
  button__disabled: { opacity: 0.3 },
  text: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_XLARGE,
    lineHeight: FONT_SIZE_XLARGE,
    color: COLOR_GREY_DARK__THEMED,
  },
  text__pressed: { color: COLOR_OFF_WHITE__THEMED },
});
