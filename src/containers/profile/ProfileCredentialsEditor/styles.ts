import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  // A window has a margin of its own.
  page: { paddingHorizontal: 5 },
  content: { paddingTop: 10, paddingHorizontal: 10 },
  bank: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  bank_details: { flexDirection: 'row', gap: 10, marginTop: 4 },
  bank_detail: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY_DARK },
  },
  bank_address: { flex: 1 },
});
