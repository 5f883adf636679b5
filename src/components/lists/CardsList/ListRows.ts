import { createContext, useContext } from 'react';

import type { CardsListProps } from './types';
import type { RowHandlers } from './useRowHandlers';

/** Properties that all rows of a list share. The object only changes when one of them does: that redraws all rows. */
export type ListRows<Row extends object = object, Props extends object = object> = RowHandlers<
  Row,
  Props
> &
  Pick<
    CardsListProps<Row, Props>,
    | 'cardComponent'
    | 'controlsComponent'
    | 'expandComponent'
    | 'expandedShadow'
    | 'main'
    | 'nameRow'
    | 'selectionMode'
  > & {
    /** True if a card that stands for several merged rows opens to show them. */
    opensMerged: boolean;
    /** True if the screen reacts to a press on a card that has nothing to open. */
    isClickable: boolean;
  };

/** Typed for any kind of record, since a React context can't be generic. */
export const ListRowsContext = createContext<ListRows | undefined>(undefined);

export function useListRows(): ListRows {
  const rows = useContext(ListRowsContext);
  if (!rows) {
    throw new Error('A row is drawn in a CardsList only');
  }
  return rows;
}
