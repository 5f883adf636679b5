import { useMemo } from 'react';

import type { CardProps, CardsListItem } from '#/utils/cardsList';
import { useDataRef } from '#/utils/useDataRef';

import type { CardsListProps, RowLayoutHandler } from './types';
import type { useMarkedRows } from './useMarkedRows';

/** Functions by which a row reports presses and its layout to its list. */
export type RowHandlers<Row, Props> = {
  onClick(dataIndex: number, record: Row, props: CardProps<Row, Props>): void;
  onSelect(isChecked: boolean, dataIndex: number, record: Row, props: CardProps<Row, Props>): void;
  onRowLayout?: RowLayoutHandler;
};

export const hasMergedRows = ({ merged = [] }: { merged?: readonly unknown[] } = {}) =>
  merged.length > 1;

type Merged<Row, Props> = readonly CardsListItem<Row, Props>[];

const selectableOf = <Row, Props>(merged: Merged<Row, Props>) =>
  merged.filter(({ selectable }) => selectable);

/**
 * State of the checkbox on a card that stands for several merged rows. The card is partly selected after a further page
 * has added an unselected row to it.
 */
export function readTick<Row, Props>(merged: Merged<Row, Props>) {
  const selectable = selectableOf(merged);
  const rows = selectable.length > 0 ? selectable : merged;
  const isSelected = rows.every((row) => row.selected);
  return {
    selectable: selectable.length > 0,
    selected: isSelected,
    isPartlySelected: !isSelected && rows.some((row) => row.selected),
  };
}

/** Gives a list the same handlers at each drawing, since new ones would redraw all its rows. */
export function useRowHandlers<Row extends object, Props extends object>(
  list: CardsListProps<Row, Props>,
  { select, toggleCard }: Pick<ReturnType<typeof useMarkedRows>, 'select' | 'toggleCard'>,
): RowHandlers<Row, Props> {
  const latest = useDataRef(list);
  const hasLayoutHandler = list.onRowLayout !== undefined;
  return useMemo(
    () => ({
      onClick(dataIndex, _, props) {
        const { expandComponent, mergeBy, onCardClicked } = latest.current;
        if (expandComponent || (mergeBy && hasMergedRows(props.context))) {
          toggleCard(props.context?.merged?.map((row) => row.dataIndex) ?? [dataIndex]);
        } else {
          onCardClicked?.(props);
        }
      },
      onSelect(isChecked, dataIndex, _, props) {
        const { selectionMode, onCardSelected } = latest.current;
        if (selectionMode === 'one') {
          select(isChecked ? [dataIndex] : []);
        } else if (selectionMode === 'multiple') {
          const { merged } = props.context ?? {};
          const ids = merged ? selectableOf(merged).map((row) => row.dataIndex) : [dataIndex];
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
    [hasLayoutHandler, latest, select, toggleCard],
  );
}
