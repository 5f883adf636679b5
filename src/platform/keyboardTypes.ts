import type { Ref } from 'react';
import type { ScrollView, ScrollViewProps, View, ViewProps } from 'react-native';

export type KeyboardAwareScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** The least distance between the keyboard and the field with the focus. */
  bottomOffset?: number;
  /**
   * How the content makes room for the keyboard: it can be scrolled further ("insets"), or is laid out anew above the
   * keyboard ("layout").
   */
  mode?: 'insets' | 'layout';
};

export type KeyboardAvoidingViewProps = ViewProps & {
  ref?: Ref<View>;
  behavior?: 'height' | 'padding' | 'translate-with-padding';
  enabled?: boolean;
  /** Whether the view measures its own position on the screen, so that nobody has to pass an offset. */
  automaticOffset?: boolean;
};
