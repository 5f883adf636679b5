import { StyleSheet } from 'react-native';

import { COLOR_OFF_WHITE, COLOR_WHITE_TRANSLUCENT, SHADOW_DEFAULT } from '../../theme';

export const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', ...SHADOW_DEFAULT },
  circle__android: {
    width: 26,
    height: 26,
    borderRadius: 12,
    backgroundColor: `${COLOR_OFF_WHITE}25`,
  },
  circle__ios: {
    width: 24,
    height: 24,
    borderRadius: 20,
    backgroundColor: COLOR_WHITE_TRANSLUCENT,
  },
  circle__withMargin: { marginTop: 15 },
});
