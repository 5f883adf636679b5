import { Pressable } from 'react-native';

import { connectToField } from '#/components/inputs/connectToField/connectToField';
import { Text } from '#/components/text/Text/Text';
import { useLatestValue } from '#/utils/useLatestValue';

import { Checkbox, type CheckboxType } from '../Checkbox/Checkbox';

import { ROOM_BELOW, styleBuilder } from './styles';

type Looks = {
  type?: CheckboxType;
  label?: string;
  disabled?: boolean;
  /** Removes the space below the row. */
  noMargin?: boolean;
  /** Name for screen readers, needed by a row without a label. */
  accessibilityLabel?: string;
  testID?: string;
  /** The field that the control is bound to, if any. */
  name?: string;
};

type FlagProps = Looks & {
  value?: unknown;
  onChange?: (isChecked: boolean) => unknown;
  checkedValue?: undefined;
  exclusiveValues?: undefined;
};

type MemberProps<Value> = Looks & {
  /** A list; anything else counts as an empty one. */
  value?: unknown;
  onChange?: (values: Value[]) => unknown;
  /** The member of the list that this control stands for. */
  checkedValue: Value;
  /** Members that can't be combined with others: ticking one of them removes all others from the list. */
  exclusiveValues?: readonly Value[];
};

/** A checkbox is either a flag of its own, or stands for one member of a list that several checkboxes share. */
export type CheckboxInputProps<Value = unknown> = FlagProps | MemberProps<Value>;

const isMember = <Value,>(props: CheckboxInputProps<Value>): props is MemberProps<Value> =>
  props.checkedValue !== undefined;

const listOf = (value: unknown) => (Array.isArray(value) ? (value as unknown[]) : []);

const isTicked = <Value,>(props: CheckboxInputProps<Value>, value: unknown) =>
  isMember(props) ? listOf(value).includes(props.checkedValue) : value === true;

/** Returns what `value` becomes by a press. */
function toggle<Value>(props: CheckboxInputProps<Value>, value: unknown) {
  const wasTicked = isTicked(props, value);
  if (!isMember(props)) {
    return !wasTicked;
  }
  const { checkedValue, exclusiveValues = [] } = props;
  const values = listOf(value) as Value[];
  if (wasTicked) {
    return values.filter((member) => member !== checkedValue);
  }
  if (exclusiveValues.includes(checkedValue)) {
    return [checkedValue];
  }
  return [...values.filter((member) => !exclusiveValues.includes(member)), checkedValue];
}

/**
 * Returns what the checkboxes of one list have in common: their field or, outside of forms, the list itself. While there
 * is no list yet, it is the function that they report to.
 */
const keyOfList = <Value,>({ name, value, onChange }: MemberProps<Value>) =>
  name ?? (Array.isArray(value) ? value : onChange);

/** Extends a row's touch area over half of the gap to the next row. */
const SLOP = { top: Math.floor(ROOM_BELOW / 2), bottom: Math.floor(ROOM_BELOW / 2) };

export function CheckboxInputComponent<Value>(props: CheckboxInputProps<Value>) {
  const { type, label, disabled = false, noMargin, accessibilityLabel, testID } = props;
  const styles = styleBuilder.use();
  const checked = isTicked(props, props.value);
  const { getLatest, report } = useLatestValue(
    props.value,
    // The types can't tell that `toggle` gives a list to those who expect one, and a flag to the others.
    props.onChange as ((next: unknown) => unknown) | undefined,
    isMember(props) ? keyOfList(props) : undefined,
  );

  return (
    <Pressable
      style={[styles.row, !noMargin && styles.row__withMargin]}
      onPress={() => report(toggle(props, getLatest()))}
      disabled={disabled}
      hitSlop={noMargin ? undefined : SLOP}
      accessibilityRole="checkbox"
      aria-checked={checked}
      accessibilityLabel={accessibilityLabel}
      testID={testID}
    >
      <Checkbox checked={checked} type={type} label={Boolean(label)} disabled={disabled} />
      {Boolean(label) && <Text style={styles.label}>{label}</Text>}
    </Pressable>
  );
}

export const CheckboxInputField = connectToField<CheckboxInputProps>(CheckboxInputComponent);
