import { StyleSheet } from 'react-native';

import {
  COLOR_BODY,
  COLOR_GREY,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_PRIMARY_LIGHT,
  COLOR_TITLE_ACTIVE,
} from '../../theme/colors';
import type { FontFace } from '../../theme/fonts';

export const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', paddingHorizontal: 20 },
  bars: { position: 'absolute', top: 64, left: 20, right: 20, flexDirection: 'row', gap: 6 },
  bar: { flex: 1, height: 4, borderRadius: 2 },
  title: {
    fontFamily: 'SFProDisplay-Semibold' satisfies FontFace,
    fontSize: 24,
    lineHeight: 32,
  },
});

export const themeStyles = {
  light: StyleSheet.create({
    screen: { backgroundColor: COLOR_OFF_WHITE },
    title: { color: COLOR_TITLE_ACTIVE },
    bar: { backgroundColor: COLOR_GREY },
    bar__passed: { backgroundColor: COLOR_PRIMARY },
  }),
  dark: StyleSheet.create({
    screen: { backgroundColor: COLOR_TITLE_ACTIVE },
    title: { color: COLOR_OFF_WHITE },
    bar: { backgroundColor: COLOR_BODY },
    bar__passed: { backgroundColor: COLOR_PRIMARY_LIGHT },
  }),
};
