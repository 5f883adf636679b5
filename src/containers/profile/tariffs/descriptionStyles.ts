import {
  buildDefaultFontStyle,
  COLOR_GREY_DARK,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_XLARGE,
  FONT_SIZE_XSMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name_text: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_XLARGE,
    color: COLOR_OFF_WHITE,
  },

  feature: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: {
    ...buildDefaultFontStyle('300'),
    flexShrink: 1,
    marginBottom: 7,
    fontSize: FONT_SIZE_LARGE,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  mark: { minWidth: 35, width: 35, marginBottom: 7, alignItems: 'center' },
  value: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  description: {
    ...buildDefaultFontStyle('400'),
    marginTop: 4,
    fontSize: FONT_SIZE_XSMALL,
    color: COLOR_GREY_DARK,
  },
});
