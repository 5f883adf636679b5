/*
 * Styles for a card's amounts. Line heights follow the designed font sizes, not the fitted ones,
 * so an amount set in smaller letters keeps the same line height as its neighbours of that look.
 */
import {
  buildDefaultFontStyle,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '../../theme';

export const styleBuilder = createStyleBuilder({
  amount: { textAlign: 'right' },
  amount__paid: {
    ...buildDefaultFontStyle('500'),
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  amount__profit: {
    ...buildDefaultFontStyle('300'),
    lineHeight: FONT_SIZE_SMALL * 1.4,
    color: COLOR_PRIMARY__THEMED,
  },
  amount__loss: {
    ...buildDefaultFontStyle('300'),
    lineHeight: FONT_SIZE_SMALL * 1.4,
    color: COLOR_ERROR_TEXT__THEMED,
  },
});
