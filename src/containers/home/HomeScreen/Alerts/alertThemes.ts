import {
  COLOR_OFF_WHITE,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  ThemedStyleValue,
} from '#/theme';
import { findKnown } from '#/utils/orNewer';

const PICTURES = {
  default: () =>
    new ThemedStyleValue({
      light: require('#/img/alerts/background--default-light.png'),
      dark: require('#/img/alerts/background--default-dark.png'),
    }),
  bonus: () =>
    new ThemedStyleValue({
      light: require('#/img/alerts/background--bonus-light.png'),
      dark: require('#/img/alerts/background--bonus-dark.png'),
    }),
  invite: () =>
    new ThemedStyleValue({
      light: require('#/img/alerts/background--invite-light.png'),
      dark: require('#/img/alerts/background--invite-dark.png'),
    }),
  identification: () =>
    new ThemedStyleValue({
      light: require('#/img/alerts/background--identification-light.png'),
      dark: require('#/img/alerts/background--identification-dark.png'),
    }),
  warning: () => {
    const picture = require('#/img/alerts/background--warning.png');
    return new ThemedStyleValue({ light: picture, dark: picture });
  },
};

const WHITE = new ThemedStyleValue({ light: COLOR_OFF_WHITE, dark: COLOR_OFF_WHITE });

/** The look of an alert's card, by the name that the platform gives to it. An unknown name gets the usual look. */
export const createAlertTheme = (name = '') => ({
  baseColor: COLOR_OFF_WHITE__THEMED,
  // The picture of warnings is dark in both themes.
  textColor: name === 'warning' ? WHITE : COLOR_TITLE_ACTIVE__THEMED,
  picture: (findKnown(PICTURES, name) ?? PICTURES.default)(),
});
