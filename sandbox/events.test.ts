import { accountDetails } from './accountDetails';
import { eventsOf } from './events';
import { createWorld } from './world';

it.each([0, 1, 2])('the money of account %i is where its events have brought it', (index) => {
  const account = createWorld().accounts[index];
  if (!account) {
    throw new Error('No such account');
  }
  const { balance } = accountDetails(account);
  const moved = eventsOf(account).reduce(
    (sum, { income = 0, expense = 0 }) => sum + income - expense,
    0,
  );
  expect(moved).toBeCloseTo(balance.free + balance.reserved, 2);
  expect(balance.total).toBeCloseTo(balance.free + balance.reserved + balance.invested, 2);
});
