import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { BlockSelectionButton } from '#/components/choices/BlockSelectionButton/BlockSelectionButton';
import { ClickPicker } from '#/components/choices/ClickPicker/ClickPicker';
import { DatePicker } from '#/components/choices/DatePicker/DatePicker';
import { ModalPicker, type PickerValue } from '#/components/choices/ModalPicker/ModalPicker';
import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { CounterInput } from '#/components/numbers/CounterInput/CounterInput';
import { toAPIDate } from '#/utils/format';

import { styleBuilder } from '../styles';

type Bound = Pick<BoundFieldProps, 'value' | 'onChange'> & { label: string };

const YEARS = [2025, 2026, 2027].map((year) => ({ label: String(year), value: year }));

export const YearField = connectToField(({ value, onChange, label }: Bound) => (
  <InputRow label={label}>
    <ModalPicker
      items={YEARS}
      selectedValue={value as PickerValue}
      onValueChange={onChange}
      prompt={label}
      showArrow
    />
  </InputRow>
));

const PERIODS = [
  { label: 'За год', value: 'year' },
  { label: 'За все время', value: 'all' },
];

export const PeriodField = connectToField(({ value, onChange, label }: Bound) => (
  <InputRow label={label}>
    <ClickPicker
      items={PERIODS}
      value={value as PickerValue}
      onChange={onChange}
      style={styleBuilder.use().link}
    />
  </InputRow>
));

/** Stores the day as a text in the platform's format, such as "2026-05-20". */
export const DateField = connectToField(({ value, onChange, label }: Bound) => (
  <DatePicker
    label={label}
    value={new Date(`${value as string}T12:00`)}
    onChange={(_, date) => onChange(toAPIDate(date))}
  />
));

export const ShareField = connectToField(
  ({ value, onChange, touched, error, label }: Bound & Partial<BoundFieldProps>) => (
    <InputRow label={label}>
      <CounterInput
        input={{ value, onChange }}
        meta={{ touched, error }}
        name={label}
        min={0.05}
        max={1.8}
        step={0.001}
        valueCenter
      />
    </InputRow>
  ),
);

type CardProps = Bound & { choice: string; description: string };

export const StrategyField = connectToField(
  ({ value, onChange, label, choice, description }: CardProps) => (
    <BlockSelectionButton
      title={label}
      description={description}
      value={choice}
      selected={value === choice}
      onChange={onChange}
    />
  ),
);
