type Room = {
  /** The width of the legend. */
  width: number;
  /** The space between two entries. */
  gap: number;
  maxRowSize: number;
};

/** Puts the entries of a legend into rows, in their order. An entry that is wider than the legend gets a row of its own. */
export function arrangeLegend<Entry extends { width: number }>(
  entries: readonly Entry[],
  { width, gap, maxRowSize }: Room,
): Entry[][] {
  const rows: Entry[][] = [];
  let taken = 0;
  for (const entry of entries) {
    const row = rows.at(-1);
    const needed = taken + gap + entry.width;
    if (row && needed <= width && row.length < Math.max(maxRowSize, 1)) {
      row.push(entry);
      taken = needed;
    } else {
      rows.push([entry]);
      taken = entry.width;
    }
  }
  return rows;
}
