import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';

import { AccountType } from '../account/enums';

import { getOverDiversification, yieldCalculatorLogic, type ForecastOptions } from './forecast';

const RATINGS = [
  { rating: 'A', min_interest_rate: 0.14, max_interest_rate: 0.16, pd: 0.02 },
  { rating: 'BB', min_interest_rate: 0.16, max_interest_rate: 0.2, pd: 0.03 },
];

const EXAMPLE: ForecastOptions = {
  mode: 'calculator',
  risk_level: ['A', 'BB'],
  years: 1,
  initial: 100_000,
  monthly: 10_000,
  duration: [0, 0],
  ratings: RATINGS,
  interest_rate_level: [0, 0],
  diversification_a: 0.03,
  diversification_b: 0.02,
  diversification_c: 0.02,
};

it('forecasts income and capital with and without reinvestment', () => {
  const { minYield, maxYield, ...sums } = yieldCalculatorLogic(EXAMPLE);
  expect([minYield.toFixed(6), maxYield.toFixed(6)]).toEqual(['0.135217', '0.187190']);
  const rounded = Object.entries(sums).map(([name, sum]) => [name, Number(sum.toFixed(2))]);
  expect(Object.fromEntries(rounded)).toEqual({
    minIncome: 20_958.62,
    maxIncome: 29_014.45,
    minIncomeReinvestment: 22_115.45,
    maxIncomeReinvestment: 31_261.57,
    minCapital: 240_958.62,
    maxCapital: 249_014.45,
    minCapitalReinvestment: 242_115.45,
    maxCapitalReinvestment: 251_261.57,
  });
});

/** The middle of the expected yields, which is the rate that the settings lead to. */
const rateFor = (change: Partial<ForecastOptions>) => {
  const { minYield, maxYield } = yieldCalculatorLogic({ ...EXAMPLE, ...change });
  return (minYield + maxYield) / 2;
};

const SAVED = { mode: 'setting', accountType: AccountType.Regular } as const;
const BACKWARDS = { risk_level: ['BB', 'A'] };
const BASE = 0.159203;
// The mean without the cost of a large share.
const BY_STRATEGY = 0.159548;

it.each<[string, Partial<ForecastOptions>, number]>([
  ['any term', {}, BASE + 0.002],
  ['terms up to 24 months', { duration: [0, 24] }, BASE + 0.002],
  ['terms up to 23 months', { duration: [0, 23] }, BASE],
  ['terms up to 12 months', { duration: [0, 12] }, BASE],
  ['terms up to 11 months', { duration: [0, 11] }, BASE - 0.01],
  ['terms of one month', { duration: [0, 1] }, 0.05],
  ['terms of one month with a bonus', { duration: [0, 1], bonus: true }, 0.069203],
  ['rates from 17%', { interest_rate_level: [0.17, 0] }, 0.1649],
  ['rates up to 16%', { interest_rate_level: [0, 0.16] }, 0.1361 + 0.002],
  ['rates that nobody pays', { interest_rate_level: [0.21, 0] }, 0.052],
  ['ratings in the wrong order', BACKWARDS, 0.052],
  ['no known ratings', { ratings: [] }, 0.052],
  ['a calm strategy', { strategy: 'conservative' }, BY_STRATEGY - 0.008],
  ['a balanced strategy', { strategy: 'balanced', duration: [0, 1] }, BY_STRATEGY + 0.002],
  ['a strategy that the app does not know', { strategy: 'newer' }, BY_STRATEGY + 0.002],
  ['a bold strategy with a bonus', { strategy: 'aggressive', bonus: true }, BY_STRATEGY + 0.032],
  ['saved settings of a Regular account', SAVED, BASE + 0.002],
  ['saved settings without ratings', { ...SAVED, risk_level: [] }, BASE + 0.002],
  ['saved settings of nobody known', { mode: 'setting' }, BASE],
])('with %s', (_, change, rate) => {
  expect(rateFor(change)).toBeCloseTo(rate, 6);
});

it.each([
  ['conservative', 0.5],
  ['balanced', 1],
  ['aggressive', 2],
] as const)('a %s strategy spreads the yield by %s', (strategy, spread) => {
  const { minYield, maxYield } = yieldCalculatorLogic({ ...EXAMPLE, strategy });
  const rate = rateFor({ strategy });
  expect(maxYield - minYield).toBeCloseTo(2 * spread * rate * rate, 9);
});

it.each([
  [0.02, 0],
  [0.03, 0.0025],
  [0.05, 0.0075],
])('a share of %s in one company costs %s of the yield', (share, cost) => {
  expect(getOverDiversification(share)).toBeCloseTo(cost, 9);
});

it('without a year there are yields, but no sums', () => {
  const { minYield, maxYield, ...sums } = yieldCalculatorLogic({ ...EXAMPLE, years: 0 });
  expect([minYield > 0, maxYield > minYield, sums]).toEqual([true, true, {}]);
});

describe('with limits for each rating', () => {
  const ratings = ALL_AVAILABLE_RATINGS.map(
    (rating) => RATINGS.find((known) => known.rating === rating) ?? { rating },
  );
  const only = (limits: Record<string, object>): Partial<ForecastOptions> => ({
    mode: 'setting',
    accountType: AccountType.Premium,
    ratings,
    risk_level: [],
    duration: [0, 1],
    rating_limits: ALL_AVAILABLE_RATINGS.map((rating) =>
      Object.assign({ rating, max_part: 0 }, limits[rating]),
    ),
  });
  const set = { max_part: 0.02 };
  it.each<[string, Record<string, object>, number]>([
    ['only those with a share count', { BB: set }, 0.1629],
    ['those with no amount are left out', { A: { ...set, max_amount: 0 }, BB: set }, 0.1629],
    ['a large share costs yield', { BB: { max_part: 0.03 } }, 0.1604],
    ['an unset share costs nothing', { BB: { max_part: null } }, 0.1629],
    ['a long term adds to it', { BB: { ...set, max_duration: 0 } }, 0.1649],
    ['a short term takes from it', { BB: { ...set, max_duration: 11 } }, 0.1529],
  ])('%s', (_, limits, rate) => {
    expect(rateFor(only(limits))).toBeCloseTo(rate, 6);
  });
});
