import { useState, type ReactElement } from 'react';
import { Pressable } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { HEIGHT, styleBuilder } from './styles';

export type CounterButtonProps = {
  text?: string;
  icon?: ReactElement;
  /** Stands in for `icon` while a finger is on the button. */
  pressIcon?: ReactElement;
  disabled?: boolean;
  onPress?: () => void;
  /** Without the room that parts it from what stands to its left. */
  noGap?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

/** What a finger hits without aiming. */
const SLOP = (44 - HEIGHT) / 2;

/** For the browser, where a press would show 50 ms late; a phone shows it at once anyway. */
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
      // It takes presses even while it's off: the input around it would take them for its own, and open the keyboard.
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
