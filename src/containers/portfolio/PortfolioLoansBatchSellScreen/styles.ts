import {
  buildDefaultFontStyle,
  COLOR_ERROR_TEXT__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

const TILE_PADDING = 10;

export const styleBuilder = createStyleBuilder({
  // Long amounts need the whole width, also that of the space around a tile.
  figures: { flexDirection: 'row', margin: -TILE_PADDING },
  column: { flex: 1 },
  cost: {
    ...buildDefaultFontStyle('400'),
    marginTop: 12,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.4,
    color: COLOR_ERROR_TEXT__THEMED,
  },
});
