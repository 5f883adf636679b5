import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  // A button or link in it would take the tap for itself.
  explained: { pointerEvents: 'box-only' },
  footer: { alignItems: 'flex-end' },
});
