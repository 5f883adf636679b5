import type { Items } from './items';
import type { Arrangement } from './merging';
import type { CardsListItem, CardsListLogicOptions } from './types';

export type RowFlags = Pick<CardsListLogicOptions, 'expandedRowDataId' | 'selectedRowDataIds'>;

type Flags = {
  expandedId: number;
  selectedIds: readonly number[];
  /** Has a 1 at the index of each selected row. A `Set` would be slow to fill when every row is selected. */
  isSelected: Uint8Array;
};

function readFlags(
  length: number,
  { expandedRowDataId = -1, selectedRowDataIds = [] }: RowFlags,
): Flags {
  const isSelected = new Uint8Array(length);
  for (const index of selectedRowDataIds) {
    isSelected[index] = 1;
  }
  return { expandedId: expandedRowDataId, selectedIds: selectedRowDataIds, isSelected };
}

const findChanged = (before: Flags, now: Flags): readonly number[] =>
  [...before.selectedIds, ...now.selectedIds]
    .filter((index) => before.isSelected[index] !== now.isSelected[index])
    .concat(before.expandedId, now.expandedId);

/**
 * The position at which each record is shown, which is that of another record's card if it was merged into it; -1 if
 * the record isn't shown.
 */
function findPositions({ data, shown, merged }: Arrangement<unknown>): Int32Array {
  const positions = new Int32Array(data.length).fill(-1);
  shown.forEach((index, position) => {
    positions[index] = position;
    merged.get(index)?.forEach((other) => (positions[other] = position));
  });
  return positions;
}

/**
 * The second stage of evaluating a list: marks rows as expanded or selected. Further calls only look at the rows whose
 * marks have changed.
 */
export function createFlagging<Row extends object, Props extends object>(
  arrangement: Arrangement<Row>,
  items: Items<Row, Props>,
) {
  const { data, shown, merged } = arrangement;
  const positions = findPositions(arrangement);

  const groupKeyAt = (position: number) => items.get(data, shown[position] as number).group?.key;

  function flagItem(position: number, openPosition: number, { isSelected }: Flags) {
    const index = shown[position] as number;
    return items.update(items.get(data, index), {
      selected: isSelected[index] === 1,
      shouldRenderGroup: position === 0 || groupKeyAt(position - 1) !== groupKeyAt(position),
      expanded: position === openPosition,
      others: merged.get(index)?.map((other) =>
        items.update(items.get(data, other), {
          selected: isSelected[other] === 1,
          shouldRenderGroup: false,
          expanded: false,
        }),
      ),
    });
  }

  let last: { flags: Flags; drawn: readonly CardsListItem<Row, Props>[] } | undefined;

  return (rowFlags: RowFlags): readonly CardsListItem<Row, Props>[] => {
    const flags = readFlags(data.length, rowFlags);
    const drawn = [...(last?.drawn ?? [])];
    // The expanded row may be merged into another one by now, whose card then stays open in its place.
    const openPosition = positions[flags.expandedId] ?? -1;
    for (const index of last ? findChanged(last.flags, flags) : shown) {
      const position = positions[index] ?? -1;
      if (position >= 0) {
        drawn[position] = flagItem(position, openPosition, flags);
      }
    }
    last = { flags, drawn };
    return drawn;
  };
}
