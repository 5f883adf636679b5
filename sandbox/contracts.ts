import { MONTH, addDays, daysBetween, makeLoan, round, today } from './loans';
import type { Loan } from './loans';

/** An investor's part in a loan. Money in roubles, rates and shares as fractions. */
export type Contract = Loan & {
  id: number;
  amount: number;
  purchased_amount: number;
  contracts_count: number;
  progress: number;
  principal_debt: number;
  profit: number;
  revenue: number;
  tax: number;
  nkd: number;
  paid_interest: number;
  paid_fine: number;
  next_payment_date?: string;
  active_purchase_contracts_count: number;
  active_sell_contracts_count: number;
};

export type Payment = {
  id: number;
  date: string;
  principal: number;
  interest: number;
  fine: number;
  tax: number;
  principal_debt: number;
  overdue_days: number;
  status: 'next' | 'paid' | 'paid_overdue' | 'overdue' | 'default';
};

const NOMINAL = 500;
const TAX_RATE = 0.13;

/** How many of the payments due the borrower owes. */
const MISSED_PAYMENTS: Record<string, number> = { delayed: 1, overdue: 2, default: 4 };

/** One contract in each of `count` loans, from the loan `firstLoan` on; ids count up from `firstId`. */
export function makeContracts(count: number, firstId: number, firstLoan: number): Contract[] {
  return Array.from({ length: count }, (_, index) =>
    makeContract(firstId + index, makeLoan(firstLoan + index), 2 + ((index * 7) % 58)),
  );
}

function makeContract(id: number, loan: Loan, parts: number): Contract {
  const amount = parts * NOMINAL;
  const schedule = makeSchedule({ ...loan, id, amount });
  const paid = schedule.filter(({ status }) => status.startsWith('paid'));
  const givenAway = loan.status === 'sold' || loan.status === 'transferred';
  const debt = givenAway ? 0 : round(amount * (1 - paid.length / schedule.length));
  const income = sum(paid, 'interest') + sum(paid, 'fine') - sum(paid, 'tax');
  return {
    ...loan,
    id,
    amount,
    purchased_amount: round(amount * (0.97 + (parts % 6) / 100)),
    contracts_count: parts,
    progress: round(paid.length / schedule.length),
    principal_debt: debt,
    profit: round(loan.status === 'default' ? income - debt : income),
    revenue: sum(schedule, 'interest'),
    tax: sum(schedule, 'tax'),
    nkd: round((debt * loan.interest_rate * (id % MONTH)) / 365),
    paid_interest: sum(paid, 'interest'),
    paid_fine: sum(paid, 'fine'),
    next_payment_date: givenAway
      ? undefined
      : schedule.find(({ status }) => status === 'next')?.date,
    active_purchase_contracts_count: 0,
    active_sell_contracts_count: loan.status === 'active' && id % 9 === 0 ? 1 : 0,
  };
}

function sum(payments: Payment[], field: 'interest' | 'fine' | 'tax'): number {
  return round(payments.reduce((total, payment) => total + payment[field], 0));
}

type Terms = Pick<Contract, 'id' | 'amount' | 'date' | 'term' | 'interest_rate' | 'status'>;

/** The loan is paid back in equal monthly parts, with interest on what is left. */
function makeSchedule({ id, amount, date, term, interest_rate, status }: Terms): Payment[] {
  const count = term / MONTH;
  const part = amount / count;
  const dates = Array.from({ length: count }, (_, index) => addDays(date, (index + 1) * MONTH));
  const dueCount = dates.filter((day) => day <= today()).length;
  const paidCount = dueCount - (MISSED_PAYMENTS[status] ?? 0);

  return dates.map((day, index) => {
    const interest = round(((amount - part * index) * interest_rate * MONTH) / 365);
    const missed = index >= paidCount && index < dueCount;
    const late = index < paidCount && (id + index) % 13 === 0;
    return {
      id: id * 100 + index,
      date: day,
      principal: round(part),
      interest,
      fine: late ? round(interest * 0.05) : 0,
      tax: round(interest * TAX_RATE),
      principal_debt: round(amount - part * (index + 1)),
      overdue_days: missed ? daysBetween(day, today()) : late ? 3 : 0,
      status: missed
        ? status === 'default'
          ? 'default'
          : 'overdue'
        : index >= dueCount
          ? 'next'
          : late
            ? 'paid_overdue'
            : 'paid',
    };
  });
}

/** What the list leaves out: payments, documents, collection and risk. */
export function contractDetails(contract: Contract) {
  const { id, loan_id, rating, progress, status, interest_rate } = contract;
  const schedule = makeSchedule(contract);
  const missed = schedule.filter((payment) => /^(overdue|default)$/.test(payment.status));
  const owed = round(missed.length / schedule.length);
  const [probability, loss] = [round(interest_rate / 4, 4), 0.45];
  return {
    events: missed.map((payment, index) => ({
      id: payment.id,
      type: status === 'default' && index > 1 ? 20 : 10,
      date: payment.date,
      message:
        status === 'default' && index > 1
          ? 'Подано исковое заявление о взыскании задолженности.'
          : 'Заёмщику направлена претензия.',
      files: [],
    })),
    schedule,
    files: [{ id, name: 'Договор займа', url: `/doc-view/loans/${loan_id}/agreement` }],
    rating: { rating, pd: probability, ead: 1, lgd: loss, el: round(probability * loss, 4) },
    progress_ext: [progress, owed, round(1 - progress - owed)],
  };
}
