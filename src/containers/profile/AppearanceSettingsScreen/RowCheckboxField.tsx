import { Pressable } from 'react-native';

import { Checkbox } from '#/components/choices/Checkbox/Checkbox';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

type Props<Field> = {
  label: string;
  /** What the row stands for. */
  field: Field;
  checked: boolean;
  onClick?: (field: Field) => void;
};

/** One of several choices, of which only one can be ticked. */
export function RowCheckboxField<Field>({ label, field, checked, onClick }: Props<Field>) {
  const styles = styleBuilder.use();
  return (
    <Pressable
      style={({ pressed }) => [styles.row, pressed && styles.row__pressed]}
      onPress={() => onClick?.(field)}
      accessibilityRole="radio"
      aria-checked={checked}
    >
      <Text style={styles.label}>{label}</Text>
      <Checkbox checked={checked} />
    </Pressable>
  );
}
