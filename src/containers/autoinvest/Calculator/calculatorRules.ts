import type { AutoInvestStrategyInfo } from '#/api/autoinvest';
import type { AutoInvestCalculatorValues } from '#/state/autoinvest';
import { MAX_RATING, MIN_RATING } from '#/utils/ratings';

import { isInBand, startOf } from '../AutoinvestScreen/bands';

/*
 * What a change in the calculator does to its other values. Each function returns all that changes, so that the store is
 * updated once.
 */

type Values = AutoInvestCalculatorValues;
type Strategies = readonly AutoInvestStrategyInfo[] | null | undefined;

const ALL_RATINGS = [MIN_RATING, MAX_RATING] as const;
const OPEN = [0, 0] as const;

/** Where the investor begins without a strategy. Bonus programmes need one. */
export const WITHOUT_STRATEGY = {
  risk_level: ALL_RATINGS,
  diversification_a: 0.02,
  diversification_b: 0.02,
  diversification_c: 0.02,
  bonus_programs: false,
  current_strategy: null,
} satisfies Partial<Values>;

/** The shares that a strategy gives to one company at this balance. */
export function getCurrentStrategyRatings(
  strategy: Values['current_strategy'],
  strategies: Strategies,
  balance: number,
) {
  const bands = strategies?.find((info) => info.strategy === strategy)?.settings ?? [];
  return bands.find((band, index) => isInBand(balance, startOf(bands, index), band.balance_limit));
}

/** Returns the values that the chosen strategy decides: none without one, or until the strategies are loaded. */
export function valuesOfStrategy(
  { current_strategy, initial_amount }: Values,
  strategies: Strategies,
): Partial<Values> {
  const shares = getCurrentStrategyRatings(current_strategy, strategies, initial_amount);
  return shares
    ? {
        diversification_a: shares.rating_a ?? 0,
        diversification_b: shares.rating_b ?? 0,
        diversification_c: shares.rating_c ?? 0,
        risk_level: ALL_RATINGS,
        interest_rate: OPEN,
        duration: OPEN,
      }
    : {};
}

const DECIDED_BY_STRATEGY = new Set([
  'risk_level',
  'interest_rate',
  'duration',
  'diversification_a',
  'diversification_b',
  'diversification_c',
]);

/** The least share that can be chosen. A strategy goes on with it. */
const LEAST_SHARE = 0.005;

const endsStrategy = (change: Partial<Values>) =>
  change.current_strategy === null ||
  Object.entries(change).some(
    ([name, value]) => DECIDED_BY_STRATEGY.has(name) && value !== LEAST_SHARE,
  );

/** Returns everything that changes with what the investor has changed. */
export function followChange(
  values: Values,
  change: Partial<Values>,
  strategies: Strategies,
): Partial<Values> {
  if (values.current_strategy && endsStrategy(change)) {
    return { ...WITHOUT_STRATEGY, ...change };
  }
  const chosen: Partial<Values> =
    change.bonus_programs && !values.current_strategy
      ? { ...change, current_strategy: 'balanced' }
      : change;
  return 'current_strategy' in chosen || 'initial_amount' in chosen
    ? { ...chosen, ...valuesOfStrategy({ ...values, ...chosen }, strategies) }
    : chosen;
}
