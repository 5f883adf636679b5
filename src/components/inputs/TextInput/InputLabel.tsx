import { Text } from '#/components/text/Text/Text';

import { labelStyleBuilder } from './styles';

type InputLabelProps = {
  text: string;
  /** Above the value; else it rests where the value will stand. */
  raised: boolean;
  white?: boolean;
  invalid: boolean;
  disabled: boolean;
  centered?: boolean;
};

export function InputLabel({ text, raised, white, invalid, disabled, centered }: InputLabelProps) {
  const styles = labelStyleBuilder.use();
  return (
    // Screen readers hear it from the field itself.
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
