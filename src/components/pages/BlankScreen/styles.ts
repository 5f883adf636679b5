import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE__THEMED,
  COLOR_SECONDARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  screen: { flex: 1, backgroundColor: COLOR_OFF_WHITE__THEMED },
  header: { flexDirection: 'row', height: 32, marginTop: 20 },
  header__withLogo: { height: 64 },
  back: { width: 32, marginHorizontal: 20 },
  logo: { flexDirection: 'row', marginTop: 32 },
  pageTitle: {
    ...buildDefaultFontStyle('600'),
    flex: 1,
    alignSelf: 'center',
    fontSize: 20,
    lineHeight: 28,
    color: COLOR_SECONDARY__THEMED,
  },
  scroll: { flex: 1 },
  scrolled: { flexGrow: 1 },
  page: { paddingVertical: 30, backgroundColor: COLOR_OFF_WHITE__THEMED },
  page__full: { flexGrow: 1 },
  titleRow: { flexDirection: 'row', alignItems: 'center', height: 64, marginHorizontal: 30 },
  // A title in large letters gets the height it needs, instead of being made small again.
  titleRow__large: { height: 'auto', minHeight: 64, paddingBottom: 12 },
  titleRow__shrunk: { height: 'auto', minHeight: 0, paddingBottom: 0 },
  title: {
    ...buildDefaultFontStyle('600'),
    flexShrink: 1,
    fontSize: 20,
    lineHeight: 28,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  title__withIcon: { fontSize: 22, lineHeight: 26 },
  content: { flexGrow: 1, marginHorizontal: 30 },
  content__noPaddings: { marginHorizontal: 0 },
  footer: { marginHorizontal: 30, marginTop: 40 },
});
