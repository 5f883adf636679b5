import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  leave: { alignSelf: 'center', padding: 12 },
});
