import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_CONTAINER_BORDER,
  COLOR_DELIMITER__DARK,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_GREY,
  COLOR_GREY_DARK__THEMED,
  COLOR_INPUT__THEMED,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
  SHADOW_DEFAULT,
} from '#/theme';

/** Space between the header and the edges of the screen. */
export const PAGE_MARGIN = 15;
const CARD_PADDING = 14;
const BOX_PADDING = 10;

/**
 * Part of the window's width that isn't free for the card's title: the space around it, and the buttons for currencies.
 */
export const AROUND_TITLE = 2 * (PAGE_MARGIN + CARD_PADDING) + 136;

/** Part of the window's width that isn't free for the figures in the box: the space around them, and the borders. */
export const AROUND_FIGURES = 2 * (PAGE_MARGIN + CARD_PADDING + BOX_PADDING + 1);

export const BALANCE_LINE = { fontSize: 32, lineHeight: 36 };
export const PROFIT_LINE = { fontSize: FONT_SIZE_NORMAL, lineHeight: 22, gap: 8, rowGap: 4 };
export const RATE_LINE = { fontSize: FONT_SIZE_XSMALL, lineHeight: 16 };

export const TITLE_SIZE = FONT_SIZE_SMALL;

const muted = { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY } };

export const styleBuilder = createStyleBuilder({
  header: { paddingHorizontal: PAGE_MARGIN, paddingTop: 12 },

  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  buttons: { flexDirection: 'row', gap: 12 },
  button: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    backgroundColor: COLOR_INPUT__THEMED,
  },
  button__pressed: { opacity: 0.6 },
  badge: { position: 'absolute', top: -6, right: -6 },

  card: {
    ...SHADOW_DEFAULT,
    marginTop: 8,
    padding: CARD_PADDING,
    borderRadius: 12,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
  currency: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    marginBottom: 12,
  },
  currency_title: {
    ...buildDefaultFontStyle('500'),
    flex: 1,
    lineHeight: TITLE_SIZE * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },

  // The upper padding is smaller than the lower one, because the row for the interest rate adds to it.
  box: {
    alignItems: 'center',
    paddingTop: 8,
    paddingBottom: 18,
    paddingHorizontal: BOX_PADDING,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLOR_CONTAINER_BORDER,
    '@theme(dark)': { borderColor: COLOR_DELIMITER__DARK },
  },
  rate: { ...buildDefaultFontStyle('300'), lineHeight: RATE_LINE.lineHeight, ...muted },
  rate_figure: { ...buildDefaultFontStyle('500'), color: COLOR_PRIMARY__THEMED },
  balance: {
    ...buildDefaultFontStyle('600'),
    lineHeight: BALANCE_LINE.lineHeight,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },

  profit: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: PROFIT_LINE.gap,
    marginTop: 6,
  },
  profit__stacked: { flexDirection: 'column', gap: PROFIT_LINE.rowGap },
  period: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: PROFIT_LINE.lineHeight,
    ...muted,
  },
  period__choice: { textDecorationLine: 'underline' },
  amounts: {
    ...buildDefaultFontStyle('500'),
    lineHeight: PROFIT_LINE.lineHeight,
    color: COLOR_GREY_DARK__THEMED,
  },
  amounts__gain: { color: COLOR_PRIMARY__THEMED },
  amounts__loss: { color: COLOR_ERROR_TEXT__THEMED },

  // The row cuts off its own corners, so that both buttons together look like one.
  actions: {
    flexDirection: 'row',
    alignSelf: 'center',
    gap: 1,
    marginTop: 12,
    borderRadius: 12,
    overflow: 'hidden',
  },
  action: { borderRadius: 0 },
});
