import { useState } from 'react';
import { TouchableOpacity } from 'react-native';

import type { IconComponent } from '#/components/icons/Icons/drawing';
import { Text } from '#/components/text/Text/Text';
import { COLOR_PRIMARY } from '#/theme';

import { KEY_SIZE, styleBuilder } from './styles';

export type PinCodeButtonProps = {
  /** The key's text, unless it has an icon. `onPress` gets it. */
  value: string;
  icon?: IconComponent;
  /** What a screen reader says of the icon. */
  title?: string;
  /** Background colour while the key is pressed. */
  color?: string;
  /** The key can't be seen, but keeps its place, and can still be pressed unless disabled. */
  hidden?: boolean;
  disable?: boolean;
  onPress: (value: string) => void;
};

export function PinCodeButton({
  value,
  icon: Icon,
  title,
  color = COLOR_PRIMARY,
  hidden,
  disable = false,
  onPress,
}: PinCodeButtonProps) {
  const styles = styleBuilder.use();
  const [isPressed, setPressed] = useState(false);
  const textStyle = [styles.keyText, isPressed && styles.keyText__pressed];
  const textColor = isPressed ? styles.keyText__pressed.color : styles.keyText.color;
  return (
    <TouchableOpacity
      style={[styles.key, isPressed && { backgroundColor: color }, hidden && styles.key__hidden]}
      // While the key is touched, this opacity replaces the one of its style.
      activeOpacity={hidden ? 0 : 0.8}
      disabled={disable}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      onPress={() => onPress(value)}
      accessibilityRole="button"
      accessibilityLabel={title ?? value}
      focusable={!hidden}
      accessibilityElementsHidden={hidden}
      importantForAccessibility={hidden ? 'no-hide-descendants' : 'auto'}
      aria-hidden={hidden}
    >
      {Icon ? (
        <Icon size={KEY_SIZE / 2} color={textColor} />
      ) : (
        <Text style={textStyle} maxFontSizeMultiplier={1}>
          {value}
        </Text>
      )}
    </TouchableOpacity>
  );
}
