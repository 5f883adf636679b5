/** Things that are selected in a long list: those listed, or with `inverse` all but those. */
export type Selection = { ids: readonly number[]; inverse: boolean };

/** The rows that the investor has just ticked and unticked. */
export type Ticks<Row> = { addedItems?: readonly Row[]; deletedItems?: readonly Row[] };

/** Returns the ids of a selection after some rows were ticked and others unticked. */
export function changeIds<Row>(
  { ids, inverse }: Selection,
  { addedItems = [], deletedItems = [] }: Ticks<Row>,
  idOf: (row: Row) => number,
): readonly number[] {
  const [listed, unlisted] = inverse ? [deletedItems, addedItems] : [addedItems, deletedItems];
  const removed = new Set(unlisted.map(idOf));
  return [...new Set([...ids.filter((id) => !removed.has(id)), ...listed.map(idOf)])];
}

export const hasSelected = ({ ids, inverse }: Selection) => inverse || ids.length > 0;

export const isSelected = ({ ids, inverse }: Selection, id: number) => ids.includes(id) !== inverse;

/** Returns what remains of a selection without the things of another one in the same list. */
export function withoutThose(selection: Selection, others: Selection): Selection {
  return others.inverse
    ? // Only what the others have left out can remain.
      { ids: others.ids.filter((id) => isSelected(selection, id)), inverse: false }
    : { ...selection, ids: changeIds(selection, { deletedItems: others.ids }, (id) => id) };
}

/** Returns the positions of the selected rows, for `selectedDataIds` of a list. */
export function findSelected<Row>(
  rows: readonly Row[],
  idOf: (row: Row) => number,
  { ids, inverse }: Selection,
): readonly number[] {
  const listed = new Set(ids);
  return rows.flatMap((row, index) => (listed.has(idOf(row)) === inverse ? [] : [index]));
}
