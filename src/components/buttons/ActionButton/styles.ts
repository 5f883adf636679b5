import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_DELIMITER__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  row: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    paddingVertical: 16,
    paddingHorizontal: 14,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
    borderBottomWidth: 1,
    borderColor: COLOR_DELIMITER__THEMED,
  },
  row__last: { borderBottomWidth: 0 },
  row__border: {
    borderWidth: 1,
    borderBottomWidth: 1,
    borderColor: COLOR_PRIMARY__THEMED,
    borderRadius: 12,
  },
  icon: { width: 20, height: 20, marginRight: 13, alignItems: 'center', justifyContent: 'center' },
  text: {
    ...buildDefaultFontStyle('300'),
    flex: 1,
    // Keeps a long text from touching the children at its right.
    marginRight: 7,
    fontSize: FONT_SIZE_NORMAL,
    textAlign: 'left',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  text__primary: { ...buildDefaultFontStyle('500'), color: COLOR_PRIMARY__THEMED },
  children: { flexDirection: 'row', alignItems: 'center', gap: 7, marginRight: 15 },
});
