import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  title: {
    ...buildDefaultFontStyle('600'),
    marginBottom: 12,
    fontSize: FONT_SIZE_LARGE,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  buttons: { gap: 10, marginTop: 8 },
});
