import { ChartSize, type DateSeriesPoint } from '#/utils/dateSeries';

import type { RiskDistribution } from './analytics';
import { apiGetRequest, type ApiResponse } from './client/request';

/** Beginning with "~", this path is taken from the root of the platform's host. */
const STATISTICS = '~/invest/api/public/stats';

/** Public figures about the whole platform. Amounts are in roubles, rates are fractions. */
export type PublicStatistics = {
  /** The sum of all loans that businesses have ever got. */
  loans_amount: number;
  investors_count: number;
  borrowers_count: number;
  /**
   * The average time in which a loan is issued, in minutes. This and the other averages are those of the last 30 days.
   */
  average_duration: number;
  average_interest_rate_30days: number;
  /** The share of defaults since the platform began. */
  default_rate_all: number;
  /** The average rate on the secondary market. */
  average_market_interest_rate: number;
  market_volume_30days: number;
  /** The average rate of the companies that are collecting money at present. */
  waitings_interest_rate: number;
};

export const apiGetStatisticsV1 = () =>
  apiGetRequest<ApiResponse<PublicStatistics>>(STATISTICS, {
    shape: { 'data!': {} },
  });

type ActualMonth = {
  /** The day on which the data were collected. */
  date?: string;
  actual_month?: number;
  actual_year?: number;
};

/** How much several lending platforms have lent in the last month. */
export type PlatformsStatistics = ActualMonth & {
  platforms: readonly { id: string; title: string; volume_amount: number }[];
};

export const apiGetPlatformsStatisticsV1 = () =>
  apiGetRequest<ApiResponse<PlatformsStatistics>>(`${STATISTICS}/platforms`, {
    shape: { 'data?': {} },
  });

/** How much they have lent in each month, which `date` begins. Its other members are `PlatformVolumes`. */
export type PlatformsStatisticsHistory = ActualMonth & {
  platforms: readonly { id: string; title: string }[];
  history: readonly { date: string }[];
};

/** What was lent in a month, by the ids of the platforms. */
export type PlatformVolumes = Readonly<Record<string, { volume_amount?: number } | undefined>>;

export const apiGetPlatformsHistoryStatsV1 = () =>
  apiGetRequest<ApiResponse<PlatformsStatisticsHistory>>(`${STATISTICS}/platforms_history`, {
    shape: { 'data?': { platforms: [{ id: '', title: '' }], history: [{ date: '' }] } },
  });

/** Which day a loan counts for. The platform expects the blank at the end of these values. */
export enum DateModeType {
  /** The day on which it was issued. */
  LOAN = 'loan_date ',
  /** The day on which something last happened to it. */
  EVENT = 'event_date ',
}

export const DATE_MODE_MODEL = [
  { type: DateModeType.LOAN, text: 'По дате выдачи' },
  { type: DateModeType.EVENT, text: 'По дате события' },
];

/** Loads what has become of the loans of the last days; of all loans, if there is no number of days. */
export const apiGetTolvaroPortfolioChart = (
  size: number = ChartSize.All,
  mode = DateModeType.LOAN,
) =>
  apiGetRequest<ApiResponse<readonly DateSeriesPoint[]>>(
    `${STATISTICS}/portfolio?${size > 0 ? `size=${size}&` : ''}date_mode=${mode}`,
    { shape: { 'data?': [{}] } },
  );

export const apiGetTolvaroPortfolioRiskDistribution = () =>
  apiGetRequest<ApiResponse<{ ratings?: RiskDistribution }>>(`${STATISTICS}/risk_distribution`, {
    shape: { 'data?': { 'ratings?': {} } },
  });

/** From which state on a loan counts as lost. */
export enum TolvaroVintageNplType {
  NPL1 = 'npl_1',
  NPL15 = 'npl_15',
  Default = 'default',
}

/** The loans of a year. `values` has the share of their money that was lost after no month, after one, and so on. */
export type YearVintageCurve = { year: number; values: readonly { debt?: number }[] };

const VINTAGES = { 'data?': [{ year: 0, values: [{}] }] } as const;

/** Loads a curve for the loans of each month. */
export const apiGetTolvaroPortfolioVintageNpl = (type = TolvaroVintageNplType.NPL1) =>
  apiGetRequest<ApiResponse<readonly (YearVintageCurve & { month: number })[]>>(
    `${STATISTICS}/vintage_npl?type=${encodeURIComponent(type)}`,
    { shape: VINTAGES },
  );

/** Loads a curve for the loans of each year. */
export const apiGetTolvaroPortfolioYearVintageNpl = () =>
  apiGetRequest<ApiResponse<readonly YearVintageCurve[]>>(
    `${STATISTICS}/year_vintage_npl?type=${encodeURIComponent(TolvaroVintageNplType.Default)}`,
    { shape: VINTAGES },
  );
