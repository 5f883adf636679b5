import { ok, Refusal, route } from '../routing';
import { CURRENCY_RATES } from '../world/currencies';
import { countFrom, indexSince, isIndex } from '../world/indices';
import { expectedPayments, ledgerOf, type Currency } from '../world/ledger';
import { round } from '../world/loans';
import { portfolioAnalytics } from '../world/portfolioAnalytics';

const FIGURES = {
  loans_amount: 48_730_500_000,
  investors_count: 61_840,
  borrowers_count: 9_215,
  success_borrowers_count: 7_902,
  active_investors_count: 24_310,
  average_duration: 1_125,
  average_interest_rate: 0.2184,
  average_interest_rate_30days: 0.2731,
  default_rate: 0.0217,
  default_rate_all: 0.0342,
  average_market_interest_rate: 0.2516,
  market_volume_30days: 312_480_000,
  waitings_interest_rate: 0.2864,
};

const CHARTS = '/invest/api/portfolio/charts';

/** The first day of the platform's own index. */
const OPENING = '2019-06-03';

type Query = { size?: string; base_date?: string };

/** Returns the last days that a request asks for; all of them if it doesn't say how many. */
const lastDays = <Day>(days: readonly Day[], { size }: Query) => days.slice(-Number(size ?? 0));

/**
 * Makes a point with the amounts of a day in another currency. They are rounded so that their sum is the converted sum,
 * to the cent.
 */
function convert(date: string, amounts: Readonly<Record<string, number>>, currency: Currency) {
  const point: Record<string, string | number> = { date };
  let sum = 0;
  for (const [name, amount] of Object.entries(amounts)) {
    const before = round(sum / CURRENCY_RATES[currency]);
    sum += amount;
    point[name] = round(round(sum / CURRENCY_RATES[currency]) - before);
  }
  return point;
}

const inEachCurrency = <Made>(make: (currency: Currency, path: string) => Made) =>
  (Object.keys(CURRENCY_RATES) as Currency[]).map((currency) =>
    make(currency, currency === 'rub' ? '' : `/${currency}`),
  );

const chartRoutes = [
  ...inEachCurrency((currency, path) =>
    route('GET', `${CHARTS}/balance${path}`, { private: true }, ({ account, query }) =>
      ok(
        lastDays(ledgerOf(account), query).map(({ date, revenue, bonus, loss }) =>
          convert(date, { revenue, bonus, loss }, currency),
        ),
      ),
    ),
  ),
  ...inEachCurrency((currency, path) =>
    route('GET', `${CHARTS}/balance_status${path}`, { private: true }, ({ account, query }) =>
      ok(
        lastDays(ledgerOf(account), query).map(({ date, invested, free }) =>
          convert(date, { invested, free }, currency),
        ),
      ),
    ),
  ),
  ...inEachCurrency((currency, path) =>
    route('GET', `${CHARTS}/indicies/tolvaro${path}`, { private: true }, ({ account, query }) => {
      const days = ledgerOf(account).filter(({ date }) => date >= (query.base_date ?? ''));
      return ok(countFrom(days.map((day) => ({ date: day.date, level: 1 + day.yield[currency] }))));
    }),
  ),
  // Only days with payments have a point.
  route('GET', `${CHARTS}/revenue`, { private: true }, ({ account, query }) =>
    ok(
      lastDays(ledgerOf(account), query)
        .filter(({ revenue, principal }) => revenue + principal > 0)
        .map(({ date, revenue, principal }) => ({ date, revenue, principal })),
    ),
  ),
  route('GET', `${CHARTS}/expected_revenue`, { private: true }, ({ account, query }) =>
    ok(expectedPayments(account, Number(query.size ?? 365))),
  ),
  route('GET', `${CHARTS}/npl`, { private: true }, ({ account, query }) =>
    ok(lastDays(ledgerOf(account), query).map(({ date, npl_1 }) => ({ date, npl_1 }))),
  ),
  route('GET', `${CHARTS}/npl/configuration`, { private: true }, () =>
    ok({ normal_min: 0.015, normal_max: 0.035 }),
  ),
];

export const analyticsRoutes = [
  ...chartRoutes,
  route('GET', '/invest/api/public/indices/tolvaro', {}, ({ query }) =>
    ok(indexSince('platform', query.base_date ?? OPENING)),
  ),
  route('GET', '/invest/api/public/indices/external', {}, ({ query }) => {
    const { index_name = '', base_date } = query;
    if (!isIndex(index_name) || !base_date) {
      throw new Refusal(400, { detail: 'Неизвестный индекс или дата' });
    }
    return ok(indexSince(index_name, base_date));
  }),

  route('GET', '/invest/api/portfolio/analytics', { private: true }, ({ account }) =>
    ok(portfolioAnalytics(account.contracts)),
  ),
  route('GET', '/invest/api/public/stats', { private: true }, () => ok(FIGURES)),
];
