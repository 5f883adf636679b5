import { Pressable } from 'react-native';

import { Checkbox } from '#/components/choices/Checkbox/Checkbox';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

type ChoiceRowProps = {
  text: string;
  checked: boolean;
  role: 'checkbox' | 'radio';
  onPress: () => void;
};

export function ChoiceRow({ text, checked, role, onPress }: ChoiceRowProps) {
  const styles = styleBuilder.use();
  return (
    <Pressable
      style={({ pressed }) => [styles.choice, pressed && styles.choice__pressed]}
      onPress={onPress}
      accessibilityRole={role}
      aria-checked={checked}
    >
      <Checkbox checked={checked} label />
      <Text style={styles.choice_text}>{text}</Text>
    </Pressable>
  );
}
