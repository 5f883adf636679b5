import {
  endBySale,
  isGone,
  makeBought,
  resizeContract,
  statusOfLoan,
  type Contract,
} from './contracts';
import { eventsOf, EVENT, happen } from './events';
import { amountRow } from './eventTypes';
import { taxRateOf } from './identification';
import { findRequest, nextId } from './loanRequests';
import { round } from './loans';
import {
  contractOf,
  countOf,
  isLate,
  isTraded,
  notePrice,
  openBook,
  partnersOf,
  yieldAt,
  type Book,
  type Exchange,
  type Order,
  type Side,
} from './orderBook';
import type { Account, World } from './world';

/** The platform's commission, as a share of what the contracts are worth. */
export const COMMISSION = { buy: 0.005, sell: 0.01 };

/** What one contract costs a buyer at a price, or brings a seller. The platform rounds each contract by itself. */
export function sumsOf({ loan }: Book, side: Side, price: number) {
  const { debt, interest } = contractOf(loan);
  const value = round(debt * price);
  const commission = round(value * COMMISSION[side]);
  const total = round(value + interest + (side === 'buy' ? commission : -commission));
  return { debt, value, interest, commission, total };
}

/** The investor's contract in a loan, as long as it is theirs. */
export const ownContract = ({ contracts }: Account, loan_id: number) =>
  contracts.find((one) => one.loan_id === loan_id && one.status !== 'waiting' && !isGone(one));

const ownOrders = (account: Account, { orders }: Book, side: Side) =>
  orders.filter((order) => order.owner === account && order.side === side);

/** Makes the contract show how many of its parts are in orders. */
function noteOrders(account: Account, book: Book) {
  const contract = ownContract(account, book.loan.loan_id);
  if (contract) {
    contract.active_sell_contracts_count = countOf(ownOrders(account, book, 'sell'));
    contract.active_purchase_contracts_count = countOf(ownOrders(account, book, 'buy'));
  }
}

/** How many contracts of a loan the investor can sell now. Those that are already for sale don't count. */
export function sellableCount(account: Account, book: Book): number {
  const contract = ownContract(account, book.loan.loan_id);
  const isOpen = contract && isTraded(book.loan) && !isLate(book.loan);
  return isOpen ? contract.contracts_count - countOf(ownOrders(account, book, 'sell')) : 0;
}

/** Puts the parts up for sale that a contract had for sale when the world began. */
function putUpForSale(exchange: Exchange, account: Account, contract: Contract) {
  const { loan_id, active_sell_contracts_count: count, date } = contract;
  const book = openBook(exchange, { ...contract, status: statusOfLoan(contract) });
  const last = book.prices.at(-1)?.price ?? 1;
  exchange.lastOrderId += 1;
  book.orders.push({
    id: exchange.lastOrderId,
    side: 'sell',
    price: round(last + 0.01 + (loan_id % 5) / 500, 3),
    count,
    date: `${date}T15:20:00+03:00`,
    owner: account,
  });
}

/** Finds the order book of a loan, if the investor can know of the loan. */
export function findBook(id: string, account: Account, world: World): Book | undefined {
  meet(account, world);
  const request = findRequest(id, { account, world });
  // Nobody trades a loan before it is issued.
  return (
    request &&
    openBook(
      world.exchange,
      request.isIssued ? request.loan : { ...request.loan, status: 'waiting' },
    )
  );
}

/** Puts the orders into the books that the investor had before the world began. */
export function meet(account: Account, { exchange }: World) {
  if (!exchange.known.has(account)) {
    exchange.known.add(account);
    account.contracts
      .filter((contract) => contract.active_sell_contracts_count > 0)
      .forEach((contract) => putUpForSale(exchange, account, contract));
  }
}

/** What somebody wants to trade. Without an account, it is an investor who can't sign in here. */
export type Wish = Pick<Order, 'side' | 'price' | 'count' | 'owner'>;

/** Works out what an order would do now. Nothing changes by that. */
export function previewOrder(book: Book, { side, price, count, owner }: Wish) {
  const { interest, commission } = sumsOf(book, side, price);
  return {
    ytm: yieldAt(price, book.loan),
    commission: round(commission * count),
    // The interest that a sale brings is taxed, but only at the end of the year.
    ndfl: side === 'sell' && owner ? round(interest * taxRateOf(owner) * count) : 0,
    available_count: Math.min(count, countOf(partnersOf(book, { side, price, owner }))),
  };
}

const describeTrade = ({ loan }: Book, count: number, value: number) => ({
  loan_id: loan.loan_id,
  loan_name: loan.loan_name,
  loan_isin: loan.loan_isin,
  company: loan.company,
  details: { data: [amountRow('Стоимость контрактов', value), contractsRow(count)] },
});

const contractsRow = (value: number) => ({ title: 'Контрактов', type: 'number', value });

/** Gives an investor the contracts that they have bought, and takes the money for them. */
function buy(account: Account, book: Book, { count, price }: Pick<Order, 'count' | 'price'>) {
  const { debt, value, total } = sumsOf(book, 'buy', price);
  const paid = round(total * count);
  happen(account, {
    ...describeTrade(book, count, round(value * count)),
    event_type: EVENT.purchase,
    expense: paid,
    gain: round((debt - total) * count),
  });
  const own = ownContract(account, book.loan.loan_id);
  const taxRate = taxRateOf(account);
  if (own) {
    resizeContract(own, own.contracts_count + count, taxRate);
    own.purchased_amount = round(own.purchased_amount + paid);
  } else {
    const bought = makeBought(nextId(account), count, { ...book.loan, taxRate }, paid);
    account.contracts = [bought, ...account.contracts];
  }
}

function sell(account: Account, book: Book, { count, price }: Pick<Order, 'count' | 'price'>) {
  const { debt, value, total } = sumsOf(book, 'sell', price);
  happen(account, {
    ...describeTrade(book, count, round(value * count)),
    event_type: EVENT.sale,
    income: round(total * count),
    gain: round((total - debt) * count),
  });
  const own = ownContract(account, book.loan.loan_id);
  const left = (own?.contracts_count ?? 0) - count;
  if (own && left > 0) {
    own.purchased_amount = round((own.purchased_amount * left) / own.contracts_count);
    resizeContract(own, left, taxRateOf(account));
  } else if (own) {
    endBySale(own);
  }
}

/** Keeps money for contracts that an investor wants to buy, or gives it back if the count is negative. */
function hold({ owner, held = 0 }: Order, count: number) {
  if (owner && held) {
    owner.money.held = round((owner.money.held ?? 0) + held * count);
    owner.money.free = round(owner.money.free - held * count);
  }
}

/**
 * Trades an order as far as the book allows, each contract at the price of the older order. What is left stays in the
 * book. Whether the investor has the money or the contracts must have been checked before.
 */
export function placeOrder({ exchange }: World, book: Book, wish: Wish) {
  if (wish.owner) {
    // The investor's past is made up from their contracts, so it has to be there before these change.
    eventsOf(wish.owner);
  }
  exchange.lastOrderId += 1;
  const order: Order = {
    ...wish,
    id: exchange.lastOrderId,
    date: new Date().toISOString(),
    held: wish.side === 'buy' ? sumsOf(book, 'buy', wish.price).total : undefined,
  };
  const owners = new Set([wish.owner]);
  let amount = 0;
  for (const partner of partnersOf(book, order)) {
    const count = Math.min(order.count, partner.count);
    if (count > 0) {
      const { price } = partner;
      const [buyer, seller] = order.side === 'buy' ? [order, partner] : [partner, order];
      hold(partner, -count);
      if (buyer.owner) {
        buy(buyer.owner, book, { count, price });
      }
      if (seller.owner) {
        sell(seller.owner, book, { count, price });
      }
      order.count -= count;
      partner.count -= count;
      owners.add(partner.owner);
      amount += sumsOf(book, order.side, price).value * count;
      notePrice(book, price);
    }
  }
  hold(order, order.count);
  book.orders = [...book.orders, order].filter(({ count }) => count > 0);
  owners.forEach((owner) => owner && noteOrders(owner, book));
  return {
    amount: round(amount),
    available_count: wish.count - order.count,
    left_count: order.count,
  };
}

/** All orders of an investor, the latest first, each with its book. */
export function ordersOf(account: Account, world: World) {
  meet(account, world);
  return [...world.exchange.books.values()]
    .flatMap((book) => book.orders.map((order) => ({ order, book })))
    .filter(({ order }) => order.owner === account)
    .sort((one, other) => other.order.id - one.order.id);
}

/** Takes an order out of its book. Its money or its contracts are free again. */
export function cancelOrder(account: Account, { order, book }: { order: Order; book: Book }) {
  hold(order, -order.count);
  book.orders = book.orders.filter((other) => other !== order);
  noteOrders(account, book);
}

/** What a purchase costs, with interest and commission. */
export const costOf = (book: Book, { price, count }: Pick<Wish, 'price' | 'count'>) =>
  round(sumsOf(book, 'buy', price).total * count);
