import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XXLARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  content: { paddingTop: 10, paddingHorizontal: 15 },
  balance: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  balance_figures: { flexShrink: 1 },
  balance_label: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.4,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY_DARK },
  },
  balance_amount: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_XXLARGE,
    lineHeight: FONT_SIZE_XXLARGE * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  // As wide as a finger, with the icon at the edge of the table below.
  edit: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  edit__pressed: { opacity: 0.6 },
});
