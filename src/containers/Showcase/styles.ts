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

const text = { fontFamily: 'SFProDisplay-Regular' satisfies FontFace, fontSize: 16 };

export const styles = StyleSheet.create({
  page: { padding: 20, gap: 32 },
  section: { gap: 12 },
  title: { fontFamily: 'SFProDisplay-Semibold' satisfies FontFace, fontSize: 20 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 },
  text,
  input: { ...text, borderWidth: 1, borderRadius: 8, padding: 12 },
  frame: { height: 120, borderWidth: 1, borderRadius: 8, overflow: 'hidden' },
});

export const themeStyles = {
  light: StyleSheet.create({
    page: { backgroundColor: COLOR_OFF_WHITE },
    text: { color: COLOR_TITLE_ACTIVE },
    link: { color: COLOR_PRIMARY },
    border: { borderColor: COLOR_GREY },
  }),
  dark: StyleSheet.create({
    page: { backgroundColor: COLOR_TITLE_ACTIVE },
    text: { color: COLOR_OFF_WHITE },
    link: { color: COLOR_PRIMARY_LIGHT },
    border: { borderColor: COLOR_BODY },
  }),
};
