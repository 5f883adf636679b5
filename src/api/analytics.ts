import type { OrNewer } from '#/utils/orNewer';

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

/** How many loans there are of each rating and in each state, and how much of them is still owed. */
export type RiskDistribution = Readonly<
  Record<string, Readonly<Partial<Record<RiskMember, { count: number; principal_debt: number }>>>>
>;

/** Figures about an investor's whole portfolio. Amounts are in roubles, shares and rates are fractions. */
export type PortfolioAnalytics = {
  risk_v3?: RiskDistribution;
  /** For each rating of borrowers, several counts of contracts. In an empty portfolio, all of them are 0. */
  risk?: Readonly<Record<string, readonly number[]>>;
  /**
   * How much depends on a single company: `current_level` is the largest share that one has in the portfolio, and
   * `count` the number of contracts.
   */
  diversification?: {
    min_level?: number;
    max_level?: number;
    current_level?: number;
    count?: number;
  };
  status?: {
    invested?: number;
    amount?: number;
    active?: number;
    /** The debt that is being paid back as agreed. */
    active_good?: number;
    delayed?: number;
    default?: number;
    paid?: number;
    restructured?: number;
  };
  yield?: { expected_interest_rate?: number; expected_loss?: number };
};

export const apiPortfolioAnalytics = () =>
  apiGetRequest<ApiResponse<PortfolioAnalytics>>('/portfolio/analytics', {
    shape: {
      'data?': { 'risk_v3?': {}, 'risk?': {}, 'diversification?': {}, 'status?': {}, 'yield?': {} },
    },
  });

/** What a borrower owes to the investor, and which part of the whole portfolio that is. */
export type PortfolioDistributionContract = {
  company?: string;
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
  quality: OrNewer<PortfolioDistributionQualityType>;
};

export const apiGetPortfolioDistributionOverview = () =>
  apiGetRequest<ApiResponse<PortfolioDistributionOverview>>('/portfolio/distribution/overview', {
    shape: { 'data!': {} },
  });
