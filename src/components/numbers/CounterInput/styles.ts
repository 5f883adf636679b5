import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_TOAST_DANGER,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  row: { flexDirection: 'row', alignItems: 'center' },
  value: {
    ...buildDefaultFontStyle('300'),
    marginHorizontal: 10,
    fontSize: FONT_SIZE_SMALL,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  value__bold: buildDefaultFontStyle('500'),
  value__invalid: { color: COLOR_TOAST_DANGER },
  // Lies over the content below the row, so that an error doesn't make the row higher.
  error: {
    ...buildDefaultFontStyle('400'),
    position: 'absolute',
    top: '100%',
    marginTop: 2,
    left: 15,
    fontSize: 13,
    color: COLOR_TOAST_DANGER,
  },
});
