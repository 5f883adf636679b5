import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { StatusLabel } from '#/components/blocks/StatusLabel/StatusLabel';
import { Switch, type SwitchProps } from '#/components/choices/Switch/Switch';

type Props = Pick<SwitchProps, 'value' | 'disabled' | 'loading' | 'onChange'> & { label: string };

/** A setting with its switch. */
export const ValueCheckboxField = ({ label, ...control }: Props) => (
  <InputRow label={label} bold useDelimiter>
    <Switch {...control} accessibilityLabel={label} />
  </InputRow>
);

/** A setting that can't be chosen yet. */
export const ValueCheckbox = ({ label }: { label: string }) => (
  <InputRow label={label} bold useDelimiter>
    <StatusLabel text="Скоро" type="success" />
  </InputRow>
);
