import { useClock } from '../../test/clock';

import { accountDetails } from './accountDetails';
import { giveUp } from './contracts';
import { makeDefault } from './eventHistory';
import { EVENT, eventsOf, happen } from './events';
import { createWorld, type Account } from './world';

useClock();
beforeEach(() => {
  jest.setSystemTime(new Date('2026-05-20T03:00:00+03:00'));
});

/** Where the account's balance and its events tell different stories. */
function findGaps(account: Account) {
  const { balance, summary } = accountDetails(account);
  const events = eventsOf(account);
  const moved = events.reduce((sum, { income = 0, expense = 0 }) => sum + income - expense, 0);
  const paidIn = events
    .filter(({ event_type }) => event_type === EVENT.refill)
    .reduce((sum, { income = 0 }) => sum + income, 0);
  return {
    free: Math.abs(moved - balance.free - balance.reserved) > 0.005,
    total: Math.abs(paidIn + summary.profit - summary.loss - balance.total) > 0.5,
    future: events.some(({ date }) => Date.parse(date) > Date.now()),
  };
}

const NO_GAPS = { free: false, total: false, future: false };

it.each([0, 1, 2, 3])('the money of account %i is where its events have brought it', (index) => {
  const account = createWorld().accounts[index]!;
  expect(findGaps(account)).toEqual(NO_GAPS);
  happen(account, { event_type: EVENT.refill, income: 1_000_000.5 });
  expect(findGaps(account)).toEqual(NO_GAPS);
});

it('what an investor gives up is lost, and nothing else', () => {
  const [account] = createWorld().accounts;
  const { length } = eventsOf(account);
  const contract = account.contracts.find(({ status }) => status === 'restructured')!;
  giveUp(contract);
  happen(account, makeDefault(contract));
  expect(findGaps(account)).toEqual(NO_GAPS);
  expect(eventsOf(account)).toHaveLength(length + 1);
});
