/*
 * Checks that an account's balance and its events tell the same story, at a fixed moment. The
 * comparison runs on freshly made accounts and again after happen has added an event and changed
 * the free money.
 */
import { useClock } from '../../test/clock';

import { accountDetails } from './accountDetails';
import { giveUp } from './contracts';
import { makeDefault } from './eventHistory';
import { EVENT, eventsOf, happen } from './events';
import { createWorld, type Account } from './world';

useClock();
beforeEach(() => {
  // At three in the morning most times of today are still to come, so inDates also tests that the
  // history puts no event in the future.
  jest.setSystemTime(new Date('2026-05-20T03:00:00+03:00'));
});

/** Compares an account's balance with its events, and says where they contradict each other. */
function findContradictions(account: Account) {
  const { balance, summary } = accountDetails(account);
  const events = eventsOf(account);
  // Waiting contracts have no issue event, so their money still counts as unspent here and must
  // equal free and reserved money together.
  const moneyMoved = events.reduce((sum, { income = 0, expense = 0 }) => sum + income - expense, 0);
  const paidIn = events
    .filter(({ event_type }) => event_type === EVENT.refill)
    .reduce((sum, { income = 0 }) => sum + income, 0);
  const lent = events
    .filter(({ event_type }) => event_type === EVENT.issue)
    .reduce((sum, { expense = 0 }) => sum + expense, 0);
  const paidForLoans = account.contracts
    .filter(({ status }) => status !== 'waiting')
    .reduce((sum, { purchased_amount }) => sum + purchased_amount, 0);
  return {
    inPrices: Math.abs(lent - paidForLoans) > 0.005,
    inFreeMoney: Math.abs(moneyMoved - balance.free - balance.reserved) > 0.005,
    inTotal: Math.abs(paidIn + summary.profit - summary.loss - balance.total) > 0.5,
    inDates: events.some(({ date }) => Date.parse(date) > Date.now()),
  };
}

const NONE = { inPrices: false, inFreeMoney: false, inTotal: false, inDates: false };

it.each([0, 1, 2, 3])('the balance of account %i is what its events add up to', (index) => {
  // Each case needs its own world, because happen changes the account.
  const account = createWorld().accounts[index]!;
  expect(findContradictions(account)).toEqual(NONE);
  happen(account, { event_type: EVENT.refill, income: 1_000_000.5 });
  expect(findContradictions(account)).toEqual(NONE);
});

it('a contract that is given up adds one event, and its loss to the balance', () => {
  const [account] = createWorld().accounts;
  // Read before giveUp for two reasons: this call builds and keeps the history while the contract
  // is still restructured, and happen later lengthens that same array.
  const { length } = eventsOf(account);
  const contract = account.contracts.find(({ status }) => status === 'restructured')!;
  giveUp(contract);
  happen(account, makeDefault(contract));
  expect(findContradictions(account)).toEqual(NONE);
  expect(eventsOf(account)).toHaveLength(length + 1);
});
