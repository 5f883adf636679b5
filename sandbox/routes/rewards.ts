import { ok, route } from '../routing';

export const rewardsRoutes = [
  route('GET', '/invest/api/account/cashback', { private: true }, ({ account }) =>
    ok({
      base_interest_rate: 0.01,
      base_term: 3,
      conditions: [],
      selection: account.cashback,
      total_investment_cancellation: account.freeCancellations,
    }),
  ),
];
