import { Pressable } from 'react-native';

import { Checkbox } from '#/components/choices/Checkbox/Checkbox';
import { connectToField } from '#/components/inputs/connectToField/connectToField';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

type Props = {
  /** The value that this row stands for; `true` if left out. */
  selectedValue?: unknown;
  /** The value of the whole group. */
  value?: unknown;
  onChange?: (value: unknown) => void;
  label: string;
  /** Greys the box only. The row can still be pressed. */
  disabled?: boolean;
  /** Shows the label of the checked row in bold letters. */
  boldValues?: boolean;
};

/** One row of a group in which only one can be checked. The group itself needs the role "radiogroup". */
export function RadioButtonInput({
  selectedValue = true,
  value,
  onChange,
  label,
  disabled,
  boldValues,
}: Props) {
  const styles = styleBuilder.use();
  const isChecked = value !== undefined && value === selectedValue;
  return (
    <Pressable
      style={({ pressed }) => [styles.radio, pressed && styles.radio__pressed]}
      onPress={() => onChange?.(selectedValue)}
      accessibilityRole="radio"
      aria-checked={isChecked}
    >
      <Checkbox label checked={isChecked} disabled={disabled} />
      <Text style={[styles.radioText, isChecked && boldValues && styles.radioText__bold]}>
        {label}
      </Text>
    </Pressable>
  );
}

export const RadioButtonInputField = connectToField(RadioButtonInput);
