import { startSandbox, type Sandbox } from './server';
import { accountDetails } from './world/accountDetails';
import { round } from './world/loans';
import { QUIET_LOAN, UNTRADED_LOAN } from './world/orderBook';

let sandbox: Sandbox;

beforeEach(async () => {
  sandbox = await startSandbox();
});

afterEach(() => sandbox.stop());

const SELLER = 1017;
const BUYER = 2042;

/** A loan of which the seller has contracts, and the buyer none. */
const LOAN = 30_005;

async function ask(accountId: number, path: string, fields?: object) {
  const answer = await fetch(`${sandbox.address}/invest/api/exchange/${path}`, {
    method: fields ? 'POST' : 'GET',
    body: fields && JSON.stringify(fields),
    headers: { Authorization: `Bearer ${sandbox.world.signIn(accountId).access}` },
  });
  return answer.json();
}

const buy = (count: number, max_price: number, what = 'buy') =>
  ask(BUYER, `loans/${LOAN}/${what}`, { count, max_price });
const sell = (count: number, min_price: string) =>
  ask(SELLER, `loans/${LOAN}/sell`, { count, min_price });
const overviewFor = async (id: number) => (await ask(id, `loans/${LOAN}/overview`)).data;

/** Makes the loan one that nobody wants to buy or sell. */
async function emptyBook() {
  await overviewFor(SELLER);
  sandbox.world.exchange.books.get(LOAN)!.orders = [];
}

/** What an investor has: money, contracts of the loan, and those that they can still sell. */
async function look(id: number) {
  const account = sandbox.world.accounts.find(({ info }) => info.id === id)!;
  const { free, reserved } = accountDetails(account).balance;
  const own = account.contracts.find(({ loan_id }) => loan_id === LOAN);
  const { personal } = await overviewFor(id);
  return [free, reserved, own?.contracts_count ?? 0, personal.contracts_count];
}

it('an order takes the best price first, then the oldest order; the rest waits until it is cancelled', async () => {
  await emptyBook();
  const [free = 0, reserved = 0] = await look(BUYER);
  const [earned = 0, sellersReserve, owned = 0] = await look(SELLER);
  const { personal } = await overviewFor(BUYER);
  const { contract_debt: debt, summary_interest_revenue: interest } = personal;
  const costs = (price: number) => {
    const value = round(debt * price);
    return {
      value,
      paid: value + interest + round(value * 0.005),
      got: value - round(value * 0.01),
    };
  };
  const [cheap, dear] = [costs(0.99), costs(1)];

  await sell(3, '1.000');
  await fetch(`${sandbox.address}/sandbox/trade`, {
    method: 'POST',
    body: JSON.stringify({ loan: LOAN, side: 'sell', count: 2, price: 0.99 }),
  });
  await sell(4, '0.990');
  expect(await look(SELLER)).toEqual([earned, sellersReserve, owned, owned - 7]);
  expect((await buy(3, 0.99, 'buy/preview')).data.available_count).toBe(3);

  expect((await buy(3, 0.99)).data).toEqual({
    amount: round(3 * cheap.value),
    available_count: 3,
    left_count: 0,
  });
  // The two contracts of the other investor were there before.
  expect((await look(SELLER)).slice(2)).toEqual([owned - 1, owned - 7]);

  expect((await buy(8, 1)).data).toEqual({
    amount: round(3 * cheap.value + 3 * dear.value),
    available_count: 6,
    left_count: 2,
  });
  const spent = round(6 * cheap.paid + 3 * dear.paid);
  const held = round(2 * dear.paid);
  expect(await look(BUYER)).toEqual([round(free - spent - held), round(reserved + held), 9, 9]);
  const income = round(4 * (cheap.got + interest) + 3 * (dear.got + interest));
  expect(await look(SELLER)).toEqual([
    round(earned + income),
    sellersReserve,
    owned - 7,
    owned - 7,
  ]);

  const { requests } = await ask(BUYER, 'requests/my');
  expect(requests[0]).toMatchObject({ type: 'buy', loan_id: LOAN, contract_price: 1 });
  await ask(BUYER, `requests/${requests[0].id}/cancel`, {});
  expect(await look(BUYER)).toEqual([round(free - spent), reserved, 9, 9]);
});

it('the order book, the last price and the list of offers agree after a trade', async () => {
  await emptyBook();
  await sell(5, '0.970');
  await buy(2, 0.98);
  const { data: levels } = await ask(SELLER, `loans/${LOAN}/dom/records`);
  expect(levels).toMatchObject([{ price: 0.97, count: 3, personal_count: 3 }]);
  expect((await ask(SELLER, `loans/${LOAN}/dom/summary`)).data.last_price).toBe(0.97);
  expect((await ask(SELLER, `loans/${LOAN}/prices/chart?size=7`)).data.at(-1).price).toBe(0.97);
  const { data: offers } = await ask(SELLER, 'loans?limit=200');
  const offer = offers.find(({ loan_id }: { loan_id: number }) => loan_id === LOAN);
  expect(offer.min_price).toBe(0.97);
});

it('a trade changes the profit of both investors by as much as what they own', async () => {
  const figures = () =>
    [SELLER, BUYER].map((id) => {
      const account = sandbox.world.accounts.find(({ info }) => info.id === id)!;
      const { balance, summary } = accountDetails(account);
      return { total: balance.total, profit: summary.profit };
    });
  await emptyBook();
  const before = figures();
  await sell(3, '1.020');
  await buy(3, 1.03);
  figures().forEach(({ total, profit }, index) => {
    const gain = total - before[index]!.total;
    expect(Math.abs(gain)).toBeGreaterThan(1);
    expect(profit - before[index]!.profit).toBeCloseTo(gain, 1);
  });
});

it('nobody sells to themselves, more than they have, or buys without money', async () => {
  await emptyBook();
  await sell(1, '0.900');
  const own = await ask(SELLER, `loans/${LOAN}/buy`, { count: 1, max_price: 1 });
  expect(own.data).toMatchObject({ available_count: 0, left_count: 1 });
  expect(await sell(500, '1.000')).toMatchObject({ status: 'error' });
  expect(await buy(5000, 1)).toMatchObject({ error: 'Недостаточно средств на балансе' });
});

it('a loan may have had no trade in the last week, or none at all', async () => {
  const countPrices = async (id: number, query: string) =>
    (await ask(SELLER, `loans/${id}/prices/chart${query}`)).data.length;
  expect(await countPrices(QUIET_LOAN, '?size=7')).toBe(0);
  expect(await countPrices(QUIET_LOAN, '?size=31')).toBeGreaterThan(5);
  expect(await countPrices(UNTRADED_LOAN, '')).toBe(0);
});
