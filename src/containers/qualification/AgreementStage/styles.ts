import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_XSMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  stage: { rowGap: 14 },
  strategies: { rowGap: 4 },
  recommended: { marginLeft: 25, marginBottom: 6 },

  radio: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingVertical: 6 },
  radio__pressed: { opacity: 0.6 },
  radioText: {
    ...buildDefaultFontStyle('300'),
    flex: 1,
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  radioText__bold: buildDefaultFontStyle('600'),

  label: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 6,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },
  labelText: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_XSMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
