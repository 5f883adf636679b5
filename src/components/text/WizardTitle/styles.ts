import { buildDefaultFontStyle, COLOR_TITLE_ACTIVE__THEMED, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  title: {
    ...buildDefaultFontStyle('600'),
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
