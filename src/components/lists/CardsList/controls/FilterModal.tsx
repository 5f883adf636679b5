import { useState } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import type { CardsListField, FilterValue } from '#/utils/cardsList';
import { useLatestValue } from '#/utils/useLatestValue';

import { CheckboxFilterFieldValueButton } from './CheckboxFilterFieldValueButton';
import { ControlsModal } from './ControlsModal';
import { entryOf, toggleValue, withoutField, type Filter } from './filterEntries';
import { FilterFieldButton } from './FilterFieldButton';

export type FilterModalProps = {
  show: boolean;
  /** Only the fields that can be filtered. */
  fields: readonly CardsListField[];
  filter: Filter;
  onClose: () => void;
  onChange: (filter: Filter) => void;
};

/** The filter window: a list of fields, and a page of values for each. Every choice takes effect at once. */
export function FilterModal({ show, fields, filter, onClose, onChange }: FilterModalProps) {
  const [openField, setOpenField] = useState<CardsListField>();
  const leaveField = () => setOpenField(undefined);
  const { getLatest, report } = useLatestValue(filter, onChange);
  const toggle = (field: CardsListField, value: FilterValue) =>
    report(toggleValue(getLatest(), field, value));

  if (!openField) {
    return (
      <ControlsModal
        show={show}
        onClose={onClose}
        title="Фильтры"
        link="Сбросить"
        onLinkClick={() => report([])}
        buttons={
          <ButtonsList wide>
            <Button text="Применить" onClick={onClose} />
          </ButtonsList>
        }
      >
        {fields.map((field) => (
          <FilterFieldButton
            key={field.name}
            field={field}
            filter={filter}
            onClick={setOpenField}
          />
        ))}
      </ControlsModal>
    );
  }

  const entry = entryOf(filter, openField);
  const values = openField.filterType === 'multi-check' ? (openField.filterValues ?? []) : [];
  return (
    <ControlsModal
      show={show}
      onClose={leaveField}
      title={`Фильтр: ${openField.title ?? ''}`}
      link="Назад"
      onLinkClick={leaveField}
      buttons={
        <ButtonsList wide>
          <Button
            type="secondary"
            text="Сбросить"
            onClick={() => report(withoutField(getLatest(), openField))}
          />
          <Button text="Применить" onClick={leaveField} />
        </ButtonsList>
      }
    >
      {values.map((value) => (
        <CheckboxFilterFieldValueButton
          key={String(value)}
          field={openField}
          value={value}
          checked={!entry || entry.values?.includes(value) === true}
          onClick={toggle}
        />
      ))}
    </ControlsModal>
  );
}
