/*
 * Aligns what a footer holds to the footer's end.
 */
import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({ footer: { alignItems: 'flex-end' } });
