import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
// Two files instead of the whole package, since the first screen waits for them. The view asks for the module.
import 'react-native-gesture-handler/src/specs/NativeRNGestureHandlerModule';
import NativeRoot from 'react-native-gesture-handler/src/specs/RNGestureHandlerRootViewNativeComponent';

/**
 * Sees every touch before the scroll views in it do. Without it they, and the pull to refresh, would take a finger away
 * from what it holds.
 */
export function GestureRoot({ children }: { children: ReactNode }) {
  return <NativeRoot style={styles.root}>{children}</NativeRoot>;
}

const styles = StyleSheet.create({ root: { flex: 1 } });
