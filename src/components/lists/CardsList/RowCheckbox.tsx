import { Pressable } from 'react-native';

import { Checkbox } from '#/components/choices/Checkbox/Checkbox';
import { useLatestValue } from '#/utils/useLatestValue';

import { styleBuilder } from './styles';

type RowCheckboxProps = {
  /** What screen readers call the row. */
  name?: string;
  selectable: boolean;
  selected: boolean;
  /** True if only some of the rows merged into the card are selected. */
  isPartlySelected: boolean;
  onSelect: (isChecked: boolean) => void;
};

const SLOP = { top: 12, bottom: 12, left: 10, right: 6 };

/** The checkbox before the card of a row. */
export function RowCheckbox({
  name,
  selectable,
  selected,
  isPartlySelected,
  onSelect,
}: RowCheckboxProps) {
  const styles = styleBuilder.use();
  const { getLatest, report } = useLatestValue(selected, onSelect);
  return (
    <Pressable
      style={styles.row_checkbox}
      onPress={() => report(!getLatest())}
      disabled={!selectable}
      hitSlop={SLOP}
      accessibilityRole="checkbox"
      aria-checked={isPartlySelected ? 'mixed' : selected}
      accessibilityLabel={['Выбрать', name].filter(Boolean).join(' ')}
    >
      <Checkbox
        checked={selected || isPartlySelected}
        type={isPartlySelected ? 'square' : 'tick'}
        disabled={!selectable}
      />
    </Pressable>
  );
}
