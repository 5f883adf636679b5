import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  actions: { marginTop: 10, marginBottom: 5 },
  actions__single: { alignItems: 'flex-end' },
});
