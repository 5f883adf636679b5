import { makeWhole, NOMINAL } from './contracts';
import { addDays, daysSince, isOnOffer, round, seededRandom, today, type Loan } from './loans';
import type { Account } from './world';

export type Side = 'buy' | 'sell';

/** Contracts of one loan that somebody wants to buy or sell. Prices are shares of the nominal value. */
export type Order = {
  id: number;
  side: Side;
  /** The highest price that a buyer pays, or the lowest that a seller accepts. */
  price: number;
  /** How many contracts are still to be traded. */
  count: number;
  date: string;
  /** Missing if the order isn't from anybody who can sign in here. */
  owner?: Account;
  /** Roubles that are kept for each contract, if a known investor wants to buy. */
  held?: number;
};

export type PricePoint = { date: string; price: number };

/** All orders for a loan that nobody has accepted yet, and the last price of each day on which it was traded. */
export type Book = { loan: Loan; orders: Order[]; prices: PricePoint[] };

export type Exchange = {
  /** By the id of the loan. A book is made when somebody first looks at it. */
  books: Map<number, Book>;
  lastOrderId: number;
  /** The investors whose orders from before the world began are in the books. */
  known: Set<Account>;
};

export const makeExchange = (): Exchange => ({
  books: new Map(),
  lastOrderId: 900_000,
  known: new Set(),
});

/** This loan was traded, but not in the last week. */
export const QUIET_LOAN = 30_015;

/** Nobody has ever traded this loan. */
export const UNTRADED_LOAN = 30_021;

const isIn = (statuses: string, { status }: Loan) => statuses.split(' ').includes(status);

/** Loans that are paid back or lost aren't traded, nor are those that still collect money. */
export const isTraded = (loan: Loan) => isIn('active delayed overdue restructured', loan);

/** True while the borrower is late. Only buyers may trade the loan then. */
export const isLate = (loan: Loan) => isIn('delayed overdue', loan);

/** What one contract of a loan stands for today: the debt, and the interest since the last payment. */
export function contractOf(loan: Loan) {
  const { principal_debt, nkd } = makeWhole(NOMINAL, loan);
  return { debt: principal_debt, interest: nkd };
}

/** The yearly yield for somebody who buys at this price and keeps the contract until the end. */
export function yieldAt(price: number, { date, term, interest_rate }: Loan) {
  const years = Math.max(term - daysSince(date), 30) / 365;
  return round((interest_rate + (1 - price) / years) / price, 4);
}

/** For how many days back there are prices at most. */
const HISTORY = 400;

function makePrices(loan: Loan): PricePoint[] {
  if (loan.loan_id === UNTRADED_LOAN || !isTraded(loan)) {
    return [];
  }
  const random = seededRandom(loan.loan_id);
  const days = daysSince(loan.date) - (loan.loan_id === QUIET_LOAN ? 9 : 0);
  const prices: PricePoint[] = [];
  let price = 1;
  for (let day = 1; day < days; day += 1) {
    price = Math.min(1.06, Math.max(0.92, price + (random() - 0.5) * 0.012));
    if (random() < 0.7 && days - day < HISTORY) {
      prices.push({ date: addDays(loan.date, day), price: round(price, 4) });
    }
  }
  return prices;
}

/** How many prices there are on each side of a book at first. */
const LEVELS = 6;

/** The orders of other investors, around the last price. Only some loans are on offer, but any can be sold. */
function makeOrders({ loan, prices }: Omit<Book, 'orders'>, nextId: () => number): Order[] {
  if (!isTraded(loan)) {
    return [];
  }
  const random = seededRandom(loan.loan_id + 1);
  const last = prices.at(-1)?.price ?? 1;
  const make = (side: Side, level: number): Order => ({
    id: nextId(),
    side,
    // Bids come in hundredths of a percent. The app sells at tenths, which may then be too much for them.
    price: side === 'sell' ? round(last + 0.004 * level, 3) : round(last - 0.0037 * level, 4),
    count: 1 + Math.floor(random() * 24),
    date: `${addDays(today(), -level)}T10:00:00+03:00`,
  });
  const levels = Array.from({ length: LEVELS }, (_, index) => index + 1);
  return [
    ...(isOnOffer(loan.loan_id) ? levels.map((level) => make('sell', level)) : []),
    ...levels.map((level) => make('buy', level)),
  ];
}

export function openBook(exchange: Exchange, loan: Loan): Book {
  const known = exchange.books.get(loan.loan_id);
  if (known) {
    return known;
  }
  const prices = makePrices(loan);
  const orders = makeOrders({ loan, prices }, () => (exchange.lastOrderId += 1));
  const book = { loan, prices, orders };
  exchange.books.set(loan.loan_id, book);
  return book;
}

/** A number by which the better price comes first: for buyers the lower one, for sellers the higher one. */
const rank = (side: Side, price: number) => (side === 'buy' ? price : -price);

/** The orders that a new one would be traded with, in that order: the best price first, then the oldest. */
export const partnersOf = (
  { orders }: Book,
  { side, price, owner }: Pick<Order, 'side' | 'price' | 'owner'>,
) =>
  orders
    .filter(
      (other) =>
        other.side !== side &&
        (!owner || other.owner !== owner) &&
        rank(side, other.price) <= rank(side, price),
    )
    .sort((one, other) => rank(side, one.price) - rank(side, other.price) || one.id - other.id);

export const countOf = (orders: readonly Order[]) =>
  orders.reduce((sum, { count }) => sum + count, 0);

/** Notes the price of a trade. */
export function notePrice({ prices }: Book, price: number) {
  if (prices.at(-1)?.date === today()) {
    prices.pop();
  }
  prices.push({ date: today(), price });
}
