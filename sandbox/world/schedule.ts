import { MONTH, addDays, daysSince, round, type Loan } from './loans';

/** The income tax that is withheld from private persons. Companies pay theirs by themselves. */
export const TAX_RATE = 0.13;

/** How many of the payments due so far the borrower has missed, by the status of the loan. */
const MISSED_PAYMENTS: Record<string, number> = {
  delayed: 1,
  overdue: 2,
  default: 4,
  transferred: 4,
};

/** How many days late some payments came. */
const DELAY = 3;

export type Payment = ReturnType<typeof makeSchedule>[number];

/** True for every payment that was made, also for a late one. */
export const isPaid = ({ status }: Payment) => status.startsWith('paid');

/** What one investor gets from a loan depends on the tax that is withheld from them; `TAX_RATE` if left out. */
export type LoanFor = Loan & { taxRate?: number };

/** The loan is paid back in equal monthly parts, with interest on what is left. */
export function makeSchedule(terms: LoanFor & { id: number; amount: number }) {
  const { taxRate = TAX_RATE } = terms;
  const count = terms.term / MONTH;
  const due = Math.min(count, Math.floor(daysSince(terms.date) / MONTH));
  const paid = due - (MISSED_PAYMENTS[terms.status] ?? 0);
  const isLost = terms.status === 'default' || terms.status === 'transferred';

  const statusOf = (index: number, date: string) => {
    if (index >= due) {
      return 'next';
    }
    if (index >= paid) {
      return isLost ? 'default' : 'overdue';
    }
    const isLate = (terms.id + index) % 13 === 0 && daysSince(date) >= DELAY;
    return isLate ? 'paid_overdue' : 'paid';
  };
  const debtAfter = (payments: number) => round(terms.amount * (1 - payments / count));

  return Array.from({ length: count }, (_, index) => {
    const date = addDays(terms.date, (index + 1) * MONTH);
    const status = statusOf(index, date);
    const missed = status === 'overdue' || status === 'default';
    const overdue_days = missed ? daysSince(date) : status === 'paid_overdue' ? DELAY : 0;
    const interest = round((debtAfter(index) * terms.interest_rate * MONTH) / 365);
    const principal = round(debtAfter(index) - debtAfter(index + 1));
    return {
      id: terms.id * 100 + index,
      date,
      principal,
      interest,
      fine: round(principal * 0.001 * overdue_days),
      tax: round(interest * taxRate),
      principal_debt: debtAfter(index + 1),
      overdue_days,
      status,
    };
  });
}
