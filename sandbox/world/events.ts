import { makeHistory } from './eventHistory';
import { makeEvent, type AccountEvent, type NewEvent } from './eventTypes';
import { round } from './loans';
import type { Account } from './world';

export { EVENT, type AccountEvent } from './eventTypes';

const MOSCOW = 3 * 3_600_000;

const known = new WeakMap<Account, AccountEvent[]>();

/** Everything that happened to the account, the latest first. */
export function eventsOf(account: Account): readonly AccountEvent[] {
  return listOf(account);
}

function listOf(account: Account): AccountEvent[] {
  const events = known.get(account) ?? makePast(account);
  known.set(account, events);
  return events;
}

function makePast(account: Account): AccountEvent[] {
  const history = makeHistory(account);
  const firstId = account.info.id * 10_000;
  return history.map((event, index) => makeEvent(firstId + history.length - index, event));
}

/**
 * Adds an event to the account as of now, such as `happen(account, { event_type: EVENT.refill, income: 5000 })`, and
 * changes the account's free money by its sum.
 */
export function happen(account: Account, event: Omit<NewEvent, 'date'>): AccountEvent {
  const events = listOf(account);
  const now = new Date(Date.now() + MOSCOW).toISOString().slice(0, 19);
  const id = (events[0]?.id ?? account.info.id * 10_000) + 1;
  const happened = makeEvent(id, { ...event, date: `${now}+03:00` });
  events.unshift(happened);
  const { income = 0, expense = 0 } = event;
  account.money.free = round(account.money.free + income - expense);
  return happened;
}
