import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  strip: { marginHorizontal: 15, marginBottom: 8 },
  alert: { marginHorizontal: 15 },
});
