import {
  buildDefaultFontStyle,
  COLOR_GREY_LIGHT,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  title: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_LARGE,
    lineHeight: FONT_SIZE_LARGE * 1.2,
    marginBottom: 12,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  group: {
    marginBottom: 16,
    borderWidth: 1,
    borderColor: COLOR_GREY_LIGHT,
    borderRadius: 12,
    overflow: 'hidden',
    '@theme(dark)': { borderColor: 'transparent' },
  },
});
