/*
 * Runs the market where investors trade loans with each other. Routes about one loan find its book
 * with getBook; orders are read by readOrder, tested by findObstacle and then either previewed or
 * placed by trade. The list of offers and the summary work on the same books, and an investor's
 * open orders can be cancelled singly or in bulk. tradeOnRequest enters the same trade function
 * from outside these routes, possibly without an owner.
 */
import { answerList } from '../listing';
import { notFound, ok, Refusal, route, type Call } from '../routing';
import {
  booksOnOffer,
  describeLoan,
  describeOffer,
  describeOrder,
  levelsOf,
  summarizeBook,
} from '../world/loanMarket';
import { addDays, RATINGS, round, today } from '../world/loans';
import { isTraded, type Book, type Side } from '../world/orderBook';
import {
  cancelOrder,
  costOf,
  findBook,
  ordersOf,
  placeOrder,
  previewOrder,
  sellableCount,
  type Wish,
} from '../world/orders';
import type { Account, World } from '../world/world';

const PATH = '/invest/api/exchange';
const LOAN = `${PATH}/loans/{loan_id}` as const;

function getBook(id: string, account: Account, world: World): Book {
  const book = findBook(id, account, world);
  if (!book) {
    throw notFound();
  }
  return book;
}

/** Answers what is asked about the market of one loan. */
const aboutLoan = (
  what: string,
  answer: (book: Book, call: Call<`${string}/{loan_id}`, true>) => unknown,
) =>
  route('GET', `${LOAN}/${what}`, { private: true }, (call) =>
    ok(answer(getBook(call.params.loan_id, call.account, call.world), call)),
  );

const refuse = (error: string) => ({ status: 'error', error });

/** The names of an order's fields, and how its price is sent. Sales have theirs as a text with three decimals. */
const PRICE_FIELD = { buy: 'max_price', sell: 'min_price' };

/**
 * A real sale must send text such as "1.010"; "1.01" or the number 1.01 is refused. Purchases and
 * all previews must send a number.
 */
const isPrice = (price: unknown, side: Side, isPreview: boolean) =>
  side === 'sell' && !isPreview
    ? typeof price === 'string' && /^\d\.\d{3}$/.test(price)
    : typeof price === 'number';

function readOrder(body: Record<string, unknown>, side: Side, isPreview: boolean) {
  const field = PRICE_FIELD[side];
  // Number turns the sale's text into a number for the range check. The form of the price is
  // therefore tested on the raw field and not on this value.
  const [count, price] = [Number(body.count), Number(body[field])];
  if (!Number.isInteger(count) || count < 1) {
    throw new Refusal(400, { count: ['Введите целое число контрактов.'] });
  }
  // Both ends of the range are allowed. The refusal carries the field's own name, max_price or
  // min_price, so that it belongs to the right input.
  if (!isPrice(body[field], side, isPreview) || price < 0.1 || price > 1.8) {
    throw new Refusal(400, { [field]: ['Недопустимая цена.'] });
  }
  return { side, count, price };
}

/** Says why the platform wouldn't even work out an order, if that is so. */
function findObstacle({ side, count }: Wish, book: Book, account: Account): string | undefined {
  if (account.identification.passport && !account.identification.isVerified) {
    return 'Проверка паспорта ещё не завершена';
  }
  if (!isTraded(book.loan)) {
    return 'Этот заем сейчас не торгуется';
  }
  const own = sellableCount(account, book);
  return side === 'sell' && count > own ? `У вас для продажи только ${own} шт.` : undefined;
}

/** Places an order, if the investor has what it needs. */
function trade(order: Wish, book: Book, world: World) {
  const { owner, side } = order;
  // An order without an owner stands for an investor who has no account here, so there is no
  // standing, stock or balance to check.
  const obstacle = owner && findObstacle(order, book, owner);
  if (obstacle) {
    return refuse(obstacle);
  }
  // As with loan requests, the safe is off limits. Subtracting fractions can leave a tail, as 0.3
  // - 0.1 gives 0.19999999999999998, so the difference is rounded before it is compared with the
  // cost.
  if (owner && side === 'buy' && costOf(book, order) > round(owner.money.free - owner.money.safe)) {
    return refuse('Недостаточно средств на балансе');
  }
  return ok(placeOrder(world, book, order));
}

/** Makes the two routes by which an investor tries out an order and places it. */
const trading = (side: Side) => [
  route(
    'POST',
    `${LOAN}/${side}/preview`,
    { private: true },
    ({ account, body, params, world }) => {
      const book = getBook(params.loan_id, account, world);
      const order = { ...readOrder(body, side, true), owner: account };
      // The balance isn't checked here, so a purchase the investor can't afford may still be
      // previewed; trade refuses it when it is placed.
      const obstacle = findObstacle(order, book, account);
      return obstacle ? refuse(obstacle) : ok(previewOrder(book, order));
    },
  ),
  route('POST', `${LOAN}/${side}`, { private: true }, ({ account, body, params, world }) =>
    trade(
      { ...readOrder(body, side, false), owner: account },
      getBook(params.loan_id, account, world),
      world,
    ),
  ),
];

const offersOf = ({ account, world }: Call<string, true>) =>
  booksOnOffer(account, world).map((book) => describeOffer(book, account));

export const marketExchangeRoutes = [
  route('GET', `${PATH}/loans`, { private: true }, (call) =>
    answerList(offersOf(call), call.query, {
      search: ({ company, loan_name, loan_isin }) => `${company} | ${loan_name} | ${loan_isin}`,
      sort: {
        principal_debt: (offer) => offer.principal_debt,
        min_price: (offer) => offer.min_price,
        ytm: (offer) => offer.ytm,
        // Ratings sort by their place in RATINGS, because the alphabet wouldn't give their order.
        rating: ({ rating }) => RATINGS.indexOf(rating),
        term: ({ term }) => term,
        end_date: ({ end_date }) => end_date,
        status: ({ status }) => status,
      },
      filter: { rating: ({ rating }) => rating, status: ({ status }) => status },
    }),
  ),
  route('GET', `${PATH}/summary`, { private: true }, (call) => {
    const offers = offersOf(call);
    const amount = offers.reduce((sum, offer) => sum + offer.principal_debt, 0);
    // The yield is weighted by debt: 100 at 0.2 and 300 at 0.24 give (20 + 72) / 400 = 0.23.
    const ytm = offers.reduce((sum, offer) => sum + offer.ytm * offer.principal_debt, 0) / amount;
    return ok({ turnover: round(amount * 12), ytm: round(ytm, 4), current_amount: round(amount) });
  }),

  aboutLoan('overview', (book, { account }) => describeLoan(book, account)),
  aboutLoan('dom/summary', (book, { account }) => summarizeBook(book, account)),
  aboutLoan('dom/records', (book, { account }) => levelsOf(book, account)),
  aboutLoan('prices/chart', ({ prices }, { query }) => {
    const since = query.size ? addDays(today(), -Number(query.size)) : '';
    // Dates are compared as text, which needs a form that sorts by time. The day exactly size days
    // ago is left out.
    return prices.filter(({ date }) => date > since);
  }),
  ...trading('buy'),
  ...trading('sell'),

  route('GET', `${PATH}/requests/my`, { private: true }, ({ account, world }) => ({
    status: 'OK',
    requests: ordersOf(account, world).map((own) => describeOrder(own, account)),
  })),
  route('POST', `${PATH}/requests/cancel`, { private: true }, ({ account, body, world }) => {
    const { selected_ids: ids, inverse } = body;
    if (!Array.isArray(ids) || typeof inverse !== 'boolean') {
      throw new Refusal(400, { selected_ids: ['Выберите заявки.'] });
    }
    const listed = new Set(ids);
    // With inverse false the listed orders go, with true all the others. Of orders 1, 2 and 3 with
    // 1 and 2 listed, that is 1 and 2, or 3. An empty list with inverse true cancels everything.
    // The filter finishes before the first cancelling, so the selection can't shift meanwhile.
    ordersOf(account, world)
      .filter(({ order }) => listed.has(order.id) !== inverse)
      .forEach((own) => cancelOrder(account, own));
    return ok(null);
  }),
  route('POST', `${PATH}/requests/{id}/cancel`, { private: true }, ({ account, params, world }) => {
    // The id in the path is text, so the order's id is turned into text as well. An order that is
    // no longer open isn't found, which is answered as an error and not as a missing page.
    const own = ordersOf(account, world).find(({ order }) => String(order.id) === params.id);
    if (!own) {
      return refuse('Заявка уже исполнена или отменена');
    }
    cancelOrder(account, own);
    return ok(null);
  }),
];

/**
 * Lets another investor trade, as an order such as {"loan": 30005, "side": "buy", "count": 3, "price": 1.01} says. With
 * "account", it is one who can sign in here.
 */
export function tradeOnRequest(world: World, body: Record<string, unknown>) {
  const { loan, side, account: id } = body;
  const [count, price] = [Number(body.count), Number(body.price)];
  const owner = world.accounts.find(({ info }) => info.id === id);
  // findBook needs an account to look through, so the first one serves when the order has no
  // owner. It isn't made the owner of the order.
  const book = findBook(String(loan), owner ?? world.accounts[0], world);
  // A missing count or price becomes NaN, which fails these comparisons and is refused.
  const isOrder = (side === 'buy' || side === 'sell') && count > 0 && price > 0;
  // An id that matches no account is refused, since the order would otherwise go through as one
  // without an owner and skip the checks in trade.
  if (!book || !isOrder || (id !== undefined && !owner)) {
    throw new Refusal(400, { detail: 'A trade needs a loan, a side, a count and a price' });
  }
  return trade({ side, owner, count, price }, book, world);
}
