import { useState, type ReactElement } from 'react';
import { Pressable } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { HEIGHT, styleBuilder } from './styles';

export type CounterButtonProps = {
  text?: string;
  icon?: ReactElement;
  /** Replaces `icon` while the button is pressed. */
  pressIcon?: ReactElement;
  disabled?: boolean;
  onPress?: () => void;
  /** Removes the gap to the left of the button. */
  noGap?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

/** Makes the touch area 44 points high, which a finger hits without aiming. */
const SLOP = (44 - HEIGHT) / 2;

/** Shows a press without delay in browsers, which would wait for 50 ms. Phones don't wait anyway. */
const AT_ONCE = { delayPressIn: 0 };

export function CounterButton({
  text,
  icon,
  pressIcon,
  disabled = false,
  onPress,
  noGap,
  accessibilityLabel,
  testID,
}: CounterButtonProps) {
  const styles = styleBuilder.use();
  const [isTouched, setTouched] = useState(false);
  const isPressed = isTouched && !disabled;
  return (
    <Pressable
      {...AT_ONCE}
      style={[
        styles.button,
        noGap && styles.button__noGap,
        isPressed && styles.button__pressed,
        disabled && styles.button__disabled,
      ]}
      // A disabled button must still take presses, or the input around it would get them and open the keyboard.
      onPress={() => {
        if (!disabled) {
          onPress?.();
        }
      }}
      onPressIn={() => setTouched(true)}
      onPressOut={() => setTouched(false)}
      hitSlop={{ top: SLOP, bottom: SLOP }}
      accessibilityRole="button"
      aria-disabled={disabled}
      accessibilityLabel={accessibilityLabel}
      testID={testID}
    >
      {text ? <Text style={[styles.text, isPressed && styles.text__pressed]}>{text}</Text> : null}
      {isPressed ? pressIcon : icon}
    </Pressable>
  );
}
