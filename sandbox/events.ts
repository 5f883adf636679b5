import { contractDetails, type Contract } from './contracts';
import { addDays, round } from './loans';
import type { Account } from './world';

/** The platform's numbers of what can happen. */
export const EVENT = {
  refill: 110,
  bonus: 140,
  issue: 210,
  default: 220,
  payment: 310,
  claim: 510,
  restructured: 520,
  premium: 560,
} as const;

type Row = { title: string; type: string; value: number | string; optional?: boolean };

/** Something that happened to an account; `details` are shown of a single event only. */
export type AccountEvent = {
  id: number;
  kind: 'notification' | 'transaction';
  event_type: number;
  date: string;
  title?: string;
  operation_type?: string;
  type?: number;
  loan_id?: number;
  loan_name?: string;
  loan_isin?: string;
  company?: string;
  income?: number;
  expense?: number;
  revenue?: number;
  loss?: number;
  details: { data?: Row[]; items_title?: string; items?: string[]; notes?: string };
};

type NewEvent = Omit<AccountEvent, 'id'>;

const amount = (title: string, value: number): Row => ({ title, type: 'amount', value });

/** What is due today has happened by now, however early it is: whatever the investor does next comes after it. */
function at(date: string, time = '10:00'): string {
  const moment = `${date}T${time}:00+03:00`;
  return Date.parse(moment) < Date.now() ? moment : `${date}T00:00:00+03:00`;
}

const BONUS = 1000;

const known = new WeakMap<Account, AccountEvent[]>();

/** Everything that happened to the account, the latest first; what happens from now on may be added. */
export function eventsOf(account: Account): AccountEvent[] {
  const events = known.get(account) ?? makeEvents(account);
  known.set(account, events);
  return events;
}

/** What the investor paid in, lent, got back and still has free comes out even. */
function makeEvents(account: Account): AccountEvent[] {
  const events = [
    ...account.contracts.flatMap(contractEvents),
    ...(account.info.account_type === 20 ? [makePremium(account.info.account_type_date)] : []),
  ];
  events.push(...makeRefills(account, events));
  events.sort((a, b) => (a.date < b.date ? 1 : a.date > b.date ? -1 : 0));
  const firstId = account.info.id * 10_000;
  return events.map((event, index) =>
    Object.assign(event, { id: firstId + events.length - index }),
  );
}

function contractEvents(contract: Contract): NewEvent[] {
  const { loan_id, loan_name, loan_isin, company, date, status } = contract;
  if (status === 'waiting') {
    return [];
  }
  const loan = { loan_id, loan_name, loan_isin, company };
  const { schedule, rating } = contractDetails(contract);
  const issue: NewEvent = {
    ...loan,
    kind: 'transaction',
    event_type: EVENT.issue,
    operation_type: 'contract',
    date: at(date),
    expense: contract.amount,
    details: {
      data: [
        { title: 'Ставка', type: 'percent', value: contract.interest_rate },
        { title: 'Срок, дней', type: 'number', value: contract.term },
        { title: 'Рейтинг заёмщика', type: 'string', value: contract.rating, optional: true },
      ],
    },
  };
  const payments = schedule
    .filter((payment) => payment.status.startsWith('paid'))
    .map((payment) => makePayment(loan, payment));
  return [issue, ...payments, ...makeTrouble(contract, schedule, rating.lgd, loan)];
}

type Payment = ReturnType<typeof contractDetails>['schedule'][number];

function makePayment(loan: Partial<AccountEvent>, payment: Payment): NewEvent {
  const { date, overdue_days, principal, interest, fine, tax } = payment;
  const revenue = round(interest + fine - tax);
  return {
    ...loan,
    kind: 'transaction',
    event_type: EVENT.payment,
    operation_type: 'payment',
    date: at(addDays(date, overdue_days), '12:30'),
    income: round(principal + revenue),
    revenue,
    details: {
      data: [
        amount('Основной долг', principal),
        amount('Проценты', interest),
        { ...amount('Пени', fine), optional: true },
        { ...amount('НДФЛ', tax), optional: true },
      ],
    },
  };
}

function makeTrouble(
  contract: Contract,
  schedule: readonly Payment[],
  lostShare: number,
  loan: Partial<AccountEvent>,
): NewEvent[] {
  const last = schedule.findLast(({ status }) => status === 'default');
  if (last) {
    return [
      {
        ...loan,
        kind: 'transaction',
        event_type: EVENT.default,
        operation_type: 'default',
        date: at(last.date, '18:00'),
        loss: round(contract.principal_debt * lostShare),
        details: { data: [amount('Остаток долга', contract.principal_debt)] },
      },
    ];
  }
  return contract.status === 'restructured' ? [makeClaim(contract, loan)] : [];
}

/** Every other borrower only asks for new terms so far: the investor can still refuse them. */
function makeClaim({ id }: Contract, loan: Partial<AccountEvent>): NewEvent {
  const isAsked = id % 2 === 0;
  const today = new Date().toISOString().slice(0, 10);
  return {
    ...loan,
    kind: 'notification',
    event_type: isAsked ? EVENT.claim : EVENT.restructured,
    title: isAsked ? 'Предстоит реструктуризация займа' : 'Реструктуризация займа состоялась',
    date: at(addDays(today, isAsked ? -(id % 7) : -30 - (id % 60)), '09:15'),
    details: {
      items_title: 'Условия реструктуризации',
      items: ['Срок займа увеличивается на 90 дней.', 'Ставка остаётся прежней.'],
      notes: isAsked ? 'Новые условия вступят в силу через 4 дня.' : undefined,
    },
  };
}

const makePremium = (date: string): NewEvent => ({
  kind: 'notification',
  event_type: EVENT.premium,
  title: 'Подключён тариф Premium',
  date: at(date),
  details: { data: [{ title: 'Дата подключения', type: 'date', value: date }] },
});

/** The investor began with what they needed, and topped up lately. */
function makeRefills({ money, contracts }: Account, events: NewEvent[]) {
  const today = new Date().toISOString().slice(0, 10);
  const first = contracts.map(({ date }) => date).sort()[0] ?? addDays(today, -20);
  const reserved = contracts.filter(({ status }) => status === 'waiting');
  const bonus = contracts.length > 0 ? BONUS : 0;
  const needed =
    money.free +
    reserved.reduce((sum, contract) => sum + contract.amount, 0) +
    events.reduce((sum, { expense = 0, income = 0 }) => sum + expense - income, 0) -
    bonus;
  const lately = Math.floor(money.free / 2000) * 1000;

  const put = (date: string, income: number, isBonus = false): NewEvent => ({
    kind: 'transaction',
    event_type: isBonus ? EVENT.bonus : EVENT.refill,
    operation_type: 'investment',
    type: isBonus ? 2 : 0,
    date: at(date, '08:45'),
    income: round(income),
    revenue: isBonus ? income : undefined,
    details: { data: [amount('Сумма', round(income))] },
  });
  return [
    put(addDays(first, -1), needed - lately),
    put(addDays(today, -12), lately),
    ...(bonus ? [put(first, bonus, true)] : []),
  ].filter(({ income = 0 }) => income > 0);
}
