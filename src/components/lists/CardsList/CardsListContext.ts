import { createContext, useContext } from 'react';

import type { CardsListProps } from './types';

export type CardsListContextValue = Pick<
  CardsListProps<object>,
  | 'isFetchingExtra'
  | 'loading'
  | 'refreshing'
  | 'emptyText'
  | 'isOutdated'
  | 'hasFailed'
  | 'onRetry'
>;

export const CardsListContext = createContext<CardsListContextValue>({});

/** The list's loading state and its text for "no rows", for the parts of a list that aren't rows. */
export const useCardsListContext = () => useContext(CardsListContext);
