import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_DELIMITER__THEMED,
  COLOR_GREY__THEMED,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';

const text = { ...buildDefaultFontStyle('400'), color: COLOR_TITLE_ACTIVE__THEMED };
const strong = { ...buildDefaultFontStyle('600'), color: COLOR_TITLE_ACTIVE__THEMED };

export const styleBuilder = createStyleBuilder({
  base: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 20,
    padding: 15,
    borderRadius: 12,
  },
  baseTexts: { flex: 1, gap: 6 },
  baseTitle: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_OFF_WHITE,
  },
  baseText: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_OFF_WHITE,
  },
  basePicture: { width: 64, height: 64, marginLeft: 10 },
  title: { ...strong, marginBottom: 15, fontSize: FONT_SIZE_LARGE, textAlign: 'center' },
  progress: { marginBottom: 15 },

  row: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 10 },
  row__tight: { flexDirection: 'column', alignItems: 'stretch' },
  first: { flex: 1 },
  first__tight: {},
  columns: { flex: 2, flexDirection: 'row', gap: 6 },
  columns__tight: { flex: 0 },
  column: { flex: 1 },
  caption: { ...text, fontSize: FONT_SIZE_XSMALL, textAlign: 'center' },
  dimmed: { opacity: 0.6 },

  amount: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  fire: { width: 18, height: 21 },
  amountText: { ...strong, flexShrink: 1, fontSize: FONT_SIZE_SMALL },

  cell: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    paddingVertical: 8,
    // Two rates of two digits fit in beside each other even on the narrowest phones.
    paddingHorizontal: 5,
    borderRadius: 12,
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },
  cell__active: { backgroundColor: COLOR_PRIMARY },
  marker: {
    width: 14,
    height: 14,
    borderWidth: 2,
    borderRadius: 7,
    borderColor: COLOR_GREY__THEMED,
  },
  marker__active: { borderColor: COLOR_OFF_WHITE, backgroundColor: COLOR_OFF_WHITE },
  value: { ...strong, flexShrink: 1, fontSize: FONT_SIZE_SMALL },
  value__active: { color: COLOR_OFF_WHITE },

  extra: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: COLOR_DELIMITER__THEMED,
  },
  extraTexts: { flex: 1 },
  extraTitle: { ...strong, fontSize: FONT_SIZE_NORMAL },
  extraHint: { ...text, fontSize: FONT_SIZE_XSMALL },

  totalRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: 6,
    marginBottom: 12,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: COLOR_DELIMITER__THEMED,
  },
  totalTitle: { ...text, fontSize: FONT_SIZE_NORMAL },
  total: { ...strong, fontSize: FONT_SIZE_NORMAL },
  more: { alignSelf: 'center', marginBottom: 15 },
});
