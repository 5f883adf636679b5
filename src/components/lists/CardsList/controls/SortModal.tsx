import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import type { CardsListField, CardsListSort } from '#/utils/cardsList';

import { ChoiceRow } from './ChoiceRow';
import { ControlsModal } from './ControlsModal';

type SortButtonProps = {
  field: CardsListField;
  checked: boolean;
  onClick: (field: CardsListField) => void;
};

export const sortPhraseOf = ({ sortTitle, title = '' }: CardsListField) =>
  `По ${sortTitle ?? title}`;

export const SortButton = ({ field, checked, onClick }: SortButtonProps) => (
  <ChoiceRow
    text={sortPhraseOf(field)}
    checked={checked}
    role="radio"
    onPress={() => onClick(field)}
  />
);

export type SortModalProps = {
  show: boolean;
  /** Only the fields that can be sorted by. */
  fields: readonly CardsListField[];
  sort: CardsListSort;
  onClose: () => void;
  onChange: (sort: CardsListSort) => void;
};

/** The sort window. Every choice takes effect at once; "Применить" only closes the window. */
export function SortModal({ show, fields, sort, onClose, onChange }: SortModalProps) {
  const isCurrent = ({ name }: CardsListField) => name === sort.field?.name;
  return (
    <ControlsModal
      show={show}
      onClose={onClose}
      title="Сортировать"
      link={sort.direction === 'desc' ? 'По убыванию' : 'По возрастанию'}
      onLinkClick={() =>
        onChange({ ...sort, direction: sort.direction === 'asc' ? 'desc' : 'asc' })
      }
      buttons={
        <ButtonsList wide>
          <Button text="Применить" onClick={onClose} />
        </ButtonsList>
      }
    >
      {fields.map((field) => (
        <SortButton
          key={field.name}
          field={field}
          checked={isCurrent(field)}
          onClick={() => !isCurrent(field) && onChange({ ...sort, field })}
        />
      ))}
    </ControlsModal>
  );
}
