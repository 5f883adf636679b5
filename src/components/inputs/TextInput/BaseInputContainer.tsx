import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';

import { keepAmounts } from '#/components/text/Text/amounts';
import { useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';

import { BOX_HEIGHT, boxStyleBuilder } from './styles';

export type BaseInputContainerProps = {
  white?: boolean;
  focus?: boolean;
  /** What is wrong with the value. Shown below the box, which becomes red. */
  error?: string;
  /** By this id, the field says that the error is its own. */
  errorId?: string;
  disabled?: boolean;
  /** Called for presses on the box and on the texts below it, even while it is disabled. */
  onPress?: () => void;
  footer?: ReactNode;
  children?: ReactNode;
};

/** The box that a value is typed or shown in, with its error under it. */
export function BaseInputContainer({
  white,
  focus,
  error,
  errorId,
  disabled,
  onPress,
  footer,
  children,
}: BaseInputContainerProps) {
  const styles = boxStyleBuilder.use();
  const fontScale = useFontScale();
  // Half of the height is text, which grows with the phone's font size. Without this minimum, the box would grow when
  // it gets the focus.
  const minHeight = Math.max((BOX_HEIGHT * (1 + fontScale)) / 2, BOX_HEIGHT);
  return (
    // Screen readers and keyboards must find the field in the box, and not the box itself.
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
            <Text id={errorId} style={styles.error} role="alert">
              {keepAmounts(error)}
            </Text>
          ) : null}
          {footer}
        </View>
      )}
    </Pressable>
  );
}
