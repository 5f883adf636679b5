import type { ReactNode, Ref } from 'react';
import type { ViewProps } from 'react-native';
import {
  KeyboardAvoidingView as NativeAvoidingView,
  KeyboardAwareScrollView as NativeAwareScrollView,
  KeyboardProvider as NativeProvider,
  KeyboardStickyView as NativeStickyView,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';

import type { KeyboardAvoidingViewProps, KeyboardAwareScrollViewProps } from './keyboardTypes';

/** Wraps the whole app, and tells the views below how high the keyboard is. */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  return <NativeProvider>{children}</NativeProvider>;
}

/** A scroll view that keeps the field with the focus above the keyboard. */
export function KeyboardAwareScrollView({ ref, ...props }: KeyboardAwareScrollViewProps) {
  // The cast is safe, because the package's own handle is a scroll view with one more method.
  return <NativeAwareScrollView ref={ref as Ref<KeyboardAwareScrollViewRef>} {...props} />;
}

/** A view that makes room for the keyboard. */
export function KeyboardAvoidingView(props: KeyboardAvoidingViewProps) {
  return <NativeAvoidingView {...props} />;
}

/** A view that moves up with the keyboard, by its full height. */
export function KeyboardStickyView(props: ViewProps) {
  return <NativeStickyView {...props} />;
}
