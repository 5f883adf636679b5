import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  page: { flex: 1, backgroundColor: COLOR_OFF_WHITE__THEMED },
  title: {
    ...buildDefaultFontStyle('600'),
    fontSize: 18,
    textAlign: 'center',
    paddingTop: 12,
    paddingHorizontal: 20,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  body: { flex: 1 },
  footer: { paddingHorizontal: 20, paddingBottom: 12 },
});
