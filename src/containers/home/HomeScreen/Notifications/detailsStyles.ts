import {
  buildDefaultFontStyle,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_GREY_DARK,
  COLOR_GREY__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

const text = { color: COLOR_TITLE_ACTIVE__THEMED };
const medium = { ...text, ...buildDefaultFontStyle('500') };
const result = {
  ...buildDefaultFontStyle('300'),
  fontSize: FONT_SIZE_NORMAL,
  lineHeight: FONT_SIZE_LARGE * 1.3,
  textAlign: 'right',
} as const;

export const detailsStyleBuilder = createStyleBuilder({
  loan: { flexDirection: 'row', alignItems: 'center', marginBottom: 16 },
  loan_logo: { width: 48, height: 48, borderRadius: 24 },
  loan_link: { flexShrink: 1, marginLeft: 12, paddingVertical: 4 },
  loan_link__pressed: { opacity: 0.5 },
  loan_name: { alignSelf: 'flex-start' },
  loan_nameText: { ...medium, fontSize: FONT_SIZE_NORMAL, lineHeight: FONT_SIZE_NORMAL * 1.3 },
  loan_isin: {
    ...buildDefaultFontStyle('300'),
    marginTop: 4,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_GREY_DARK,
  },

  dashes: { height: 1, overflow: 'hidden' },
  dashes_frame: {
    height: 3,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: COLOR_GREY__THEMED,
  },
  dashes_frame__primary: { borderColor: COLOR_PRIMARY__THEMED },

  heading: {
    ...medium,
    marginBottom: 12,
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
  },
  heading__list: { marginTop: 12 },

  // If two sums don't fit side by side, the second one stands below the first.
  money: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 16,
    marginVertical: 12,
  },
  money_moved: { ...medium, fontSize: FONT_SIZE_LARGE, lineHeight: FONT_SIZE_LARGE * 1.3 },
  money_results: { flexGrow: 1 },
  money_revenue: { ...result, color: COLOR_PRIMARY__THEMED },
  money_loss: { ...result, color: COLOR_ERROR_TEXT__THEMED },

  notes: {
    ...medium,
    marginTop: 12,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
  },
});
