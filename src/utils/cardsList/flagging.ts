import { buildItemContext, type Items } from './items';
import type { Arrangement } from './merging';
import type { CardsListItem, CardsListLogicOptions } from './types';

export type RowFlags = Pick<CardsListLogicOptions, 'expandedRowDataId' | 'selectedRowDataIds'>;

type Flags = {
  expandedId: number;
  selectedIds: readonly number[];
  /** By place in the data. With every row selected, a set would take as long to fill as the rest of the work. */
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

/** Where each record is drawn, be it within another's card; -1 for one that isn't. */
function findPositions({ data, shown, merged }: Arrangement<unknown>): Int32Array {
  const positions = new Int32Array(data.length).fill(-1);
  shown.forEach((index, position) => {
    positions[index] = position;
    merged.get(index)?.forEach((other) => (positions[other] = position));
  });
  return positions;
}

/**
 * The second stage: turns an arrangement into items that say whether they are expanded and selected. Asked again, it
 * goes through the rows whose flags have changed, and no others.
 */
export function createFlagging<Row extends object, Props extends object>(
  arrangement: Arrangement<Row>,
  items: Items<Row, Props>,
) {
  const { data, shown, merged } = arrangement;
  const positions = findPositions(arrangement);

  const groupKeyAt = (position: number) => items.get(data, shown[position] as number).group?.key;

  function flagItem(position: number, { expandedId, isSelected }: Flags) {
    const index = shown[position] as number;
    const item = items.update(items.get(data, index), {
      selected: isSelected[index] === 1,
      shouldRenderGroup: position === 0 || groupKeyAt(position - 1) !== groupKeyAt(position),
      expanded: index === expandedId,
      others: merged.get(index)?.map((other) =>
        items.update(items.get(data, other), {
          selected: isSelected[other] === 1,
          shouldRenderGroup: false,
          expanded: false,
        }),
      ),
    });
    // The record may be shown by another list as well, which has told it of its own row.
    if (item.props.context?.renderItem !== item) {
      item.props.context = buildItemContext(item);
    }
    return item;
  }

  let last: { flags: Flags; drawn: readonly CardsListItem<Row, Props>[] } | undefined;

  return (rowFlags: RowFlags): readonly CardsListItem<Row, Props>[] => {
    const flags = readFlags(data.length, rowFlags);
    const drawn = [...(last?.drawn ?? [])];
    for (const index of last ? findChanged(last.flags, flags) : shown) {
      const position = positions[index] ?? -1;
      if (position >= 0) {
        drawn[position] = flagItem(position, flags);
      }
    }
    last = { flags, drawn };
    return drawn;
  };
}
