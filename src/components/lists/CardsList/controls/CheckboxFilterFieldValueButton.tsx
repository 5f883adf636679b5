import type { CardsListField, FilterValue } from '#/utils/cardsList';

import { ChoiceRow } from './ChoiceRow';
import { textOfValue } from './filterEntries';

type CheckboxFilterFieldValueButtonProps = {
  field: CardsListField;
  value: FilterValue;
  checked: boolean;
  onClick: (field: CardsListField, value: FilterValue) => void;
};

export const CheckboxFilterFieldValueButton = ({
  field,
  value,
  checked,
  onClick,
}: CheckboxFilterFieldValueButtonProps) => (
  <ChoiceRow
    text={textOfValue(field, value)}
    checked={checked}
    role="checkbox"
    onPress={() => onClick(field, value)}
  />
);
