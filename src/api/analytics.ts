import { apiGetRequest, type ApiResponse } from './client/request';

/** How well the money is spread over companies. */
export enum PortfolioDistributionQualityType {
  LOW = 'low',
  MEDIUM = 'medium',
  HIGH = 'high',
  /** Nothing is lent. */
  EMPTY = 'empty',
}

type RiskMember = 'active' | 'overdue' | 'npl_1' | 'npl_15' | 'default' | 'done' | 'restructured';

/** The portfolio as a whole. Money in roubles, shares and rates as fractions. */
export type PortfolioAnalytics = {
  /** By rating: how many contracts have come to what, and how much is owed of them. */
  risk_v3: Readonly<
    Record<string, Readonly<Record<RiskMember, { count: number; principal_debt: number }>>>
  >;
  /** By rating; all counts are 0 in an empty portfolio. */
  risk: Readonly<Record<string, readonly number[]>>;
  /** What share of the portfolio one company has at most. */
  diversification: {
    min_level: number;
    max_level: number;
    current_level: number;
    count: number;
  };
  status: {
    invested: number;
    amount: number;
    active: number;
    /** Paid back as agreed. */
    active_good: number;
    delayed: number;
    default: number;
    paid: number;
    restructured: number;
  };
  yield: { expected_interest_rate: number; expected_loss: number };
};

export const apiPortfolioAnalytics = () =>
  apiGetRequest<ApiResponse<PortfolioAnalytics>>('/portfolio/analytics');

/** The platform's headline figures. Money in roubles, rates as fractions. */
export type PublicStatistics = {
  /** Everything that was ever lent to businesses. */
  loans_amount: number;
  investors_count: number;
  borrowers_count: number;
  /** How long a loan takes to be issued, in minutes; like the other averages, of the last 30 days. */
  average_duration: number;
  average_interest_rate_30days: number;
  /** Since the platform began. */
  default_rate_all: number;
  /** On the secondary market. */
  average_market_interest_rate: number;
  market_volume_30days: number;
  /** Of the companies that are being funded. */
  waitings_interest_rate: number;
};

export const apiGetStatisticsV1 = () =>
  apiGetRequest<ApiResponse<PublicStatistics>>('~/invest/api/public/stats');
