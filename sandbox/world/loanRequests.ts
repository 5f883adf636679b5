import { makeReserve, statusOfLoan, type Contract } from './contracts';
import { taxRateOf } from './identification';
import { findOnOffer, loanOfOthers, makeLoan, round, type Loan } from './loans';
import type { Account, World } from './world';

const HOUR = 3_600_000;

/** A company's wish for a loan. It collects money until its loan is issued. */
export type LoanRequest = {
  loan: Loan;
  amount: number;
  /** What all investors have reserved so far, in roubles. */
  collected: number;
  /** The time until which the money has to be collected. */
  deadline: string;
  isIssued: boolean;
  /** Why reserves in this request can't be cancelled. */
  lockedBecause?: string;
};

const MILLION = 1_000_000;

/** The number of the first loan that is still collecting money. All that investors have in such loans are reserves. */
const COLLECTING = 200;

const ABOUT_TO_BE_ISSUED = 'Резерв нельзя отменить: заем будет выдан сегодня';

type Progress = Pick<LoanRequest, 'amount' | 'collected' | 'lockedBecause'> & { hours: number };

const PROGRESS: readonly Progress[] = [
  { amount: 3 * MILLION, collected: 1_260_000, hours: 74 },
  { amount: 1.5 * MILLION, collected: 1_410_000, hours: 5, lockedBecause: ABOUT_TO_BE_ISSUED },
  { amount: 2 * MILLION, collected: 1_995_000, hours: 29 },
  { amount: MILLION, collected: MILLION, hours: 50 },
  { amount: 12 * MILLION, collected: 0, hours: 167 },
  { amount: 800_000, collected: 316_400, hours: 96 },
  { amount: 5 * MILLION, collected: 3_725_000, hours: 121 },
  { amount: 2.4 * MILLION, collected: 96_000, hours: 145 },
];

/** The numbers of some loans of the first investor. */
const ISSUED = [1, 2, 5, 8];

/** The request of a loan that was issued when the loan began. */
function requestOf(loan: Loan): LoanRequest {
  const amount = MILLION * (1 + (loan.loan_id % 9));
  return { loan, amount, collected: amount, deadline: loan.date, isIssued: true };
}

export const makeIssued = (number: number) => requestOf(makeLoan(number));

/** Makes the loan requests of a new world. What investors have reserved in them is already counted. */
export const makeLoanRequests = (): LoanRequest[] => [
  ...PROGRESS.map(({ amount, collected, hours, lockedBecause }, index) => ({
    loan: makeLoan(COLLECTING + index),
    amount,
    collected,
    deadline: new Date(Date.now() + hours * HOUR).toISOString(),
    isIssued: false,
    lockedBecause,
  })),
  ...ISSUED.map(makeIssued),
];

/** The money that an investor has in one of the loan requests above, counted from 0. */
export const reserveIn = (
  index: number,
  { id, amount, taxRate }: { id: number; amount: number; taxRate?: number },
) => makeReserve(id, amount, { ...makeLoan(COLLECTING + index), taxRate });

/** Returns the investor's part in the loan of a request, if they have one. */
export const contractIn = ({ contracts }: Account, { loan }: LoanRequest) =>
  contracts.find(({ loan_id }) => loan_id === loan.loan_id);

/**
 * All loan requests of a company that an investor can know of: the listed ones, those of the loans in their portfolio,
 * and one in which only others have invested.
 */
export function requestsOf(company: string, { account, world }: Visitor): LoanRequest[] {
  const listed = world.loanRequests.filter(({ loan }) => loan.company === company);
  const known = new Set(listed.map(({ loan }) => loan.loan_id));
  const owned = account.contracts
    .filter((contract) => contract.company === company && !known.has(contract.loan_id))
    .map((contract) => requestOf({ ...contract, status: statusOfLoan(contract) }));
  const all = [...listed, ...owned];
  return [...all, ...all.slice(0, 1).map(({ loan }) => requestOf(loanOfOthers(loan)))];
}

/** Whose request is answered, and what the platform knows. */
export type Visitor = { account: Account; world: World };

/** Finds the request of a loan that the investor can know of. */
export function findRequest(id: string, { account, world }: Visitor): LoanRequest | undefined {
  const isWanted = ({ loan_id }: { loan_id: number }) => String(loan_id) === id;
  const listed = world.loanRequests.find(({ loan }) => isWanted(loan));
  if (listed) {
    return listed;
  }
  const contract = account.contracts.find(isWanted);
  const other = loanOfOthers({ loan_id: Number(id) });
  const loan = contract
    ? { ...contract, status: statusOfLoan(contract) }
    : (world.exchange.books.get(Number(id))?.loan ??
      findOnOffer(Number(id)) ??
      (isWanted(other) && other));
  return loan ? requestOf(loan) : undefined;
}

/** Returns the investor's reserve in a loan request, if they have one. */
export const reserveOf = (account: Account, request: LoanRequest) =>
  request.isIssued ? undefined : contractIn(account, request);

/** How much a loan request still needs, in roubles. */
export const openAmount = ({ amount, collected }: LoanRequest) => amount - collected;

/** What the lists tell one investor about a loan request. */
export function describeRequest(request: LoanRequest, account: Account) {
  const { loan, amount, collected, deadline, isIssued, lockedBecause } = request;
  const { loan_id: id, company, loan_name, loan_isin, term, interest_rate, rating } = loan;
  const reserve = reserveOf(account, request);
  const ofCompany = account.contracts.filter(
    (contract) => contract.company === company && contract.status !== 'waiting',
  );
  return {
    id,
    company,
    loan_name,
    loan_isin,
    // The platform sends some amounts as texts.
    amount: id % 2 === 0 ? amount : amount.toFixed(2),
    interest_rate,
    term,
    rating,
    status: isIssued ? 'active' : 'waiting',
    collect_time: deadline,
    start_date: isIssued ? `${loan.date}T10:00:00+03:00` : undefined,
    // Exact, because the app works out from it how much the loan still needs.
    collected_percentage: round((100 * collected) / amount, 8),
    investing_amount: contractIn(account, request)?.amount ?? 0,
    company_investing_amount: round(
      ofCompany.reduce((sum, { principal_debt }) => sum + principal_debt, 0),
    ),
    allow_delete: reserve !== undefined && !lockedBecause,
    allow_delete_cause: (reserve && lockedBecause) ?? '',
    investment_offer_url: `/doc-view/requests/${id}/offer`,
  };
}

/** What a loan request means for an investor: their money in it, and its risk. */
export function statusOf(request: LoanRequest, account: Account) {
  const { rating, interest_rate, loan_class } = request.loan;
  const contract = contractIn(account, request);
  const [pd, lgd] = [round(interest_rate / 4, 4), 0.45];
  return {
    investing: contract && {
      id: contract.id,
      date: contract.date,
      invested_amount: contract.amount,
      revenue: contract.revenue,
      tax: contract.tax,
    },
    rating: { rating, pd, ead: 1, lgd, el: round(pd * lgd, 4) },
    loan_class,
    schedule: [],
    files: [],
  };
}

/** The id of the next contract. Every investor has their own range of ids. */
export const nextId = ({ info, contracts }: Account) =>
  Math.max(info.id * 1000, ...contracts.map(({ id }) => id)) + 1;

function replace(account: Account, old: Contract | undefined, reserve?: Contract) {
  const others = account.contracts.filter((contract) => contract !== old);
  account.contracts = reserve ? [reserve, ...others] : others;
}

/** Reserves an investor's money. A second reserve in the same loan request is added to the first. */
export function reserveMoney(account: Account, request: LoanRequest, amount: number) {
  const old = reserveOf(account, request);
  const id = old?.id ?? nextId(account);
  const loan = { ...request.loan, taxRate: taxRateOf(account) };
  replace(account, old, makeReserve(id, amount + (old?.amount ?? 0), loan));
  request.collected += amount;
  account.money.free = round(account.money.free - amount);
}

/** Gives an investor back what they have reserved in a loan request. */
export function cancelReserve(account: Account, request: LoanRequest, reserve: Contract) {
  replace(account, reserve);
  request.collected -= reserve.amount;
  account.money.free = round(account.money.free + reserve.amount);
}
