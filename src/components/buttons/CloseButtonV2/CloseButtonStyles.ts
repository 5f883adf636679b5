import { StyleSheet } from 'react-native';

import { COLOR_BLACK, COLOR_OFF_WHITE, COLOR_WHITE_TRANSLUCENT, SHADOW_DEFAULT } from '#/theme';

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const ofIos = {
  ...centred,
  width: 24,
  height: 24,
  borderRadius: 20,
  backgroundColor: COLOR_WHITE_TRANSLUCENT,
};

/** The circles of both close buttons, by the system that the app runs on. */
export const CloseButtonStyles = {
  ios: StyleSheet.create({
    close_button_icon: { ...ofIos, ...SHADOW_DEFAULT },
    close_button_iconv2: {
      ...ofIos,
      shadowColor: COLOR_BLACK,
      shadowRadius: 20,
      shadowOpacity: 0.2,
    },
  }),
  android: StyleSheet.create({
    close_button_icon: {
      ...centred,
      ...SHADOW_DEFAULT,
      width: 26,
      height: 26,
      borderRadius: 12,
      backgroundColor: `${COLOR_OFF_WHITE}25`,
    },
    close_button_iconv2: {
      ...centred,
      width: 24,
      height: 24,
      borderRadius: 12,
      backgroundColor: `${COLOR_OFF_WHITE}20`,
    },
  }),
};
