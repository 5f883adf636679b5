import {
  COLOR_BACKGROUND,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PAGE__DARK,
  createStyleBuilder,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  page: {
    flex: 1,
    backgroundColor: COLOR_BACKGROUND,
    '@theme(dark)': { backgroundColor: COLOR_PAGE__DARK },
  },
  page__white: { backgroundColor: COLOR_OFF_WHITE__THEMED },
  end: { height: 15 },
});
