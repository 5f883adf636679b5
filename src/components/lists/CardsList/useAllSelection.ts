import { useMemo } from 'react';

import type { CardsListProps } from './types';
import type { useMarkedRows } from './useMarkedRows';

/** "Выбрать все" selects all records that can be selected, including those hidden by the search or a filter. */
export function useAllSelection<Row extends object, Props extends object>(
  { data, canSelectItem, selectionMode, onAllSelected }: CardsListProps<Row, Props>,
  { selectedIds, select }: ReturnType<typeof useMarkedRows>,
) {
  const isAllSelected = useMemo(() => {
    if (selectionMode !== 'multiple' || !data?.length) {
      return false;
    }
    if (!canSelectItem) {
      return selectedIds.length === data.length;
    }
    const selected = new Set(selectedIds);
    const others = data.filter((_, index) => !selected.has(index));
    // Rows that nobody can tick don't count, unless there are no others: else the box would be ticked for nothing.
    return others.length === 0 || (!others.some(canSelectItem) && data.some(canSelectItem));
  }, [canSelectItem, data, selectedIds, selectionMode]);

  function selectAll(isChecked: boolean) {
    if (isChecked && !data?.length) {
      return;
    }
    const selectable = (data ?? []).flatMap((row, index) =>
      !canSelectItem || canSelectItem(row) ? [index] : [],
    );
    select(isChecked ? selectable : []);
    onAllSelected?.(isChecked);
  }
  return { isAllSelected, onAllSelected: selectAll };
}
