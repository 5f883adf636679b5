import { ok, route } from '../routing';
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

export const analyticsRoutes = [
  route('GET', '/invest/api/portfolio/analytics', { private: true }, ({ account }) =>
    ok(portfolioAnalytics(account.contracts)),
  ),
  route('GET', '/invest/api/public/stats', { private: true }, () => ok(FIGURES)),
];
