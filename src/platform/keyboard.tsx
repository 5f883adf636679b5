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

/** Around the whole app: it tells the views below how far up the keyboard is. */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  return <NativeProvider>{children}</NativeProvider>;
}

/** Keeps the field that is typed in above the keyboard. */
export function KeyboardAwareScrollView({ ref, ...props }: KeyboardAwareScrollViewProps) {
  // The package's own handle is the scroll view with one method more.
  return <NativeAwareScrollView ref={ref as Ref<KeyboardAwareScrollViewRef>} {...props} />;
}

/** Gives way to the keyboard. */
export function KeyboardAvoidingView(props: KeyboardAvoidingViewProps) {
  return <NativeAvoidingView {...props} />;
}

/** Moves up with the keyboard, by all of its height. */
export function KeyboardStickyView(props: ViewProps) {
  return <NativeStickyView {...props} />;
}
