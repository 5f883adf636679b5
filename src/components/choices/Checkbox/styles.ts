import { StyleSheet } from 'react-native';

import { COLOR_GREY_LIGHT, COLOR_PRIMARY } from '#/theme';

export const styles = StyleSheet.create({
  box: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 5,
    borderColor: COLOR_GREY_LIGHT,
  },
  box__withLabel: { marginRight: 10 },
  box__disabled: { opacity: 0.5 },
  square: { width: 12, height: 12, borderRadius: 3, backgroundColor: COLOR_PRIMARY },
});
