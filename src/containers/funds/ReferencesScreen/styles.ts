import { StyleSheet } from 'react-native';

import { COLOR_PRIMARY } from '#/theme';

export const styles = StyleSheet.create({
  rows: { gap: 12, paddingTop: 10, paddingHorizontal: 15 },
  // The pictures are white, so they need a ground. They are larger than a row's place for an icon.
  picture: { borderRadius: 8, backgroundColor: COLOR_PRIMARY, transform: [{ scale: 0.8 }] },

  dates: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10 },
  year: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  year_prompt: { flex: 1 },
  download: { marginTop: 20 },
});
