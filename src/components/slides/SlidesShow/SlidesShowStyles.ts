import {
  buildDefaultFontStyle,
  COLOR_GREY,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE,
  COLOR_WHITE_TRANSLUCENT,
  createStyleBuilder,
} from '#/theme';

const bar = { height: 3, borderRadius: 3 };

/** The styles of the slide show itself, and after them those for the text of a slide. */
export const SlidesShowStyles = createStyleBuilder({
  show: { position: 'absolute', top: 0, bottom: 0 },
  slide: { width: '100%', height: '100%' },
  band: { position: 'absolute', top: 0, width: '100%', height: 100, zIndex: 4 },
  bars: {
    position: 'absolute',
    width: '100%',
    flexDirection: 'row',
    paddingHorizontal: 10,
    paddingVertical: 20,
  },
  // The close button is 40 points below the status bar. 10 of them are padding, so that touches near it reach it, too.
  close: {
    position: 'absolute',
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'flex-end',
    marginTop: 30,
    paddingVertical: 10,
    paddingHorizontal: 15,
  },
  footer: { position: 'absolute', width: '100%', zIndex: 6 },

  bar: {
    ...bar,
    flex: 1,
    marginHorizontal: 5,
    overflow: 'hidden',
    backgroundColor: COLOR_WHITE_TRANSLUCENT,
  },
  bar__inverse: { backgroundColor: COLOR_GREY },
  fill: { ...bar, backgroundColor: COLOR_OFF_WHITE },
  fill__inverse: { backgroundColor: COLOR_TITLE_ACTIVE },

  header: {
    width: '100%',
    height: '100%',
    flexDirection: 'column',
    paddingTop: 40,
    paddingBottom: 80,
    paddingHorizontal: 15,
  },
  headerTitle: { marginTop: 22 },
  headerTitleText: {
    ...buildDefaultFontStyle('700'),
    fontSize: 28,
    lineHeight: 36,
    color: COLOR_OFF_WHITE,
  },
  content: { flexGrow: 1 },
  content__start: { justifyContent: 'flex-start' },
  content__center: { justifyContent: 'center' },
  content__end: { justifyContent: 'flex-end' },
});
