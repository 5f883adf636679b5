import {
  apiGetPortfolioChartNpl,
  apiGetPortfolioChartNplConfiguration,
  apiPortfolioChartBalance,
  apiPortfolioChartBalanceStatus,
  apiPortfolioChartExpectedRevenue,
  apiPortfolioChartRevenue,
  apiPortfolioChartYield,
} from '#/api/analyticsCharts';
import { CurrencyType } from '#/api/funds';
import type { DateSeriesPoint } from '#/utils/dateSeries';

import { getLastTotal } from '../account';
import { simpleApiHandler, simpleChartApiHandler } from '../framework';

export const PREFIX = 'portfolio';

type Api = (size?: number) => ReturnType<typeof apiPortfolioChartRevenue>;

const chart = <Name extends string>(name: Name, api: Api) =>
  simpleChartApiHandler(PREFIX, name, api);

export const portfolioYieldChartHandler = chart('chart_yield', apiPortfolioChartYield);

/** Makes a chart that stands below the account's total, and must end with it. */
const balanceChart = <Name extends string>(name: Name, api: Api) =>
  simpleChartApiHandler(PREFIX, name, api, { getBasis: getLastTotal });

/** What the investor has earned and lost. */
export const portfolioBalanceChartHandler = balanceChart('chart_balance', (size) =>
  apiPortfolioChartBalance(size),
);
export const portfolioEurBalanceChartHandler = balanceChart('chart_balance_eur', (size) =>
  apiPortfolioChartBalance(size, CurrencyType.EUR),
);
export const portfolioUsdBalanceChartHandler = balanceChart('chart_balance_usd', (size) =>
  apiPortfolioChartBalance(size, CurrencyType.USD),
);

/** What the investor had each day. */
export const portfolioBalanceStatusChartHandler = balanceChart('chart_balance_status', (size) =>
  apiPortfolioChartBalanceStatus(size),
);
export const portfolioEurBalanceStatusChartHandler = balanceChart(
  'chart_balance_status_eur',
  (size) => apiPortfolioChartBalanceStatus(size, CurrencyType.EUR),
);
export const portfolioUsdBalanceStatusChartHandler = balanceChart(
  'chart_balance_status_usd',
  (size) => apiPortfolioChartBalanceStatus(size, CurrencyType.USD),
);

/** What borrowers have paid back. */
export const portfolioRevenueChartHandler = chart('chart_revenue', apiPortfolioChartRevenue);
/** The same for an overview, which has a period of its own. */
export const portfolioRevenueOverviewChartHandler = chart(
  'chart_revenue_overview',
  apiPortfolioChartRevenue,
);

/** What borrowers are to pay back next. */
export const portfolioExpectedRevenueChartHandler = chart(
  'chart_expected_revenue',
  apiPortfolioChartExpectedRevenue,
);

/** The share of the money that is overdue. */
export const portfolioNplChartHandler = chart('chart_npl', apiGetPortfolioChartNpl);
export const portfolioNplChartConfigurationHandler = simpleApiHandler(
  PREFIX,
  'chart_npl_configuration',
  apiGetPortfolioChartNplConfiguration,
);

/** Adds up the values of all points under the given names. The sum is NaN if a point lacks one of them. */
export const evaluateTotalRevenueAmountFromChartData = (
  points: readonly DateSeriesPoint[] | null | undefined,
  names: readonly string[] = [],
) =>
  points?.reduce(
    (total, point) => names.reduce((sum, name) => sum + Number(point[name]), total),
    0,
  );

export const chartHandlers = [
  portfolioYieldChartHandler,
  portfolioBalanceChartHandler,
  portfolioEurBalanceChartHandler,
  portfolioUsdBalanceChartHandler,
  portfolioBalanceStatusChartHandler,
  portfolioEurBalanceStatusChartHandler,
  portfolioUsdBalanceStatusChartHandler,
  portfolioRevenueChartHandler,
  portfolioRevenueOverviewChartHandler,
  portfolioExpectedRevenueChartHandler,
  portfolioNplChartHandler,
  portfolioNplChartConfigurationHandler,
];
