import {
  buildDefaultFontStyle,
  COLOR_BLACK,
  COLOR_INDICATOR__THEMED,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  section: {
    marginTop: 20,
    paddingBottom: 10,
    gap: 8,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: COLOR_INDICATOR__THEMED,
  },
  title: {
    ...buildDefaultFontStyle('600'),
    marginTop: 12,
    fontSize: FONT_SIZE_LARGE,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  text: { ...buildDefaultFontStyle('400'), color: COLOR_TITLE_ACTIVE__THEMED },
  box: { minHeight: 32, padding: 8, backgroundColor: COLOR_BLACK },
  stored: { ...buildDefaultFontStyle('400'), fontSize: 12, color: COLOR_OFF_WHITE },
});
