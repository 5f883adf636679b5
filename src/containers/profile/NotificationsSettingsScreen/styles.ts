import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  // Both tabs fit in. The space after the last one is that between the tabs.
  strip: { marginLeft: 16, marginRight: 9, marginBottom: 8 },
  alert: { marginHorizontal: 15 },
});
