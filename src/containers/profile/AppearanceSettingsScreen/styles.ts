import {
  buildDefaultFontStyle,
  COLOR_DELIMITER__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 16,
    paddingHorizontal: 15,
    borderBottomWidth: 1,
    borderColor: COLOR_DELIMITER__THEMED,
  },
  row__pressed: { opacity: 0.6 },
  label: {
    ...buildDefaultFontStyle('500'),
    flex: 1,
    marginRight: 12,
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
