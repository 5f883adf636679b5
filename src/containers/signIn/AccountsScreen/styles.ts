import {
  COLOR_ACCOUNT__DARK,
  COLOR_BODY,
  COLOR_INPUT_BACKGROUND,
  COLOR_OFF_WHITE,
  createStyleBuilder,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  alert: { paddingHorizontal: 15 },
  // The current account's button is disabled, but has to be as readable as the others.
  account: {
    backgroundColor: COLOR_INPUT_BACKGROUND,
    opacity: 1,
    '@theme(dark)': { backgroundColor: COLOR_ACCOUNT__DARK },
  },
  name: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_OFF_WHITE } },
});
