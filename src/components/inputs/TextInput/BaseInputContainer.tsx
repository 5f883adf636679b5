import type { ReactNode } from 'react';
import { Pressable, useWindowDimensions, View } from 'react-native';

import { MAX_FONT_SCALE, Text } from '#/components/text/Text/Text';

import { BOX_HEIGHT, boxStyleBuilder } from './styles';

export type BaseInputContainerProps = {
  white?: boolean;
  focus?: boolean;
  /** What is wrong with the value, when it is to be shown. */
  error?: string;
  disabled?: boolean;
  /** Hears presses on the box and on what stands under it, also while it is disabled. */
  onPress?: () => void;
  footer?: ReactNode;
  children?: ReactNode;
};

/** The box that a value is typed or shown in, with its error under it. */
export function BaseInputContainer({
  white,
  focus,
  error,
  disabled,
  onPress,
  footer,
  children,
}: BaseInputContainerProps) {
  const styles = boxStyleBuilder.use();
  const fontScale = Math.min(useWindowDimensions().fontScale, MAX_FONT_SCALE);
  // Half of it is text. A box that only followed its text would be higher with the focus than without.
  const minHeight = Math.max((BOX_HEIGHT * (1 + fontScale)) / 2, BOX_HEIGHT);
  return (
    // Screen readers and keyboards are to find what the box holds, not the box.
    <Pressable style={styles.control} onPress={onPress} accessible={false} tabIndex={-1}>
      <View
        style={[
          styles.box,
          { minHeight },
          white && styles.box__white,
          focus && styles.box__focused,
          error ? styles.box__invalid : null,
          error && focus ? styles.box__focusedInvalid : null,
          disabled && styles.box__disabled,
        ]}
      >
        {children}
      </View>
      {(error || footer) && (
        <View style={styles.footer}>
          {error ? (
            <Text style={styles.error} accessibilityLiveRegion="polite">
              {error}
            </Text>
          ) : null}
          {footer}
        </View>
      )}
    </Pressable>
  );
}
