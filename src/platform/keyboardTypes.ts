import type { Ref } from 'react';
import type { ScrollView, ScrollViewProps, View, ViewProps } from 'react-native';

export type KeyboardAwareScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** How far above the keyboard the field that is typed in stays. */
  bottomOffset?: number;
  /** How the content keeps clear: it is scrolled past the keyboard, or moves up with it ("layout"). */
  mode?: 'insets' | 'layout';
};

export type KeyboardAvoidingViewProps = ViewProps & {
  ref?: Ref<View>;
  behavior?: 'height' | 'padding' | 'translate-with-padding';
  enabled?: boolean;
  /** Finds out by itself where on the screen the view begins. */
  automaticOffset?: boolean;
};
