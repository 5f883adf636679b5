import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  // Without this, a button or link inside would take the tap, and no hint would open.
  explained: { pointerEvents: 'box-only' },
  footer: { alignItems: 'flex-end' },
});
