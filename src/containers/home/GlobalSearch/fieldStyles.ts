import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY,
  COLOR_INPUT__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

export const fieldStyleBuilder = createStyleBuilder({
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 38,
    paddingHorizontal: 12,
    borderRadius: 19,
    backgroundColor: COLOR_INPUT__THEMED,
  },
  field__pressed: { opacity: 0.6 },
  text: {
    ...buildDefaultFontStyle('300'),
    flexShrink: 1,
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY },
  },
});
