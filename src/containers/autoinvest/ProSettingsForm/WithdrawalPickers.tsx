/*
 * Offers the day of the monthly withdrawal from the Safe and the share to withdraw. Both pickers
 * are the same connected field and differ only in their name, their values and how these are
 * written.
 */
import { useState } from 'react';

import type { PickerItem } from '#/components/choices/ModalPicker/ModalPicker';
import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { autoInvestHandler } from '#/state/autoinvest';
import { formatPercent } from '#/utils/format/numbers';
import { buildRange } from '#/utils/lists';

import { PickerRow } from '../SettingsForm/PickerRow';

type Props = Pick<BoundFieldProps, 'value' | 'onChange' | 'error' | 'touched'> & {
  label: string;
  /** Makes what can be chosen, beside the saved value. */
  values: () => readonly number[];
  textOf: (value: number) => string;
};

function makeItems({ value, values, textOf }: Props): PickerItem[] {
  const given = values();
  // A saved value that isn't on offer, such as 0.125 among whole percents, is put first so that
  // the picker can show it. A missing value adds nothing.
  const saved = typeof value === 'number' && !given.includes(value) ? [value] : [];
  return [...saved, ...given].map((one) => ({ value: one, label: textOf(one) }));
}

const PickerField = connectToField((props: Props) => {
  const { value, onChange, error, touched, label } = props;
  // Made once per mount, so the saved value remains available after another has been chosen.
  const [items] = useState(() => makeItems(props));
  return (
    <>
      <PickerRow title={label} items={items} value={value as number} onChange={onChange} />
      <FormAlert error={touched ? error : undefined} />
    </>
  );
});

const { field } = autoInvestHandler;

const days = () => buildRange(1, 30);
/**
 * The field holds fractions: 25 percent is 0.25. Dividing whole numbers avoids the errors that
 * repeated adding of 0.01 would build up, so includes() finds saved values.
 */
const parts = () => buildRange(1, 100).map((percent) => percent / 100);
const textOfDay = (day: number) => `${day} число`;
const textOfPart = (part: number) => formatPercent(part);

/** When the Safe is emptied, and how much of it is withdrawn each time. */
export const WithdrawalPickers = () => (
  <>
    <PickerField
      name={field('safe_withdraw.date')}
      label="Дата ежемесячного вывода"
      values={days}
      textOf={textOfDay}
    />
    <PickerField
      name={field('safe_withdraw.part')}
      label="Доля регулярного вывода"
      values={parts}
      textOf={textOfPart}
    />
  </>
);
