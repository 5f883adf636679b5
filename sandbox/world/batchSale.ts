import { findRows, type SearchRules } from '../listing';

import type { Contract } from './contracts';
import { taxRateOf } from './identification';
import { round } from './loans';
import { isLate, isTraded, type Book } from './orderBook';
import { findBook, placeOrder, sumsOf } from './orders';
import type { Account, World } from './world';

/** How many parts of a contract can be put up for sale. Those that are for sale already don't count. */
const freeParts = (contract: Contract) =>
  isTraded(contract) && !isLate(contract)
    ? contract.contracts_count - contract.active_sell_contracts_count
    : 0;

/** How the investor's contracts are searched and filtered. */
export const CONTRACT_SEARCH: SearchRules<Contract> = {
  search: ({ company, loan_name, loan_isin }) => `${company} | ${loan_name} | ${loan_isin}`,
  filter: {
    rating: ({ rating }) => rating,
    status: ({ status }) => status,
    allow_sell: (contract) => String(freeParts(contract) > 0),
  },
};

export type Choice = {
  selected_loan_ids: readonly number[];
  inverse: boolean;
  default_price: number;
  config: readonly { loan_id: number; price: number }[];
};

/** The parts of one loan that an investor wants to sell, and for how much. */
type Lot = { book: Book; count: number; price: number };

/** Finds what a sale is about. With `inverse`, that is all that the query finds but the listed loans. */
export function findLots(
  choice: Choice,
  { account, query, world }: { account: Account; query: Record<string, string>; world: World },
): Lot[] {
  const { selected_loan_ids, inverse, default_price, config } = choice;
  const listed = new Set(selected_loan_ids);
  const prices = new Map(config.map(({ loan_id, price }) => [loan_id, price]));
  const found = inverse ? findRows(account.contracts, query, CONTRACT_SEARCH) : account.contracts;
  return found
    .filter((contract) => listed.has(contract.loan_id) !== inverse && freeParts(contract) > 0)
    .flatMap((contract) => {
      const book = findBook(String(contract.loan_id), account, world);
      const price = prices.get(contract.loan_id) ?? default_price;
      return book ? [{ book, count: freeParts(contract), price }] : [];
    });
}

export function previewLots(lots: readonly Lot[], owner: Account) {
  const sum = (read: (sums: ReturnType<typeof sumsOf>) => number) =>
    round(
      lots.reduce(
        (all, { book, count, price }) => all + read(sumsOf(book, 'sell', price)) * count,
        0,
      ),
    );
  return {
    debt: sum(({ debt }) => debt),
    amount: sum(({ value }) => value),
    loans_count: lots.length,
    summary_interest_revenue: sum(({ interest }) => interest),
    ndfl: sum(({ debt, value }) => Math.max(0, value - debt) * taxRateOf(owner)),
    commission: sum(({ commission }) => commission),
  };
}

/** Places an order for each loan. */
export const sellLots = (lots: readonly Lot[], owner: Account, world: World) =>
  lots.forEach(({ book, count, price }) =>
    placeOrder(world, book, { side: 'sell', price, count, owner }),
  );
