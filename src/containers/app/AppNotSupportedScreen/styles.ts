/*
 * Styles the title in two sizes; in both, the line height is 4 more than the font size.
 */
import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  IS_SMALL_SCREEN,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  title: {
    ...buildDefaultFontStyle('900'),
    fontSize: IS_SMALL_SCREEN ? 24 : 28,
    lineHeight: IS_SMALL_SCREEN ? 28 : 32,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
