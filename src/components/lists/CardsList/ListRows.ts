import { createContext, useContext } from 'react';

import type { CardsListProps } from './types';
import type { RowHandlers } from './useRowHandlers';

/** What all rows of a list have in common. It stays the same object while none of it changes. */
export type ListRows<Row extends object = object, Props extends object = object> = RowHandlers<
  Row,
  Props
> &
  Pick<
    CardsListProps<Row, Props>,
    'cardComponent' | 'expandComponent' | 'expandedShadow' | 'main' | 'selectionMode'
  > & {
    /** A row that others were merged into opens to show them. */
    opensMerged: boolean;
    /** A press on a card that doesn't open does something. */
    isClickable: boolean;
  };

/** Rows are the same to whatever draws them, whichever records they hold. */
export const ListRowsContext = createContext<ListRows | undefined>(undefined);

export function useListRows(): ListRows {
  const rows = useContext(ListRowsContext);
  if (!rows) {
    throw new Error('A row is drawn in a CardsList only');
  }
  return rows;
}
