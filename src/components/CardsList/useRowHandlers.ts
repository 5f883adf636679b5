import { useMemo } from 'react';

import type { CardProps } from '../../utils/cardsList';
import { useDataRef } from '../../utils/useDataRef';

import type { CardsListProps, RowLayoutHandler } from './types';
import type { useMarkedRows } from './useMarkedRows';

/** What a row tells its list. */
export type RowHandlers<Row, Props> = {
  onClick(dataIndex: number, record: Row, props: CardProps<Row, Props>): void;
  onSelect(isChecked: boolean, dataIndex: number, record: Row, props: CardProps<Row, Props>): void;
  onRowLayout?: RowLayoutHandler;
};

export const hasMergedRows = ({ merged = [] }: { merged?: readonly unknown[] } = {}) =>
  merged.length > 1;

/** A card that stands for several records is ticked for all of them. */
function idsOf<Row, Props>(dataIndex: number, { context }: CardProps<Row, Props>) {
  const others = context?.merged?.filter((item) => item.selectable) ?? [];
  return [...new Set([dataIndex, ...others.map((item) => item.dataIndex)])];
}

/** The same handlers for as long as the list stands, so that no row is drawn anew for them. */
export function useRowHandlers<Row extends object, Props extends object>(
  list: CardsListProps<Row, Props>,
  { select, toggleExpanded }: Pick<ReturnType<typeof useMarkedRows>, 'select' | 'toggleExpanded'>,
): RowHandlers<Row, Props> {
  const latest = useDataRef(list);
  const hasLayoutHandler = list.onRowLayout !== undefined;
  return useMemo(
    () => ({
      onClick(dataIndex, _, props) {
        const { expandComponent, mergeBy, onCardClicked } = latest.current;
        if (expandComponent || (mergeBy && hasMergedRows(props.context))) {
          toggleExpanded(dataIndex);
        } else {
          onCardClicked?.(props);
        }
      },
      onSelect(isChecked, dataIndex, _, props) {
        const { selectionMode, onCardSelected } = latest.current;
        if (selectionMode === 'one') {
          select(isChecked ? [dataIndex] : []);
        } else if (selectionMode === 'multiple') {
          const ids = idsOf(dataIndex, props);
          select((selected) => {
            const others = selected.filter((id) => !ids.includes(id));
            return isChecked ? [...others, ...ids] : others;
          });
        } else {
          return;
        }
        onCardSelected?.(isChecked, props);
      },
      onRowLayout: hasLayoutHandler
        ? (...layout) => latest.current.onRowLayout?.(...layout)
        : undefined,
    }),
    [hasLayoutHandler, latest, select, toggleExpanded],
  );
}
