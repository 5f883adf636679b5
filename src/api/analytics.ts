import { apiGetRequest, type ApiResponse } from './client/request';

/** How well an investor's money is spread over companies. */
export enum PortfolioDistributionQualityType {
  LOW = 'low',
  MEDIUM = 'medium',
  HIGH = 'high',
  /** The investor hasn't lent anything. */
  EMPTY = 'empty',
}

type RiskMember = 'active' | 'overdue' | 'npl_1' | 'npl_15' | 'default' | 'done' | 'restructured';

/** Figures about an investor's whole portfolio. Amounts are in roubles, shares and rates are fractions. */
export type PortfolioAnalytics = {
  /** How many contracts there are of each rating and in each state, and how much of them is still owed. */
  risk_v3: Readonly<
    Record<string, Readonly<Record<RiskMember, { count: number; principal_debt: number }>>>
  >;
  /** For each rating of borrowers, several counts of contracts. In an empty portfolio, all of them are 0. */
  risk: Readonly<Record<string, readonly number[]>>;
  /**
   * How much depends on a single company: `current_level` is the largest share that one has in the portfolio, and
   * `count` the number of contracts.
   */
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
    /** The debt that is being paid back as agreed. */
    active_good: number;
    delayed: number;
    default: number;
    paid: number;
    restructured: number;
  };
  yield: { expected_interest_rate: number; expected_loss: number };
};

export const apiPortfolioAnalytics = () =>
  apiGetRequest<ApiResponse<PortfolioAnalytics>>('/portfolio/analytics', {
    shape: {
      'data?': { 'risk_v3?': {}, 'risk?': {}, 'diversification?': {}, 'status?': {}, 'yield?': {} },
    },
  });

/** What a borrower owes to the investor, and which part of the whole portfolio that is. */
export type PortfolioDistributionContract = {
  company: string;
  status: string;
  principal_debt: number;
  amount_part: number;
};

export const apiGetPortfolioDistributionContracts = () =>
  apiGetRequest<ApiResponse<readonly PortfolioDistributionContract[]>>('/portfolio/distribution', {
    shape: { 'data?': [{}] },
  });

export type PortfolioDistributionOverview = {
  companies_count: number;
  quality: PortfolioDistributionQualityType;
};

export const apiGetPortfolioDistributionOverview = () =>
  apiGetRequest<ApiResponse<PortfolioDistributionOverview>>('/portfolio/distribution/overview', {
    shape: { 'data?': {} },
  });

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
  apiGetRequest<ApiResponse<PublicStatistics>>('~/invest/api/public/stats', {
    shape: { 'data?': {} },
  });
