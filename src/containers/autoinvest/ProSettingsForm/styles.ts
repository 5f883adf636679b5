import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_GREY_DARK__THEMED,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XSMALL,
} from '#/theme';

const CELL = {
  ...buildDefaultFontStyle('400'),
  flex: 5,
  fontSize: FONT_SIZE_XSMALL,
  lineHeight: FONT_SIZE_XSMALL * 1.3,
  textAlign: 'center',
  color: COLOR_TITLE_ACTIVE__THEMED,
} as const;

export const rowStyleBuilder = createStyleBuilder({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    marginBottom: 6,
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },
  header: { flexDirection: 'row', alignItems: 'flex-end', gap: 2, padding: 4 },
  title: { ...CELL, fontSize: FONT_SIZE_XSMALL - 1, color: COLOR_GREY_DARK__THEMED },
  cell: CELL,
  cell__wide: { flex: 6 },
  cell__rating: { flex: 4 },
  rating: {
    flex: 4,
    alignItems: 'center',
    paddingVertical: 6,
    borderRadius: 10,
    backgroundColor: COLOR_PRIMARY,
  },
  rating_text: { ...CELL, flex: 0, ...buildDefaultFontStyle('600'), color: COLOR_OFF_WHITE },
});

export const sheetStyleBuilder = createStyleBuilder({
  wheels: { flexDirection: 'row', marginBottom: 15 },
  wheel: { flex: 1 },
  wheel_item: { fontSize: 16, color: COLOR_TITLE_ACTIVE__THEMED },
});
