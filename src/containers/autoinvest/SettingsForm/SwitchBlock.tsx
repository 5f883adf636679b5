import type { ReactNode } from 'react';

import { Block } from '#/components/blocks/Block/Block';
import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { Switch } from '#/components/choices/Switch/Switch';
import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import type { FieldName } from '#/state/framework';
import { FieldAmountValueConverter } from '#/utils/fieldConverters';
import { splitNumberWithDigestGroups } from '#/utils/format/numbers';

type Props = Pick<BoundFieldProps, 'value' | 'onChange' | 'error' | 'touched'> & {
  label: string;
  hint?: string;
  disabled?: boolean;
  /** What can be set while the switch is on. */
  children?: ReactNode;
};

/** A part of the settings that can be switched on. */
export const SwitchBlock = connectToField(
  ({ value, onChange, error, touched, label, hint, disabled, children }: Props) => (
    <Block noPadding>
      <InputRow noPadding label={label} hint={hint}>
        <Switch value={value} onChange={onChange} disabled={disabled} accessibilityLabel={label} />
      </InputRow>
      {value === true && children}
      {touched && error !== undefined && <FormAlert error={error} />}
    </Block>
  ),
);

/** The converter alone would round the kopecks of a saved amount, and the next typed digit would save that. */
const format = (amount: unknown) =>
  typeof amount === 'number' && !Number.isInteger(amount)
    ? splitNumberWithDigestGroups(amount, 2, '')
    : FieldAmountValueConverter.format(amount);

/** An amount of the settings, below an explanation. */
export const AmountField = ({
  name,
  label,
  note,
}: {
  name: FieldName;
  label: string;
  note?: string;
}) => (
  <>
    {note !== undefined && (
      <TextParagraph type="muted" size="small">
        {note}
      </TextParagraph>
    )}
    <TextInputField
      name={name}
      keyboardType="decimal-pad"
      accessibilityLabel={label}
      {...FieldAmountValueConverter}
      format={format}
    />
  </>
);
