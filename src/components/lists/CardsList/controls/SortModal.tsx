import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import type { CardsListField, CardsListSort } from '#/utils/cardsList';
import { useLatestValue } from '#/utils/useLatestValue';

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

export const nameDirection = (direction: CardsListSort['direction']) =>
  direction === 'desc' ? 'По убыванию' : 'По возрастанию';

export type SortModalProps = {
  show: boolean;
  /** Only the fields that can be sorted by. */
  fields: readonly CardsListField[];
  sort: CardsListSort;
  onClose: () => void;
  onChange: (sort: CardsListSort) => void;
};

const isChosen = ({ field }: CardsListSort, { name }: CardsListField) => name === field?.name;

/** The sort window. Every choice takes effect at once; "Применить" only closes the window. */
export function SortModal({ show, fields, sort, onClose, onChange }: SortModalProps) {
  const { getLatest, report } = useLatestValue(sort, onChange);

  function turn() {
    const latest = getLatest();
    report({ ...latest, direction: latest.direction === 'asc' ? 'desc' : 'asc' });
  }

  function choose(field: CardsListField) {
    const latest = getLatest();
    if (!isChosen(latest, field)) {
      report({ ...latest, field });
    }
  }

  return (
    <ControlsModal
      show={show}
      onClose={onClose}
      title="Сортировать"
      link={nameDirection(sort.direction)}
      onLinkClick={turn}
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
          checked={isChosen(sort, field)}
          onClick={choose}
        />
      ))}
    </ControlsModal>
  );
}
