import { MONTH, addDays, daysSince, makeLoan, round, type Loan } from './loans';

const NOMINAL = 500;
const TAX_RATE = 0.13;

/** What is lost of a debt in default. */
const LOSS_SHARE = 0.45;

/** How many of the payments due the borrower owes. */
const MISSED_PAYMENTS: Record<string, number> = { delayed: 1, overdue: 2, default: 4 };

/** An investor's part in a loan. Money in roubles, rates and shares as fractions. */
export type Contract = ReturnType<typeof makeContract>;

/** A part in each of `count` loans of the last `days`, from the loan `firstLoan` on; ids count up from `firstId`. */
export function makeContracts(
  count: number,
  firstId: number,
  firstLoan: number,
  days?: number,
): Contract[] {
  return Array.from({ length: count }, (_, index) =>
    makeContract(firstId + index, 2 + ((index * 7) % 58), makeLoan(firstLoan + index, days)),
  );
}

function makeContract(id: number, parts: number, loan: Loan) {
  const missed_payments = MISSED_PAYMENTS[loan.status] ?? 0;
  const terms = { ...loan, id, amount: parts * NOMINAL, missed_payments };
  const schedule = makeSchedule(terms);
  const paid = schedule.filter(({ status }) => status.startsWith('paid'));
  const sum = (payments: typeof schedule, field: 'interest' | 'fine' | 'tax') =>
    round(payments.reduce((total, payment) => total + payment[field], 0));

  const progress = paid.length / schedule.length;
  const debt = round(terms.amount * (1 - progress));
  const income = sum(paid, 'interest') + sum(paid, 'fine') - sum(paid, 'tax');
  return {
    ...terms,
    purchased_amount: round(terms.amount * (0.97 + (parts % 6) / 100)),
    contracts_count: parts,
    progress: round(progress),
    principal_debt: debt,
    profit: round(loan.status === 'default' ? income - debt * LOSS_SHARE : income),
    revenue: sum(schedule, 'interest'),
    tax: sum(schedule, 'tax'),
    nkd: round((debt * loan.interest_rate * (daysSince(loan.date) % MONTH)) / 365),
    paid_interest: sum(paid, 'interest'),
    paid_fine: sum(paid, 'fine'),
    next_payment_date: schedule.find(({ status }) => status === 'next')?.date,
    active_purchase_contracts_count: 0,
    active_sell_contracts_count: loan.status === 'active' && id % 9 === 0 ? 1 : 0,
  };
}

/** The loan is paid back in equal monthly parts, with interest on what is left. */
function makeSchedule(terms: Loan & { id: number; amount: number; missed_payments: number }) {
  const count = terms.term / MONTH;
  const part = terms.amount / count;
  const due = Math.min(count, Math.floor(daysSince(terms.date) / MONTH));
  const paid = due - terms.missed_payments;

  const statusOf = (index: number) => {
    if (index >= due) {
      return 'next';
    }
    if (index >= paid) {
      return terms.status === 'default' ? 'default' : 'overdue';
    }
    return (terms.id + index) % 13 === 0 ? 'paid_overdue' : 'paid';
  };

  return Array.from({ length: count }, (_, index) => {
    const date = addDays(terms.date, (index + 1) * MONTH);
    const status = statusOf(index);
    const missed = status === 'overdue' || status === 'default';
    const overdue_days = missed ? daysSince(date) : status === 'paid_overdue' ? 3 : 0;
    const interest = round(((terms.amount - part * index) * terms.interest_rate * MONTH) / 365);
    return {
      id: terms.id * 100 + index,
      date,
      principal: round(part),
      interest,
      fine: round(part * 0.001 * overdue_days),
      tax: round(interest * TAX_RATE),
      principal_debt: round(terms.amount - part * (index + 1)),
      overdue_days,
      status,
    };
  });
}

/** What the list leaves out: payments, documents, debt collection and risk. */
export function contractDetails(contract: Contract) {
  const schedule = makeSchedule(contract);
  const missed = schedule.filter(({ status }) => status === 'overdue' || status === 'default');
  const owed = missed.length / schedule.length;
  const [pd, lgd] = [round(contract.interest_rate / 4, 4), LOSS_SHARE];
  return {
    schedule,
    events: missed.map(({ id, date }, index) =>
      index < 2
        ? { id, type: 10, date, message: 'Заёмщику направлена претензия.', files: [] }
        : { id, type: 20, date, message: 'В суд подано исковое заявление.', files: [] },
    ),
    files: [
      {
        id: contract.id,
        name: 'Договор займа',
        url: `/doc-view/loans/${contract.loan_id}/agreement`,
      },
    ],
    rating: { rating: contract.rating, pd, ead: 1, lgd, el: round(pd * lgd, 4) },
    progress_ext: [contract.progress, round(owed), round(1 - contract.progress - owed)],
  };
}

/** The platform no longer sees to the debt, and expects nothing of it. */
export function giveUp(contract: Contract) {
  contract.status = 'default';
  contract.next_payment_date = undefined;
  contract.profit = round(contract.profit - contract.principal_debt);
}
