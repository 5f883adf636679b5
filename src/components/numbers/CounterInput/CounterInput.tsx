import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { formatPercentExt } from '#/utils/format';
import { isEmptyValue, parseFloatExt } from '#/utils/validators';

import { CounterButton } from '../CounterButton/CounterButton';
import { useStepper, type StepRules } from '../CounterButton/useStepper';

import { styleBuilder } from './styles';

type CounterLooks = StepRules & {
  /** Tells screen readers what the value is. */
  name?: string;
  step?: number;
  /** Shows a plus before positive values. */
  sign?: boolean;
  /** Puts the value between the buttons, not before them. */
  valueCenter?: boolean;
  valueBold?: boolean;
};

type CounterValue = {
  /** The percentage as a fraction: 1 is 100%. */
  value?: unknown;
  onChange?: (value: number) => void;
};

export type CounterInputProps = CounterLooks & {
  input: CounterValue;
  meta: { touched?: boolean; error?: string; active?: boolean };
};

/** A percentage that can't be typed, but only changed in steps. */
export function CounterInput({
  input: { value, onChange },
  meta: { touched, error },
  name,
  sign,
  valueCenter,
  valueBold,
  ...steps
}: CounterInputProps) {
  const styles = styleBuilder.use();
  const share = readShare(value);
  const percent = formatPercentExt(share, { addSpace: false, fractionDigits: 1 });
  const shown = sign && share > 0 ? `+${percent}` : percent;
  const { minus, plus } = useStepper({ ...steps, name, value: share, shown, onChange });
  const shownError = touched ? error : undefined;
  const text = (
    <Text
      style={[
        styles.value,
        valueBold && styles.value__bold,
        shownError ? styles.value__invalid : null,
      ]}
      accessibilityLabel={name && `${name}: ${shown}`}
    >
      {shown}
    </Text>
  );
  return (
    <View style={styles.row}>
      {!valueCenter && text}
      <CounterButton text="-" {...minus} />
      {valueCenter && text}
      <CounterButton text="+" {...plus} />
      {shownError ? <Text style={styles.error}>{shownError}</Text> : null}
    </View>
  );
}

const readShare = (value: unknown): number =>
  isEmptyValue(value)
    ? Number.NaN
    : parseFloatExt(typeof value === 'string' ? value.replace('+', '') : value);

/** `CounterInput` for a value outside of a form. */
export const CounterInputComponent = ({
  value,
  onChange,
  ...looks
}: CounterLooks & CounterValue) => (
  <CounterInput {...looks} input={{ value, onChange }} meta={{}} />
);
