import { contractDetails, isGone, type Contract } from './contracts';
import { amountRow, EVENT, refillOf, type NewEvent } from './eventTypes';
import { addDays, round, today } from './loans';
import { isPaid, type Payment } from './schedule';
import type { Account } from './world';

/** The most roubles in one bit of a loan. Investors buy a loan in several bits, each of which gets its own payments. */
const BIT = 6000;

const BONUS = 1000;

type EventLoan = Pick<Contract, 'loan_id' | 'loan_name' | 'loan_isin' | 'company'>;

const loanOf = ({ loan_id, loan_name, loan_isin, company }: Contract): EventLoan => ({
  loan_id,
  loan_name,
  loan_isin,
  company,
});

/** The moment of a past event, in Moscow time. If the time is still to come today, midnight is taken instead. */
function at(date: string, time = '10:00'): string {
  const moment = `${date}T${time}:00+03:00`;
  return Date.parse(moment) < Date.now() ? moment : `${date}T00:00:00+03:00`;
}

/** Makes up an account's past events, the latest first. Their sums add up to the money that the account has today. */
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

/** Returns the part of a sum that falls to one bit. The parts of all bits add up to the sum exactly. */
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
    // The minutes differ, so that payments of other loans come between those of one loan.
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

/** The sale of a contract: an investor pays the whole debt, a debt collector only what may still come back. */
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

/** The event of a default, whose loss is the share of the debt that never comes back. */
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

/** A restructuring. Every second one is only announced, and some so recently that the investor can still refuse. */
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

/** Two top-ups and a bonus, which explain where all the money came from that the account has lent or still holds. */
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
    ...refillOf(round(sum)),
    date: at(date, '08:45'),
  });
  const gift = { ...put(first, bonus), event_type: EVENT.bonus, revenue: bonus };
  return [
    put(addDays(first, -1), needed - lately),
    put(addDays(today(), -12), lately),
    gift,
  ].filter(({ income = 0 }) => income > 0);
}
