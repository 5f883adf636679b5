import { accountDetails } from './accountDetails';
import { contractDetails, isGone } from './contracts';
import { CURRENCY_RATES } from './currencies';
import { EVENT, eventsOf, type AccountEvent } from './events';
import { addDays, round } from './loans';
import { isPaid } from './schedule';
import type { Account } from './world';

const DAY = 86_400_000;
const MOSCOW = 3 * 3_600_000;

/** Numbers the days, so that they can be counted. */
export const dayOf = (date: string) => Date.parse(date.slice(0, 10)) / DAY;
export const dateOf = (day: number) => new Date(day * DAY).toISOString().slice(0, 10);

/** Today in Moscow, where the dates of events come from. */
export const currentDay = () => Math.floor((Date.now() + MOSCOW) / DAY);

/** What happened on one day. All sums are in roubles. */
type Day = {
  /** By how much the free money has changed, and the money that is lent. */
  free: number;
  lent: number;
  /** The part of `lent` that waits in loans which are still collecting. None of it can be overdue. */
  waiting: number;
  /** What borrowers have paid: interest after tax, and principal. */
  revenue: number;
  principal: number;
  bonus: number;
  loss: number;
  /** By how much the sum of payments has changed that are overdue by more than a day. */
  overdue: number;
};

const QUIET: Day = {
  free: 0,
  lent: 0,
  waiting: 0,
  revenue: 0,
  principal: 0,
  bonus: 0,
  loss: 0,
  overdue: 0,
};

function changesBy({ event_type, income = 0, expense = 0, revenue = 0, loss = 0 }: AccountEvent) {
  const free = income - expense;
  switch (event_type) {
    case EVENT.payment:
      return { free, revenue, principal: income - revenue, lent: revenue - income };
    case EVENT.bonus:
      return { free, bonus: income };
    case EVENT.issue:
    case EVENT.purchase:
    case EVENT.sale:
    case EVENT.default:
      return { free, loss, lent: -free - loss };
    default:
      return { free };
  }
}

/** Everything that has happened to an account's money, day by day from its first event until today. */
function listDays(account: Account): { first: number; days: Day[] } {
  const events = eventsOf(account);
  const first = dayOf(events.at(-1)?.date ?? dateOf(currentDay() + 1));
  const days = Array.from({ length: currentDay() - first + 1 }, () => ({ ...QUIET }));
  const add = (date: string, changes: Partial<Day>) => {
    const day = days[dayOf(date) - first];
    for (const [name, change] of Object.entries(changes) as [keyof Day, number][]) {
      if (day) {
        day[name] += change;
      }
    }
  };

  events.forEach((event) => add(event.date, changesBy(event)));
  for (const contract of account.contracts) {
    if (contract.status === 'waiting') {
      const { date, amount } = contract;
      add(date, { free: -amount, lent: amount, waiting: amount });
    }
    for (const payment of contractDetails(contract).schedule) {
      const { date, principal, overdue_days } = payment;
      const isRepaid = isPaid(payment);
      // What a borrower still owes is overdue until today, unless the contract has got another owner.
      if (overdue_days > 1 && (isRepaid || !isGone(contract))) {
        add(addDays(date, 2), { overdue: principal });
        if (isRepaid) {
          add(addDays(date, overdue_days), { overdue: -principal });
        }
      }
    }
  }
  return { first, days };
}

/** Returns running totals of the days' values. */
function runningTotals(days: readonly Day[], read: (day: Day) => number): number[] {
  let total = 0;
  return days.map((day) => (total += read(day)));
}

/** The history of an account, with one record for each day. The last one agrees with what the home screen shows. */
export function ledgerOf(account: Account) {
  const { first, days } = listDays(account);
  const { balance, summary } = accountDetails(account);
  const free = runningTotals(days, (day) => day.free);
  const lent = runningTotals(days, (day) => day.lent);
  const issued = runningTotals(days, (day) => day.lent - day.waiting);
  const overdue = runningTotals(days, (day) => day.overdue);
  const gain = runningTotals(days, ({ revenue, loss }) => revenue - loss);

  // Interest that isn't paid yet belongs to the investor, too. It grows with the money that is lent.
  const withInterest = (balance.total - balance.free) / (lent.at(-1) || 1);
  const steady = balance.nkd + summary.details.bonus;
  const grown = (index: number) => (gain[index] ?? 0) + (steady * index) / days.length;
  const allGrown = grown(days.length - 1) || 1;

  return days.map(({ revenue, principal, bonus, loss }, index) => {
    const isLast = index === days.length - 1;
    const part = isLast ? 1 : grown(index) / allGrown;
    return {
      date: dateOf(first + index),
      revenue: round(revenue),
      principal: round(principal),
      bonus: round(bonus),
      loss: round(loss),
      free: isLast ? balance.free : Math.max(0, round(free[index] ?? 0)),
      invested: isLast
        ? round(balance.total - balance.free)
        : Math.max(0, round((lent[index] ?? 0) * withInterest)),
      npl_1: Math.max(0, round((overdue[index] ?? 0) / Math.max(issued[index] ?? 0, 1), 4)),
      /** The yield since the first day. */
      yield: {
        rub: part * summary.yield_rate,
        eur: part * summary.eur.yield_rate,
        usd: part * summary.usd.yield_rate,
      },
    };
  });
}

export type Currency = keyof typeof CURRENCY_RATES;

/** The payments of an account's contracts that are due within the next days, day by day. */
export function expectedPayments(account: Account, days: number) {
  const until = dateOf(currentDay() + days);
  const perDay = new Map<string, { date: string; revenue: number; principal: number }>();
  const due = account.contracts
    .filter(({ next_payment_date }) => next_payment_date && next_payment_date <= until)
    .flatMap((contract) => contractDetails(contract).schedule)
    .filter(({ status, date }) => status === 'next' && date <= until);
  for (const { date, interest, principal } of due) {
    const day = perDay.get(date) ?? { date, revenue: 0, principal: 0 };
    perDay.set(date, {
      date,
      revenue: round(day.revenue + interest),
      principal: round(day.principal + principal),
    });
  }
  return [...perDay.values()].sort((one, other) => (one.date < other.date ? -1 : 1));
}
