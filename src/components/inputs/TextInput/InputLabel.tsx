import { Text } from '#/components/text/Text/Text';

import { labelStyleBuilder } from './styles';

type InputLabelProps = {
  text: string;
  /** True if the label stands above the value. Otherwise it stands where the value will be. */
  raised: boolean;
  white?: boolean;
  invalid: boolean;
  disabled: boolean;
  centered?: boolean;
};

export function InputLabel({ text, raised, white, invalid, disabled, centered }: InputLabelProps) {
  const styles = labelStyleBuilder.use();
  return (
    // The label is hidden from screen readers, because the field already has it as its name.
    <Text
      aria-hidden
      style={[
        styles.label,
        !raised && styles.label__resting,
        white && styles.label__white,
        invalid && styles.label__invalid,
        disabled && styles.label__disabled,
        centered && styles.label__centered,
      ]}
    >
      {text}
    </Text>
  );
}
