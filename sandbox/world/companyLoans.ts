/*
 * Shows a loan from the borrowing company's side, both while money is being collected and after it
 * is issued. The loan is turned into a contract, either the investor's own or one for the whole
 * amount, and contractDetails supplies its payments and collection events. Those payments are
 * looked up by the contract object itself, so that very object must be passed on and not a copy.
 */
import { contractDetails, makeReserve, makeWhole } from './contracts';
import { taxRateOf } from './identification';
import { contractIn, type LoanRequest } from './loanRequests';
import { addDays, today } from './loans';
import { isPaid } from './schedule';
import type { Account } from './world';

/** All of a loan, as if one investor had given it. */
function wholeOf({ loan, amount, isIssued }: LoanRequest, taxRate?: number) {
  const terms = { ...loan, taxRate };
  // While money is still being collected, makeReserve dates the contract today and marks it as
  // waiting.
  return isIssued ? makeWhole(amount, terms) : makeReserve(loan.loan_id, amount, terms);
}

/** One of a company's loans. An investor with a part in it reads the same of it as in their portfolio. */
export function describeIssue(request: LoanRequest, account: Account) {
  const own = contractIn(account, request);
  // With an own contract, the payments and progress are those of the investor's part, while the
  // amount below remains that of the whole request. Without one, both investing sums are 0.
  const part = own ?? wholeOf(request, taxRateOf(account));
  const { loan_id, loan_name, loan_isin, company, date, interest_rate, term, rating } = part;
  const { schedule, progress_ext } = contractDetails(part);
  return {
    id: loan_id,
    loan_id,
    loan_name,
    loan_isin,
    company,
    date,
    amount: request.amount,
    interest_rate,
    term,
    rating,
    status: part.status,
    progress: progress_ext,
    investing_amount: own?.amount ?? 0,
    investing_debt_amount: own?.principal_debt ?? 0,
    payments: schedule,
  };
}

/**
 * One fixed form and offset for every event, which lets eventsOfLoan sort the dates as text.
 */
const at = (date: string, time: string) => `${date}T${time}:00+03:00`;

/** What has happened to a loan, the latest first. */
export function eventsOfLoan(request: LoanRequest) {
  const { loan, amount, isIssued } = request;
  const whole = wholeOf(request);
  const { schedule, events } = contractDetails(whole);
  // A loan that isn't issued yet counts from today, so its approval lies six days back.
  const start = isIssued ? loan.date : today();
  const all = [
    {
      event_type: 'stage',
      date: at(addDays(start, -6), '11:20'),
      title: 'Заявка одобрена',
      message: 'Платформа проверила компанию и открыла сбор средств.',
      files: [{ title: 'Заключение о заёмщике', url: `/doc-view/loans/${loan.loan_id}/report` }],
    },
    ...(isIssued
      ? [{ event_type: 'stage', date: at(start, '10:00'), title: 'Заем выдан', amount }]
      : []),
    ...schedule.filter(isPaid).map((payment) => ({
      event_type: 'payment',
      date: at(addDays(payment.date, payment.overdue_days), '12:10'),
      title: 'Платёж по займу',
      amount: payment.principal + payment.interest + payment.fine,
    })),
    ...events.map(({ date, message, files = [] }) => ({
      event_type: 'communication',
      date: at(date, '15:30'),
      title: 'Взыскание',
      message,
      files: files.map(({ title, url }) => ({ title, url })),
    })),
  ];
  // Ids fall from the latest event to the oldest, which gets 1: three events of loan 7 are 703,
  // 702 and 701. Ids of neighbouring loans stay apart while a loan has fewer than 100 events.
  return all
    .sort((one, other) => other.date.localeCompare(one.date))
    .map((event, index) => Object.assign(event, { id: loan.loan_id * 100 + all.length - index }));
}
