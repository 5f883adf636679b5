import { useSelector } from 'react-redux';

import type { StoreState } from '../framework';

import { getSalePrice } from './saleChoice';

/**
 * Returns the price at which a loan would be sold; without an id, the price of all loans that have none of their own. If
 * each card took the list of all prices from the store, a new price would redraw every card.
 */
export const useSalePrice = (loan_id?: number) =>
  useSelector((state: StoreState) => getSalePrice(state, loan_id));
