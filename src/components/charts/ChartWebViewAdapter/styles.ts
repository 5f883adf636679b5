import { COLOR_OFF_WHITE__THEMED, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  ruler: { alignSelf: 'stretch', height: 1 },
  box: { backgroundColor: COLOR_OFF_WHITE__THEMED },
  // Android may close the app when it draws a web view that is fully opaque inside a screen that moves.
  page: { flex: 1, opacity: 0.99 },
  // The cover is a little larger than the page. Otherwise a line of a light page would shine through at an edge.
  cover: {
    position: 'absolute',
    top: -1,
    right: -1,
    bottom: -1,
    left: -1,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
});
