/*
 * Checks how one change in the calculator spreads to its other values, and which band of a
 * strategy a balance falls into. In the first table, each row gives the starting values, a change
 * and what else should move with it. The result of followChange is merged over the start and
 * compared as a whole, so an unexpected side effect fails as well. The second table asks
 * getCurrentStrategyRatings directly about balances around the limit of a band.
 */
import type { AutoInvestStrategyInfo } from '#/api/autoinvest';
import type { AutoInvestCalculatorValues } from '#/state/autoinvest';

import { followChange, getCurrentStrategyRatings } from './calculatorRules';

/**
 * The second band has no balance_limit, so it takes every balance from 100,000 upwards.
 */
const BOLD: AutoInvestStrategyInfo = {
  strategy: 'aggressive',
  title: 'Агрессивная',
  settings: [
    { balance_limit: 100_000, rating_a: 0.02, rating_b: 0.04, rating_c: 0.03 },
    { rating_a: 0.01, rating_b: 0.02, rating_c: 0.015 },
  ],
};
const BALANCED = { ...BOLD, strategy: 'balanced' } as const;
const STRATEGIES = [BALANCED, BOLD];

/**
 * The shares of 0.03 differ from those of the first band and from the 0.02 that is set when a
 * strategy ends, so an overwritten value shows.
 */
const OWN: AutoInvestCalculatorValues = {
  initial_amount: 50_000,
  monthly_amount: 0,
  investment_term: 1,
  risk_level: ['AA', 'B'],
  interest_rate: [0.15, 0],
  duration: [3, 12],
  diversification_a: 0.03,
  diversification_b: 0.03,
  diversification_c: 0.03,
  reinvest: true,
  bonus_programs: false,
  current_strategy: null,
};

/**
 * What OWN becomes under the aggressive strategy: 50,000 lies in the first band. The bonus is on,
 * so that the rows which end the strategy can see it go off.
 */
const FOLLOWED: AutoInvestCalculatorValues = {
  ...OWN,
  risk_level: ['AAA+', 'C'],
  interest_rate: [0, 0],
  duration: [0, 0],
  diversification_a: 0.02,
  diversification_b: 0.04,
  diversification_c: 0.03,
  bonus_programs: true,
  current_strategy: 'aggressive',
};

const sharesOf = (a: number, b: number, c: number) => ({
  diversification_a: a,
  diversification_b: b,
  diversification_c: c,
});

/** What is left when a strategy ends. */
const ENDED = { ...sharesOf(0.02, 0.02, 0.02), bonus_programs: false, current_strategy: null };

// The fifth element replaces STRATEGIES. A null there gets through, because a default parameter
// only stands in for undefined.
it.each<
  [string, AutoInvestCalculatorValues, Partial<AutoInvestCalculatorValues>, object, unknown?]
>([
  ['a new amount changes nothing else without a strategy', OWN, { initial_amount: 200_000 }, {}],
  [
    'a new amount leads a strategy to its next band',
    FOLLOWED,
    { initial_amount: 100_000 },
    sharesOf(0.01, 0.02, 0.015),
  ],
  [
    'a strategy sets its values',
    OWN,
    { current_strategy: 'aggressive' },
    {
      ...FOLLOWED,
      bonus_programs: false,
    },
  ],
  [
    'a strategy that is not known yet changes nothing else',
    OWN,
    { current_strategy: 'aggressive' },
    {},
    null,
  ],
  [
    'bonus programmes need a strategy',
    OWN,
    { bonus_programs: true },
    {
      ...FOLLOWED,
      current_strategy: 'balanced',
    },
  ],
  [
    'another range of ratings ends the strategy, and stays',
    FOLLOWED,
    {
      risk_level: ['A', 'B'],
    },
    ENDED,
  ],
  [
    'another share ends the strategy, and stays',
    FOLLOWED,
    { diversification_b: 0.01 },
    {
      ...ENDED,
      diversification_b: 0.01,
    },
  ],
  ['the least share leaves the strategy', FOLLOWED, { diversification_b: 0.005 }, {}],
  ['reinvestment leaves the strategy', FOLLOWED, { reinvest: false }, {}],
  ['switching the strategy off also ends the bonus', FOLLOWED, { current_strategy: null }, ENDED],
])('%s', (_, values, change, others, strategies = STRATEGIES) => {
  const next = { ...values, ...followChange(values, change, strategies as typeof STRATEGIES) };
  // The change is spread last: whatever else moves, the value that the investor has just entered
  // must survive.
  expect(next).toEqual({ ...values, ...others, ...change });
});

// The limit itself already belongs to the next band: 99,999 gets 0.02 and 100,000 gets 0.01.
it.each([
  [99_999, 0.02],
  [100_000, 0.01],
  [1e12, 0.01],
])('a balance of %s gets the share %s', (balance, share) => {
  expect(getCurrentStrategyRatings('aggressive', STRATEGIES, balance)?.rating_a).toBe(share);
});
