import { COLOR_OFF_WHITE__THEMED, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  ruler: { alignSelf: 'stretch', height: 1 },
  box: { backgroundColor: COLOR_OFF_WHITE__THEMED },
  // Android may close the app when it draws a web view that is fully opaque inside a screen that moves.
  page: { flex: 1, opacity: 0.99 },
  cover: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
});
