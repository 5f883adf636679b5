import { createContext, useContext } from 'react';

import type { CardsListProps } from './types';

export type CardsListContextValue = Pick<
  CardsListProps<object>,
  'isFetchingExtra' | 'loading' | 'refreshing' | 'emptyText'
>;

export const CardsListContext = createContext<CardsListContextValue>({});

/** For what stands in a list without a row of its own. */
export const useCardsListContext = () => useContext(CardsListContext);
