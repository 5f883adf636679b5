import { ok, Refusal, route } from '../routing';
import { CURRENCY_RATES } from '../world/currencies';
import { countFrom, indexSince, isIndex } from '../world/indices';
import { expectedPayments, ledgerOf, type Currency } from '../world/ledger';
import { round } from '../world/loans';
import {
  platformPortfolio,
  platformsHistory,
  platformsOfMonth,
  publicFigures,
  riskOfPlatform,
  vintages,
} from '../world/platformStatistics';
import {
  distributionOf,
  distributionOverview,
  portfolioAnalytics,
} from '../world/portfolioAnalytics';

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

const STATISTICS = '/invest/api/public/stats';

/** Figures and charts about the whole platform. */
const platformRoutes = [
  route('GET', STATISTICS, { private: true }, () => ok(publicFigures())),
  route('GET', `${STATISTICS}/platforms`, { private: true }, () => ok(platformsOfMonth())),
  route('GET', `${STATISTICS}/platforms_history`, { private: true }, () => ok(platformsHistory())),
  route('GET', `${STATISTICS}/portfolio`, { private: true }, ({ query }) => {
    // The app ends the mode with a blank, which most clients leave out at the end of an address.
    const mode = query.date_mode?.trim();
    if (mode !== 'loan_date' && mode !== 'event_date') {
      throw new Refusal(400, { detail: 'Неизвестный вид дат' });
    }
    return ok(platformPortfolio(mode, Number(query.size ?? 0)));
  }),
  route('GET', `${STATISTICS}/risk_distribution`, { private: true }, () =>
    ok({ ratings: riskOfPlatform() }),
  ),
  route('GET', `${STATISTICS}/year_vintage_npl`, { private: true }, () => ok(vintages('year'))),
  route('GET', `${STATISTICS}/vintage_npl`, { private: true }, () => ok(vintages('month'))),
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
  route('GET', '/invest/api/portfolio/distribution', { private: true }, ({ account }) =>
    ok(distributionOf(account.contracts)),
  ),
  route('GET', '/invest/api/portfolio/distribution/overview', { private: true }, ({ account }) =>
    ok(distributionOverview(account.contracts)),
  ),
  ...platformRoutes,
];
