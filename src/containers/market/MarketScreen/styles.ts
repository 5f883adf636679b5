import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({ stats: { paddingHorizontal: 15 } });
