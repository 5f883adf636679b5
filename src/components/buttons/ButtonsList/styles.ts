import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  free: { flex: 1 },
  wrapper: { flexDirection: 'row', alignItems: 'flex-end' },
  list: { width: '100%', paddingHorizontal: 15, paddingVertical: 20 },
  list__wide: { paddingHorizontal: 0 },
  list__narrow: { paddingVertical: 0 },
  list__row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  list__column: { alignItems: 'stretch', gap: 10 },
  list__start: { justifyContent: 'flex-start' },
  list__end: { justifyContent: 'flex-end' },
});
