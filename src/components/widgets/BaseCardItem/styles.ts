import {
  buildDefaultFontStyle,
  COLOR_GREY,
  COLOR_INPUT_DISABLED__THEMED,
  COLOR_PRIMARY,
  COLOR_TITLE_ACTIVE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start' },

  logo: { marginRight: 8 },
  picture: { overflow: 'hidden' },
  // The badge at its edge would otherwise float beside the texts.
  picture__empty: { backgroundColor: COLOR_INPUT_DISABLED__THEMED },
  badge: {
    width: 18,
    height: 18,
    marginTop: -18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: COLOR_PRIMARY,
  },

  middle: { flex: 2, flexDirection: 'row', marginRight: 10 },
  middle__shrink: { flex: 1 },
  middle__semiShrink: { flex: 1.5 },
  texts: { flex: 1, justifyContent: 'space-between' },
  title: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.4,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  subtitle: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_XSMALL,
    lineHeight: FONT_SIZE_XSMALL * 1.4,
    color: COLOR_TITLE_ACTIVE,
    '@theme(dark)': { color: COLOR_GREY },
  },
  main: { marginLeft: 10 },

  amounts: { minHeight: 40, marginLeft: 'auto' },
  progress: { marginTop: 8 },
});
