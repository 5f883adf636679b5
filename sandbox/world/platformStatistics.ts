import { contractDetails, makeContracts, type Contract } from './contracts';
import { currentDay, dateOf, dayOf } from './ledger';
import { round } from './loans';
import { portfolioAnalytics } from './portfolioAnalytics';

/** For how many years the platform has been working, and how many loans it has issued in them. */
const YEARS = 5;
const LOANS = 1200;

let issued: readonly Contract[] | undefined;

/** All loans of the platform, as if one investor had given each of them alone. */
const allLoans = () =>
  (issued ??= makeContracts(LOANS, 900_001, 30_000, {
    days: YEARS * 365,
    months: 36,
    parts: 8009,
  }));

const sumOf = <Item>(items: readonly Item[], read: (item: Item) => number) =>
  round(items.reduce((sum, item) => sum + read(item), 0));

/** The platform's headline figures. Those of the secondary market and of the last 30 days are made up. */
export function publicFigures() {
  const loans = allLoans();
  const amount = sumOf(loans, (loan) => loan.amount);
  const lost = loans.filter(({ status }) => status === 'default');
  return {
    loans_amount: amount,
    investors_count: 61_840,
    borrowers_count: new Set(loans.map(({ company }) => company)).size,
    success_borrowers_count: 7_902,
    active_investors_count: 24_310,
    average_duration: 1_125,
    average_interest_rate: round(
      sumOf(loans, (loan) => loan.amount * loan.interest_rate) / amount,
      4,
    ),
    average_interest_rate_30days: 0.2731,
    default_rate: 0.0217,
    default_rate_all: round(sumOf(lost, (loan) => loan.principal_debt) / amount, 4),
    average_market_interest_rate: 0.2516,
    market_volume_30days: 312_480_000,
    waitings_interest_rate: 0.2864,
  };
}

export const riskOfPlatform = () => portfolioAnalytics(allLoans()).risk_v3;

/** The field of a chart's point in which the debt of each status counts. */
const DEBTS: Readonly<Record<string, string>> = {
  active: 'active_amount',
  delayed: 'npl_1_amount',
  overdue: 'npl_15_amount',
  restructured: 'restructured',
  default: 'default',
};

/** The day on which something last happened to a loan. */
const lastEventOf = (loan: Contract) =>
  contractDetails(loan).schedule.findLast(({ status }) => status !== 'next')?.date ?? loan.date;

/** A day with the amounts of its loans. */
type Day = Record<string, number | string>;

/** What has become of all loans, by the days on which they were issued, or on which something last happened to them. */
export function platformPortfolio(mode: 'loan_date' | 'event_date', size: number) {
  const since = size > 0 ? dateOf(currentDay() - size + 1) : '';
  const perDay = new Map<string, Day>();
  for (const loan of allLoans()) {
    const date = mode === 'loan_date' ? loan.date : lastEventOf(loan);
    const day: Day = perDay.get(date) ?? {
      date,
      paid_amount: 0,
      ...Object.fromEntries(Object.values(DEBTS).map((field) => [field, 0])),
    };
    const add = (field: string | undefined, amount: number) => {
      if (field) {
        day[field] = round(Number(day[field]) + amount);
      }
    };
    add('paid_amount', loan.amount - loan.principal_debt);
    add(DEBTS[loan.status], loan.principal_debt);
    perDay.set(date, day);
  }
  return [...perDay]
    .filter(([date]) => date >= since)
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .map(([, amounts]) => amounts);
}

/** The longest term of a loan, in months. */
const LONGEST = 36;

/** After how many months a loan went into default. */
const monthsUntilDefault = (loan: Contract) =>
  contractDetails(loan).schedule.filter(({ status }) => status !== 'next').length;

/** A curve for some loans: the share of their money that was in default after each month. */
function vintageOf(loans: readonly Contract[], months: number) {
  const amount = sumOf(loans, (loan) => loan.amount);
  const lost = loans
    .filter(({ status }) => status === 'default')
    .map((loan) => ({ month: monthsUntilDefault(loan), debt: loan.principal_debt }));
  return Array.from({ length: Math.min(months, LONGEST) + 1 }, (_, age) => ({
    debt: round(sumOf(lost, ({ month, debt }) => (month <= age ? debt : 0)) / amount, 4),
  }));
}

/** Groups the loans by their year, or by their month, and draws a curve for each group. The last ones are the shortest. */
export function vintages(period: 'year' | 'month') {
  const today = dateOf(currentDay());
  const monthOf = (date: string) => Number(date.slice(0, 4)) * 12 + Number(date.slice(5, 7));
  const groups = new Map<string, Contract[]>();
  for (const loan of allLoans()) {
    const key = loan.date.slice(0, period === 'year' ? 4 : 7);
    groups.set(key, [...(groups.get(key) ?? []), loan]);
  }
  return [...groups]
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .map(([key, loans]) => ({
      year: Number(key.slice(0, 4)),
      month: period === 'month' ? Number(key.slice(5)) : undefined,
      values: vintageOf(loans, monthOf(today) - monthOf(`${key}-01`)),
    }));
}

/** Other platforms, with the size of their loans against ours, and the number of months that they have been working. */
const OTHERS = [
  { id: 'berega', title: 'Три берега', share: 1.35, months: 36 },
  { id: 'kopna', title: 'Копна', share: 0.8, months: 36 },
  { id: 'okoem', title: 'Окоём', share: 0.55, months: 30 },
  { id: 'sinichka', title: 'Синичка', share: 0.42, months: 36 },
  { id: 'klyuch', title: 'Северный ключ', share: 0.3, months: 19 },
  { id: 'ryabina', title: 'Рябина', share: 0.21, months: 36 },
  { id: 'krug', title: 'Дельный круг', share: 0.12, months: 11 },
];

const OWN = { id: 'tolvaro', title: 'Tolvaro' };

const PLATFORMS = [OWN, ...OTHERS].map(({ id, title }) => ({ id, title }));

/** How much each platform has lent in each of the last months, apart from the current one. */
export function platformsHistory() {
  const today = dateOf(currentDay());
  const loans = allLoans();
  const usual = sumOf(loans, ({ amount }) => amount) / (YEARS * 12);
  const history = Array.from({ length: LONGEST }, (_, index) => {
    const ago = LONGEST - index;
    const [year = 0, month = 1] = today.split('-').map(Number);
    const date = new Date(Date.UTC(year, month - 1 - ago, 1)).toISOString().slice(0, 10);
    const own = loans.filter((loan) => loan.date.startsWith(date.slice(0, 7)));
    const others = OTHERS.flatMap(({ id, share, months }, number) => {
      // Now and then, a small platform lends nothing for a month.
      const isPause = share < 0.5 && (index + number * 3) % 13 === 0;
      const swing = 1 + Math.sin(index / (2 + number)) / 5 + index / 60;
      return ago > months || isPause
        ? []
        : [[id, { volume_amount: round(usual * share * swing) }] as const];
    });
    return {
      date,
      [OWN.id]: { volume_amount: sumOf(own, ({ amount }) => amount) },
      ...Object.fromEntries(others),
    };
  });
  const last = history.at(-1);
  const lastDay = dayOf(`${today.slice(0, 7)}-01`) - 1;
  return {
    date: dateOf(lastDay),
    actual_month: Number(last?.date.slice(5, 7)),
    actual_year: Number(last?.date.slice(0, 4)),
    platforms: PLATFORMS,
    history,
  };
}

/** How much each platform has lent in the last month. */
export function platformsOfMonth() {
  const { history, platforms, ...month } = platformsHistory();
  const last = history.at(-1) as Readonly<Record<string, { volume_amount: number } | undefined>>;
  return {
    ...month,
    platforms: platforms.map(({ id, title }) => ({
      id,
      title,
      volume_amount: last[id]?.volume_amount ?? 0,
    })),
  };
}
