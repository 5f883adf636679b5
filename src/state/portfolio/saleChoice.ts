import type { BatchSellPriceEntry } from '#/api/portfolioSelling';
import type { CardsListFilter } from '#/utils/cardsList';
import { changeIds, type Ticks } from '#/utils/selection';

import { change, objectHandler, put, simpleSagaHandler, type StoreState } from '../framework';

import { PREFIX } from './charts';

/*
 * What the investor chooses for a sale of many contracts, and for how much.
 */

type Filters = readonly CardsListFilter[];

export type ViewMode = 'view' | 'sell';

type PortfolioBatchSellState = {
  viewMode: ViewMode;
  /** The price of all loans without one of their own in `config`. */
  basePrice: number;
  /** The loans to sell. With `inverse`, that is everything that the list's search and filters find but these. */
  selected_loan_ids: readonly number[];
  inverse: boolean;
  config: readonly BatchSellPriceEntry[];
  /** The list's filters from before. They return when sell mode ends. */
  oldFiltrationOptions?: Filters;
};

export const portfolioSellStateHandler = objectHandler(
  PREFIX,
  'contracts_batch_sell',
  (): PortfolioBatchSellState => ({
    viewMode: 'view',
    basePrice: 1,
    selected_loan_ids: [],
    inverse: false,
    config: [],
  }),
);

const { selector: getSelling, update } = portfolioSellStateHandler;

export const SELLABLE = { field: 'allow_sell', values: ['true'] };

/**
 * Makes the list show only what can be sold, but only in sell mode. Every filter that the list reports has to pass
 * through here: "Сбросить" in the filter window also removes this one, and "Выбрать все" would then sell contracts that
 * the investor never saw.
 */
export function filterForMode(filter: Filters = [], viewMode: ViewMode): Filters {
  const own = filter.filter(({ field }) => field !== SELLABLE.field);
  return viewMode === 'sell' ? [...own, SELLABLE] : own;
}

const checkAllHandler = simpleSagaHandler(PREFIX, 'contracts_batch_sell_check_all', () =>
  put(update({ inverse: true, selected_loan_ids: [] })),
);

const uncheckAllHandler = simpleSagaHandler(PREFIX, 'contracts_batch_sell_uncheck_all', () =>
  put(update({ inverse: false, selected_loan_ids: [] })),
);

const checkHandler = simpleSagaHandler(
  PREFIX,
  'contracts_batch_sell_check',
  ({ value }: { value: Ticks<{ loan_id: number }> }) =>
    change((state) => {
      const { selected_loan_ids: ids, inverse } = getSelling(state);
      const changed = changeIds({ ids, inverse }, value, ({ loan_id }) => loan_id);
      return update({ selected_loan_ids: changed });
    }),
);

/** Prices that differ by no more than this are the same. */
const SAME_PRICE = 0.0001;

/** Removes the error of sums such as 1.001 + 0.001. */
const roundPrice = (price: number) => Math.round(price * 1e6) / 1e6;

type PriceChange = { loan_id?: number; price: number };

const changePriceHandler = simpleSagaHandler(
  PREFIX,
  'contracts_batch_sell_change_price',
  ({ value: { loan_id = 0, price: given } }: { value: PriceChange }) =>
    change((state) => {
      const { basePrice, config } = getSelling(state);
      const price = roundPrice(given);
      if (loan_id <= 0) {
        return update({ basePrice: price });
      }
      const others = config.filter((entry) => entry.loan_id !== loan_id);
      const isOwn = roundPrice(Math.abs(price - (basePrice || 1))) > SAME_PRICE;
      return update({ config: isOwn ? [...others, { loan_id, price }] : others });
    }),
);

export const portfolioSellCheckAll = checkAllHandler.action;
export const portfolioSellUnCheckAll = uncheckAllHandler.action;
export const portfolioSellCheck = checkHandler.action;
/** Changes the price of one loan; without a `loan_id`, that of all loans which have none of their own. */
export const portfolioSellChangePrice = changePriceHandler.action;

/** The price at which a loan would be sold; without an id, the price of all loans that have none of their own. */
export function getSalePrice(state: StoreState, loan_id = 0): number {
  const { basePrice, config } = getSelling(state);
  return config.find((entry) => entry.loan_id === loan_id)?.price || basePrice || 1;
}

export const choiceHandlers = [
  portfolioSellStateHandler,
  checkAllHandler,
  uncheckAllHandler,
  checkHandler,
  changePriceHandler,
];
