import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XLARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  title: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_XLARGE,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
