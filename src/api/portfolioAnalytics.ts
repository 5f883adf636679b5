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
