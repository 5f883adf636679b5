import { useClock } from '../test/clock';

import { accountDetails } from './accountDetails';
import { EVENT, eventsOf } from './events';
import { createWorld } from './world';

useClock();

it.each([0, 1, 2])('the money of account %i is where its events have brought it', (index) => {
  jest.setSystemTime(new Date('2026-05-20T03:00:00+03:00'));
  const account = createWorld().accounts[index];
  if (!account) {
    throw new Error('No such account');
  }
  const { balance, summary } = accountDetails(account);
  const events = eventsOf(account);
  const moved = events.reduce((sum, { income = 0, expense = 0 }) => sum + income - expense, 0);
  expect(moved).toBeCloseTo(balance.free + balance.reserved, 2);

  const paidIn = events
    .filter(({ event_type }) => event_type === EVENT.refill)
    .reduce((sum, { income = 0 }) => sum + income, 0);
  expect(paidIn + summary.profit - summary.loss).toBeCloseTo(balance.total, 0);
  expect(events.filter(({ date }) => Date.parse(date) > Date.now())).toEqual([]);
});
