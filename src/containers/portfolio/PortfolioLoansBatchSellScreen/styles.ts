import { buildDefaultFontStyle, COLOR_ERROR, createStyleBuilder, FONT_SIZE_SMALL } from '#/theme';

export const styleBuilder = createStyleBuilder({
  figures: { flexDirection: 'row', justifyContent: 'space-between' },
  column: { maxWidth: '40%', gap: 20 },
  cost: {
    ...buildDefaultFontStyle('400'),
    marginTop: 12,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.4,
    color: COLOR_ERROR,
  },
});
