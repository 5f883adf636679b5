import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  // Puts a single button at the right edge. Two of them fill the row.
  actions: { flexDirection: 'row', justifyContent: 'flex-end', marginTop: 10, marginBottom: 5 },
});
