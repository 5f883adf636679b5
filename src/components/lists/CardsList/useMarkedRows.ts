import { useCallback, useState } from 'react';

import type { CardsListProps } from './types';

type Owner<Row extends object, Props extends object> = Pick<
  CardsListProps<Row, Props>,
  'data' | 'keyExtractor' | 'selectedDataIds'
>;

type Ids = readonly number[];

const NO_IDS: Ids = [];

/** Finds the new positions of some records after the data has changed. Records that are gone are left out. */
function follow<Row>(
  ids: Ids,
  before: readonly Row[],
  now: readonly Row[],
  keyOf: (row: Row) => string,
): Ids {
  if (ids.every((id) => before[id] === now[id])) {
    return ids;
  }
  const places = new Map(now.map((row, index) => [keyOf(row), index]));
  return ids.flatMap((id) => {
    const row = before[id];
    const place = row && places.get(keyOf(row));
    return place === undefined ? [] : [place];
  });
}

/** Holds the positions of the open row and the ticked rows. They stay with their records when the data changes. */
export function useMarkedRows<Row extends object, Props extends object>({
  data,
  keyExtractor,
  selectedDataIds,
}: Owner<Row, Props>) {
  const [expanded, setExpanded] = useState(NO_IDS);
  const [selected, select] = useState(selectedDataIds ?? NO_IDS);
  const [given, setGiven] = useState(selectedDataIds);
  const [rows, setRows] = useState(data);

  // Empty data is skipped: the list may only be reloading, and would lose its ticks before the same rows come back.
  if (data !== rows && data?.length) {
    setRows(data);
    if (keyExtractor) {
      setExpanded(follow(expanded, rows ?? [], data, keyExtractor));
      if (!selectedDataIds) {
        select(follow(selected, rows ?? [], data, keyExtractor));
      }
    }
  }
  if (selectedDataIds !== given) {
    setGiven(selectedDataIds);
    if (selectedDataIds) {
      select(selectedDataIds);
    }
  }

  /** Opens the card that stands for these positions, or closes it if it is open. */
  const toggleCard = useCallback(
    (ids: Ids) =>
      setExpanded((now) => (now.some((id) => ids.includes(id)) ? NO_IDS : ids.slice(0, 1))),
    [],
  );
  return { expandedId: expanded[0] ?? -1, selectedIds: selected, toggleCard, select };
}
