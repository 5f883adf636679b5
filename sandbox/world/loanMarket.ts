import { disciplineOf } from './companies';
import { contractDetails, makeWhole, NOMINAL } from './contracts';
import { addDays, daysSince, loansOnOffer, round, today, type Loan } from './loans';
import {
  contractOf,
  countOf,
  isLate,
  isTraded,
  openBook,
  yieldAt,
  type Book,
  type Order,
} from './orderBook';
import { meet, ownContract, sellableCount } from './orders';
import type { Account, World } from './world';

/*
 * What the platform tells one investor about the secondary market. All of it is worked out of the order books.
 */

const namesOf = ({ loan_id, loan_name, loan_isin, company }: Loan) => ({
  loan_id,
  company,
  loan_name,
  loan_isin,
});

const offersIn = ({ orders }: Book) => orders.filter(({ side }) => side === 'sell');

/** How late the borrower is now, and how late at most they have been before. */
function delaysOf(loan: Loan) {
  const { schedule } = contractDetails(makeWhole(NOMINAL, loan));
  const longest = (status: string) =>
    Math.max(0, ...schedule.filter((one) => one.status === status).map((one) => one.overdue_days));
  return { overdue_days: longest('overdue'), history_overdue_days: longest('paid_overdue') };
}

export function describeLoan(book: Book, account: Account) {
  const { loan } = book;
  const { debt, interest } = contractOf(loan);
  const offers = offersIn(book);
  const best = Math.min(...offers.map(({ price }) => price));
  const count = countOf(offers.filter(({ price }) => price === best));
  return {
    loan: {
      ...namesOf(loan),
      ...delaysOf(loan),
      interest_rate: loan.interest_rate,
      term: loan.term,
      term_left: Math.max(0, loan.term - daysSince(loan.date)),
      restructured: loan.status === 'restructured',
      financial_discipline: disciplineOf(loan),
      active_overdue: isLate(loan),
    },
    personal: {
      contract_debt: debt,
      contracts_count: sellableCount(account, book),
      summary_interest_revenue: interest,
    },
    sell: {
      contracts_count: countOf(offers),
      ...(offers.length > 0 && {
        best_price: best,
        best_price_amount: round(round(debt * best) * count),
        best_price_count: count,
      }),
    },
  };
}

/** What has become of the price. Without a trade there is none. */
export function summarizeBook(book: Book, account: Account) {
  const { loan, prices } = book;
  const last = prices.at(-1)?.price;
  const since = (days: number) => {
    const before = prices.findLast(({ date }) => date <= addDays(today(), -days)) ?? prices[0];
    return last === undefined || !before ? 0 : round(last - before.price, 4);
  };
  const count = sellableCount(account, book);
  return {
    // Left out if buying is open, as the platform does for most loans.
    buy_enabled: isTraded(loan) ? undefined : false,
    sell_enabled: isTraded(loan) && !isLate(loan),
    sell_amount: round(contractOf(loan).debt * count),
    last_price: last,
    ytm: last && yieldAt(last, loan),
    delta: { today: since(1), week: since(7) },
  };
}

/** The orders of a book by their price, the highest first. Offers at the same price as bids come before them. */
export function levelsOf({ loan, orders }: Book, account: Account) {
  const { debt } = contractOf(loan);
  const levels = new Map<string, Order[]>();
  const sorted = orders.toSorted(
    (one, other) => other.price - one.price || other.side.localeCompare(one.side),
  );
  for (const order of sorted) {
    const key = `${order.side} ${order.price}`;
    levels.set(key, [...(levels.get(key) ?? []), order]);
  }
  return [...levels.values()].map((level) => {
    const { price, side } = level[0] as Order;
    const count = countOf(level) * (side === 'buy' ? -1 : 1);
    return {
      price,
      ytm: yieldAt(price, loan),
      amount: round(round(debt * price) * count),
      count,
      personal_count: countOf(level.filter(({ owner }) => owner === account)),
      contract_id: loan.loan_id,
    };
  });
}

/** The books in which contracts are for sale. */
export function booksOnOffer(account: Account, world: World): Book[] {
  meet(account, world);
  loansOnOffer().forEach((loan) => openBook(world.exchange, loan));
  return [...world.exchange.books.values()].filter((book) => offersIn(book).length > 0);
}

const debtOf = (contracts: Account['contracts']) =>
  round(contracts.reduce((sum, { principal_debt }) => sum + principal_debt, 0));

/** The secondary market knows no difference between late payments. */
const marketStatusOf = ({ status }: Loan) => (status === 'overdue' ? 'delayed' : status);

/** One loan in the list of offers. */
export function describeOffer(book: Book, account: Account) {
  const { loan } = book;
  const offers = offersIn(book);
  const min_price = Math.min(...offers.map(({ price }) => price));
  const own = ownContract(account, loan.loan_id);
  const ofCompany = account.contracts.filter(
    ({ company, status }) => company === loan.company && status !== 'waiting',
  );
  return {
    ...namesOf(loan),
    rating: loan.rating,
    term: loan.term,
    ytm: yieldAt(min_price, loan),
    principal_debt: round(contractOf(loan).debt * countOf(offers)),
    min_price,
    end_date: addDays(loan.date, loan.term),
    status: marketStatusOf(loan),
    progress: makeWhole(NOMINAL, loan).progress,
    invested_contracts_count: own?.contracts_count ?? 0,
    invested_debt: own?.principal_debt ?? 0,
    invested_company_debt: debtOf(ofCompany),
  };
}

/** One of the investor's own orders. */
export function describeOrder({ order, book }: { order: Order; book: Book }, account: Account) {
  const { loan } = book;
  const { debt } = contractOf(loan);
  const { id, side, price, count, date } = order;
  return {
    id,
    type: side,
    ...namesOf(loan),
    // Whoever has no contract in the loan sees the loan as a whole.
    contract_id: ownContract(account, loan.loan_id)?.id ?? loan.loan_id,
    date,
    end_payment_date: addDays(loan.date, loan.term),
    amount: round(round(debt * price) * count),
    principal_debt: round(debt * count),
    contract_price: price,
    discount: round(round(debt * price) * count - debt * count),
    ytm: yieldAt(price, loan),
    interest_rate: loan.interest_rate,
    rating: loan.rating,
    term: loan.term,
    progress: makeWhole(NOMINAL, loan).progress,
    status: marketStatusOf(loan),
    is_owner: 1,
  };
}
