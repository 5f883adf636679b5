import { StyleSheet } from 'react-native';

import { COLOR_GREY_DARK } from '#/theme';

export const styles = StyleSheet.create({
  switcher: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  button: { minWidth: 38, minHeight: 26, paddingHorizontal: 0 },
  text__other: { color: COLOR_GREY_DARK },
});
