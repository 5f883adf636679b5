import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

const LOGO = 40;

export const styleBuilder = createStyleBuilder({
  content: { flexGrow: 1, gap: 15, paddingTop: 10, paddingHorizontal: 15 },
  company: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  logo: { width: LOGO, height: LOGO, borderRadius: LOGO / 2 },
  names: { flex: 1 },
  name: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  isin: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY_DARK },
  },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: { flexDirection: 'row', flexGrow: 1, flexBasis: 0 },
  consent: { color: COLOR_TITLE_ACTIVE__THEMED },
  rules: { color: COLOR_PRIMARY__THEMED },
});
