import { contractDetails, isGone, type Contract } from './contracts';
import { amountRow, EVENT, type NewEvent } from './eventTypes';
import { addDays, round, today } from './loans';
import { isPaid, type Payment } from './schedule';
import type { Account } from './world';

/** Investors buy a loan bit by bit: so much of it at a time, and each bit is paid by itself. */
const BIT = 6000;

const BONUS = 1000;

type EventLoan = Pick<Contract, 'loan_id' | 'loan_name' | 'loan_isin' | 'company'>;

const loanOf = ({ loan_id, loan_name, loan_isin, company }: Contract): EventLoan => ({
  loan_id,
  loan_name,
  loan_isin,
  company,
});

/** What is due today has happened by now, however early it is: whatever the investor does next comes after it. */
function at(date: string, time = '10:00'): string {
  const moment = `${date}T${time}:00+03:00`;
  return Date.parse(moment) < Date.now() ? moment : `${date}T00:00:00+03:00`;
}

/** The latest first. What the investor paid in, lent, got back and still has free comes out even. */
export function makeHistory(account: Account): NewEvent[] {
  const { account_type, account_type_date } = account.info;
  const events = account.contracts.flatMap(contractEvents);
  if (account_type === 20) {
    events.push(makePremium(account_type_date));
  }
  events.push(...makeRefills(account, events));
  return events.sort((a, b) => (a.date < b.date ? 1 : a.date > b.date ? -1 : 0));
}

function contractEvents(contract: Contract): NewEvent[] {
  if (contract.status === 'waiting') {
    return [];
  }
  const loan = loanOf(contract);
  const { schedule } = contractDetails(contract);
  const paid = schedule.filter(isPaid);
  const bits = Math.ceil(contract.amount / BIT);
  const ofBits = Array.from({ length: bits }, (_, bit) => {
    const share = (sum: number) => round((sum * (bit + 1)) / bits) - round((sum * bit) / bits);
    return [
      makeIssue(contract, loan, share),
      ...paid.map((payment) => makePayment(payment, loan, share, bit)),
    ];
  });
  return [...ofBits.flat(), ...makeTrouble(contract, schedule, loan)];
}

/** Gives a bit's part of a sum; together the parts make up the whole of it. */
type Share = (sum: number) => number;

const makeIssue = (contract: Contract, loan: EventLoan, share: Share): NewEvent => ({
  ...loan,
  event_type: EVENT.issue,
  date: at(contract.date),
  expense: round(share(contract.amount)),
  details: {
    data: [
      { title: 'Ставка', type: 'percent', value: contract.interest_rate },
      { title: 'Срок, дней', type: 'number', value: contract.term },
      { title: 'Рейтинг заёмщика', type: 'string', value: contract.rating, optional: true },
      { title: 'Договор займа', type: 'url', value: `/doc-view/loans/${loan.loan_id}/agreement` },
    ],
  },
});

function makePayment(payment: Payment, loan: EventLoan, share: Share, bit: number): NewEvent {
  const [principal, interest, fine, tax] = [
    payment.principal,
    payment.interest,
    payment.fine,
    payment.tax,
  ].map((sum) => round(share(sum))) as [number, number, number, number];
  const revenue = round(interest + fine - tax);
  return {
    ...loan,
    event_type: EVENT.payment,
    // Those of one loan come between those of others.
    date: at(addDays(payment.date, payment.overdue_days), `12:${10 + bit}`),
    income: round(principal + revenue),
    revenue,
    details: {
      data: [
        amountRow('Основной долг', principal),
        amountRow('Проценты', interest),
        { ...amountRow('Пени', fine), optional: true },
        { ...amountRow('НДФЛ', tax), optional: true },
      ],
    },
  };
}

function makeTrouble(
  contract: Contract,
  schedule: readonly Payment[],
  loan: EventLoan,
): NewEvent[] {
  if (isGone(contract)) {
    return [makeSale(contract, schedule, loan)];
  }
  const last = schedule.findLast(({ status }) => status === 'default');
  if (last) {
    return [{ ...makeDefault(contract), date: at(last.date, '18:00') }];
  }
  return contract.status === 'restructured' ? [makeClaim(contract, loan)] : [];
}

/** Other investors pay all that is owed, debt collectors what they hope to get back. */
function makeSale(contract: Contract, schedule: readonly Payment[], loan: EventLoan): NewEvent {
  const last = schedule.at(-1);
  const isLost = contract.status === 'transferred';
  const paid = schedule.filter(isPaid);
  const debt = paid.at(-1)?.principal_debt ?? contract.amount;
  const loss = isLost ? round(debt * contractDetails(contract).rating.lgd) : 0;
  return {
    ...loan,
    event_type: EVENT.sale,
    title: isLost ? 'Переуступка долга' : undefined,
    date: at(addDays(last?.date ?? contract.date, isLost ? 0 : (last?.overdue_days ?? 0)), '18:00'),
    income: round(debt - loss),
    loss: loss || undefined,
    details: { data: [amountRow('Остаток долга', debt)] },
  };
}

/** The investor has lost what a court won't bring back. */
export function makeDefault(contract: Contract) {
  const { principal_debt } = contract;
  const { rating } = contractDetails(contract);
  return {
    ...loanOf(contract),
    event_type: EVENT.default,
    loss: round(principal_debt * rating.lgd),
    details: { data: [amountRow('Остаток долга', principal_debt)] },
  };
}

/** Every other borrower only asks for new terms so far, some of them just now: the investor can still refuse them. */
function makeClaim({ id }: Contract, loan: EventLoan): NewEvent {
  const isAsked = id % 2 === 0;
  return {
    ...loan,
    event_type: isAsked ? EVENT.claim : EVENT.restructured,
    title: isAsked ? 'Предстоит реструктуризация займа' : 'Реструктуризация займа состоялась',
    date: at(addDays(today(), isAsked ? -1 - (id % 5) : -30 - (id % 60)), '09:15'),
    details: {
      items_title: 'Условия реструктуризации',
      items: ['Срок займа увеличивается на 90 дней.', 'Ставка остаётся прежней.'],
      notes: isAsked ? 'Новые условия вступят в силу через 4 дня.' : undefined,
    },
  };
}

const makePremium = (date: string): NewEvent => ({
  event_type: EVENT.premium,
  title: 'Подключён тариф Premium',
  date: at(date),
  details: { data: [{ title: 'Дата подключения', type: 'date', value: date }] },
});

/** The investor began with what they needed, and topped up lately. */
function makeRefills({ money, contracts }: Account, events: readonly NewEvent[]): NewEvent[] {
  const first = contracts.map(({ date }) => date).sort()[0] ?? addDays(today(), -20);
  const reserved = contracts.filter(({ status }) => status === 'waiting');
  const bonus = contracts.length > 0 ? BONUS : 0;
  const needed =
    money.free +
    reserved.reduce((sum, contract) => sum + contract.amount, 0) +
    events.reduce((sum, { expense = 0, income = 0 }) => sum + expense - income, 0) -
    bonus;
  const lately = Math.floor(money.free / 2000) * 1000;

  const put = (date: string, sum: number): NewEvent => ({
    event_type: EVENT.refill,
    date: at(date, '08:45'),
    income: round(sum),
    details: { data: [amountRow('Сумма', round(sum))] },
  });
  const gift = { ...put(first, bonus), event_type: EVENT.bonus, revenue: bonus };
  return [
    put(addDays(first, -1), needed - lately),
    put(addDays(today(), -12), lately),
    gift,
  ].filter(({ income = 0 }) => income > 0);
}
