import { makeCollection } from './collection';
import { MONTH, daysSince, makeLoan, round, today } from './loans';
import { isPaid, makeSchedule, type LoanFor, type Payment } from './schedule';

/** What one contract is worth when its loan begins. */
export const NOMINAL = 500;

/** The share of a debt in default that never comes back. */
const LOSS_SHARE = 0.45;

/** The status of a contract after its owner has sold it: if active, to an investor, and else to a debt collector. */
const SALES: Record<string, string> = { active: 'sold', default: 'transferred' };

/** The status of the loan itself, which a sale of the contract doesn't change. */
export const statusOfLoan = ({ status }: { status: string }) =>
  Object.keys(SALES).find((key) => SALES[key] === status) ?? status;

/** The payments of each contract. They are kept because an investor's income is summed up from thousands of them. */
const schedules = new WeakMap<object, Payment[]>();

/** An investor's part in a loan. Money in roubles, rates and shares as fractions. */
export type Contract = ReturnType<typeof makeContract>;

type Habits = {
  /** For how many days the investor has been buying. */
  days?: number;
  /** The longest term of their loans, in months. */
  months?: number;
  /** The most parts of one loan that the investor buys. */
  parts?: number;
  isTrader?: boolean;
  taxRate?: number;
};

/** A part in each of `count` loans, from the loan `firstLoan` on; ids count up from `firstId`. */
export function makeContracts(
  count: number,
  firstId: number,
  firstLoan: number,
  { days, months, parts = 59, isTrader = false, taxRate }: Habits = {},
): Contract[] {
  return Array.from({ length: count }, (_, index) => {
    const loan = makeLoan(firstLoan + index, days, months);
    const isForSale = isTrader && index % 16 === 0 && daysSince(loan.date) >= MONTH;
    const status = (isForSale && SALES[loan.status]) || loan.status;
    const terms = { ...loan, status, taxRate };
    return makeContract(firstId + index, 2 + ((index * 7) % (parts - 1)), terms);
  });
}

function makeContract(id: number, parts: number, { taxRate, ...loan }: LoanFor) {
  const terms = { ...loan, id, amount: parts * NOMINAL };
  const schedule = makeSchedule({ ...terms, taxRate });
  const paid = schedule.filter(isPaid);
  const sum = (payments: Payment[], field: 'interest' | 'fine' | 'tax') =>
    round(payments.reduce((total, payment) => total + payment[field], 0));

  const debt = paid.at(-1)?.principal_debt ?? terms.amount;
  const income = sum(paid, 'interest') + sum(paid, 'fine') - sum(paid, 'tax');
  const isLost = loan.status === 'default' || loan.status === 'transferred';
  const principal_debt = isGone(loan) ? 0 : debt;
  const contract = {
    ...terms,
    // Who lends the money pays the nominal price. Others come about by trade.
    purchased_amount: terms.amount,
    contracts_count: parts,
    progress: round(paid.length / schedule.length),
    principal_debt,
    profit: round(isLost ? income - debt * LOSS_SHARE : income),
    revenue: sum(schedule, 'interest'),
    tax: sum(schedule, 'tax'),
    nkd: round((principal_debt * loan.interest_rate * (daysSince(loan.date) % MONTH)) / 365),
    paid_interest: sum(paid, 'interest'),
    paid_fine: sum(paid, 'fine'),
    next_payment_date: isGone(loan)
      ? undefined
      : schedule.find(({ status }) => status === 'next')?.date,
    active_purchase_contracts_count: 0,
    active_sell_contracts_count: loan.status === 'active' && id % 9 === 0 ? 1 : 0,
  };
  schedules.set(contract, schedule);
  return contract;
}

/** An investor's money in a loan that is still collecting: a contract that waits for the loan to be issued. */
export const makeReserve = (id: number, amount: number, loan: LoanFor): Contract =>
  makeContract(id, amount / NOMINAL, { ...loan, date: today(), status: 'waiting' });

/** A whole loan, as if one investor had given all of it. */
export const makeWhole = (amount: number, loan: LoanFor): Contract =>
  makeContract(loan.loan_id, amount / NOMINAL, loan);

/** True once the investor has sold the contract, and somebody else owns it. */
export const isGone = ({ status }: { status: string }) =>
  status === 'sold' || status === 'transferred';

/** What the list of contracts leaves out: payments, documents, debt collection and risk. */
export function contractDetails(contract: Contract) {
  const { id, loan_id, progress, rating } = contract;
  const schedule = schedules.get(contract) ?? [];
  const missed = schedule.filter(({ status }) => status === 'overdue' || status === 'default');
  const owed = (missed.length * MONTH) / contract.term;
  const [pd, lgd] = [round(contract.interest_rate / 4, 4), LOSS_SHARE];
  const names = ['Договор займа', 'Договор поручительства', 'Договор поручительства № 2'];
  return {
    // The payments after a sale go to the new owner, so the old one is not shown them.
    schedule: isGone(contract) ? schedule.filter(({ status }) => status !== 'next') : schedule,
    events: makeCollection(contract, missed[0]?.date),
    files: names.slice(0, 1 + (loan_id % 3)).map((name, index) => ({
      id: id * 10 + index,
      name,
      url: `/doc-view/loans/${loan_id}/${index === 0 ? 'agreement' : `guarantee-${index}`}`,
    })),
    rating: { rating, pd, ead: 1, lgd, el: round(pd * lgd, 4) },
    progress_ext: [progress, round(owed), round(1 - progress - owed)],
  };
}

/**
 * Changes how many parts of the loan a contract stands for. What the borrower has paid so far stays, because it went to
 * the owners of that time.
 */
export function resizeContract(contract: Contract, parts: number, taxRate: number) {
  const past = (schedules.get(contract) ?? []).filter(isPaid);
  const made = makeContract(contract.id, parts, { ...contract, taxRate });
  const { amount, contracts_count, principal_debt, nkd } = made;
  Object.assign(contract, { amount, contracts_count, principal_debt, nkd });
  const next = (schedules.get(made) ?? []).filter((payment) => !isPaid(payment));
  schedules.set(contract, [...past, ...next]);
}

/** Makes the contract of an investor who buys parts of a loan that others have had so far. */
export function makeBought(id: number, parts: number, loan: LoanFor, price: number): Contract {
  const contract = makeContract(id, parts, loan);
  const next = (schedules.get(contract) ?? []).filter((payment) => !isPaid(payment));
  schedules.set(contract, next);
  const nothingYet = { profit: 0, paid_interest: 0, paid_fine: 0, active_sell_contracts_count: 0 };
  return Object.assign(contract, nothingYet, { purchased_amount: price });
}

/** Ends a contract whose last part its investor has sold. */
export const endBySale = (contract: Contract) =>
  Object.assign(contract, {
    status: 'sold',
    principal_debt: 0,
    nkd: 0,
    next_payment_date: undefined,
  });

/** Turns a contract into a default, which happens when its investor refuses a restructuring. */
export function giveUp(contract: Contract) {
  contract.status = 'default';
  contract.next_payment_date = undefined;
  contract.profit = round(contract.profit - contract.principal_debt * LOSS_SHARE);
}
