/** Things that are selected in a long list: those listed, or with `inverse` all but those. */
export type Selection = { ids: readonly number[]; inverse: boolean };

/** Returns the ids of a selection after some things were ticked and others unticked. */
export function changeIds(
  { ids, inverse }: Selection,
  { ticked = [], unticked = [] }: { ticked?: readonly number[]; unticked?: readonly number[] },
): readonly number[] {
  const [listed, unlisted] = inverse ? [unticked, ticked] : [ticked, unticked];
  const removed = new Set(unlisted);
  return [...new Set([...ids.filter((id) => !removed.has(id)), ...listed])];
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
