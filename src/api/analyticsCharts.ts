import { log } from '#/log';
import { ChartSize, dateOfDay, dayNumber, type DateSeriesPoint } from '#/utils/dateSeries';

import { isUnanswered } from './client/errors';
import { apiGetRequest, apiPublicGetRequest, type ApiResponse } from './client/request';
import { CurrencyType } from './funds';

type ChartAnswer = ApiResponse<readonly DateSeriesPoint[]>;

const shape = { 'data?': [{}] } as const;

const CHARTS = '/portfolio/charts';

/** Loads the points of the last days; of the whole history, if there is no number of days. */
const getChart = (name: string, size: number = ChartSize.All) =>
  apiGetRequest<ChartAnswer>(`${CHARTS}/${name}${size > 0 ? `?size=${size}` : ''}`, { shape });

const inCurrency = (name: string, currency: CurrencyType) =>
  currency === CurrencyType.RUB ? name : `${name}/${currency}`;

export const apiPortfolioChartYield = (size?: number) => getChart('yield', size);

/** Loads what an investor has earned and lost each day: `revenue`, `bonus` and `loss`. */
export const apiPortfolioChartBalance = (size?: number, currency = CurrencyType.RUB) =>
  getChart(inCurrency('balance', currency), size);

/** Loads what an investor had each day: the `invested` money and the `free` one. */
export const apiPortfolioChartBalanceStatus = (size?: number, currency = CurrencyType.RUB) =>
  getChart(inCurrency('balance_status', currency), size);

/** Loads what borrowers have paid back: interest as `revenue`, and `principal`. */
export const apiPortfolioChartRevenue = (size?: number) => getChart('revenue', size);

/** Loads what borrowers are to pay back in the next days, with the same names. */
export const apiPortfolioChartExpectedRevenue = (size?: number) =>
  getChart('expected_revenue', size);

/** Loads which share of the investor's money is overdue by more than a day, as `npl_1`. */
export const apiGetPortfolioChartNpl = (size?: number) => getChart('npl', size);

/** Between which shares of overdue money a portfolio counts as normal. */
export type NplChartConfiguration = { normal_min: number; normal_max: number };

const NORMAL_NPL: NplChartConfiguration = { normal_min: 0.015, normal_max: 0.035 };

export async function apiGetPortfolioChartNplConfiguration() {
  const path = `${CHARTS}/npl/configuration`;
  try {
    return await apiGetRequest<ApiResponse<NplChartConfiguration>>(path, {
      shape: { 'data?': {} },
    });
  } catch (error) {
    log.warning(`GET ${path} failed`, error);
    return { status: 'OK', data: NORMAL_NPL, isLost: isUnanswered(error) } as const;
  }
}

const daysAgo = (days: number) => dateOfDay(dayNumber(Date.now()) - days);

/** Loads the yield of the investor's own portfolio since a day: the index as `value`, and its growth as `rate`. */
export const apiGetTolvaroIndicesChart = (
  size: number = ChartSize.All,
  currency = CurrencyType.RUB,
) =>
  apiGetRequest<ChartAnswer>(
    `${inCurrency(`${CHARTS}/indicies/tolvaro`, currency)}?weekend=1${size > 0 ? `&base_date=${daysAgo(size)}` : ''}`,
    { shape },
  );

/** Loads the yield of all investors, or of those who invest in one way. */
export const apiGetTolvaroPublicIndicesChart = (days = 0, investType = 'all') =>
  apiPublicGetRequest<ChartAnswer>(
    `/public/indices/tolvaro?${days > 0 ? `base_date=${daysAgo(days)}&` : ''}invest_type=${investType}`,
    { shape },
  );

const getMarketIndex =
  (name: string) =>
  (days = 0) =>
    apiPublicGetRequest<ChartAnswer>(
      `/public/indices/external?index_name=${name}&base_date=${daysAgo(days)}`,
      { shape },
    );

export const apiGetImoexIndicesChart = getMarketIndex('IMOEX');
export const apiGetMcftrIndicesChart = getMarketIndex('MCFTR');
export const apiGetCbondIndicesChart = getMarketIndex('CBOND');
export const apiGetCbondRuHighYieldIndicesChart = getMarketIndex('CBONDS_RU_HIGH_YIELD');
