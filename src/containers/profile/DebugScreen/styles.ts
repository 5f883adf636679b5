import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  caption: {
    ...buildDefaultFontStyle('400'),
    marginTop: 12,
    marginBottom: 8,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  footer: { flexDirection: 'row', justifyContent: 'space-between', gap: 10, paddingTop: 6 },
  footer_text: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
