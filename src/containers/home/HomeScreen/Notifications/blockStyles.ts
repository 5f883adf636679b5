import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XLARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  // The title stands as far from the sides as the cards below it.
  title: { alignItems: 'flex-start', marginTop: 10, paddingHorizontal: 15 },
  titleText: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_XLARGE,
    lineHeight: FONT_SIZE_XLARGE * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
