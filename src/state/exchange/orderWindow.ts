import type { OrderSide } from '#/api/marketExchange';

import { modalHandler, objectHandler } from '../framework';

import { PREFIX } from './lists';

/** Whether the window is open in which the investor places an order. */
export const exchangeLoanModalHandler = modalHandler(PREFIX, 'exchange_loan_modal');

type OrderWindow = {
  /** Missing counts as "buy". */
  action?: OrderSide;
  loan_id?: number;
  /** What the order begins with: its contracts, if their number was given, and its price. */
  count?: number;
  price?: number;
};

/** What the order window shows. It stays after the window was closed. */
export const exchangeLoanModalState = objectHandler<OrderWindow>(PREFIX, 'exchange_loan_state');
