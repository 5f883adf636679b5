import type { ReactNode, Ref } from 'react';
import {
  KeyboardAvoidingView as NativeAvoidingView,
  KeyboardAwareScrollView as NativeAwareScrollView,
  KeyboardProvider as NativeProvider,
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
