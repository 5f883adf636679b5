import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  sale: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 8,
  },
  sale_debt: {
    ...buildDefaultFontStyle('500'),
    flexGrow: 1,
    fontSize: FONT_SIZE_SMALL,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  buttons: { marginTop: 10, marginBottom: 5 },
});
