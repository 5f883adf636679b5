import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
// The whole package would delay the first screen, so only the view below and the native module that it needs are
// imported.
import 'react-native-gesture-handler/src/specs/NativeRNGestureHandlerModule';
import NativeRoot from 'react-native-gesture-handler/src/specs/RNGestureHandlerRootViewNativeComponent';

/**
 * A view that lets gestures see each touch before the scroll views inside it do. Without it, scrolling or the pull to
 * refresh would take over a finger that is dragging something, such as a slider's thumb.
 */
export function GestureRoot({ children }: { children: ReactNode }) {
  return <NativeRoot style={styles.root}>{children}</NativeRoot>;
}

const styles = StyleSheet.create({ root: { flex: 1 } });
