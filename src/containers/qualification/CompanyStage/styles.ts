import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  stage: { rowGap: 12 },
  company: { rowGap: 4 },
  companyName: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  companyDetail: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_XSMALL,
    lineHeight: FONT_SIZE_XSMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  mismatch: { rowGap: 8 },
});
