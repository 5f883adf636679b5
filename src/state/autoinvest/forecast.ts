import type { AutoInvestStrategyType } from '#/api/app';
import type {
  AutoInvestRatingLimit,
  AutoInvestRatingRecord,
  AutoInvestRatingsGroup,
  AutoInvestSettings,
  Range,
} from '#/api/autoinvest';
import { findKnown } from '#/utils/orNewer';
import { getRatingGroup, type RatingGroup } from '#/utils/ratings';

import { AccountType } from '../account/enums';

/*
 * What autoinvest is expected to earn. Screens import this file directly, because the app needs no forecast to start.
 * Rates and shares are fractions, sums are roubles, and 0 leaves an end of a range open.
 */

/** What a sum grows to, for the lowest and the highest expected yield. Without any month there are no figures. */
export type ExpectedCalculatorResult = {
  minIncome?: number;
  maxIncome?: number;
  minIncomeReinvestment?: number;
  maxIncomeReinvestment?: number;
  minCapital?: number;
  maxCapital?: number;
  minCapitalReinvestment?: number;
  maxCapitalReinvestment?: number;
};

export type Forecast = ExpectedCalculatorResult & { minYield: number; maxYield: number };

type Savings = {
  months: number;
  /** The first investment. */
  initial: number;
  /** What is added at the end of every month. It earns from the next month on. */
  monthly: number;
};

function grow({ months, initial, monthly }: Savings, yearlyYield: number) {
  const rate = yearlyYield / 12;
  const plain = { income: 0, capital: initial };
  const reinvested = { income: 0, capital: initial };
  for (let month = 0; month < months; month += 1) {
    const interest = (initial + monthly * month) * rate;
    plain.income += interest;
    plain.capital += monthly + interest;
    const compound = reinvested.capital * rate;
    reinvested.income += compound;
    reinvested.capital += monthly + compound;
  }
  return { plain, reinvested };
}

export function getExpectedCalculatorResult(
  savings: Savings,
  minYield: number,
  maxYield: number,
): ExpectedCalculatorResult {
  if (savings.months <= 0) {
    return {};
  }
  const min = grow(savings, minYield);
  const max = grow(savings, maxYield);
  return {
    minIncome: min.plain.income,
    maxIncome: max.plain.income,
    minIncomeReinvestment: min.reinvested.income,
    maxIncomeReinvestment: max.reinvested.income,
    minCapital: min.plain.capital,
    maxCapital: max.plain.capital,
    minCapitalReinvestment: min.reinvested.capital,
    maxCapitalReinvestment: max.reinvested.capital,
  };
}

export const getMidInterestRate = (min: number, max: number) => (max + min) / 2;

/** How much a share of one company above 2% costs: a quarter of a point of yield for every point of share. */
export const getOverDiversification = (share: number | null | undefined) =>
  share && share > 0.02 ? ((share - 0.02) / 0.001) * 0.00025 : 0;

/** The yield while no rating fits, and the least that short terms leave of it. */
const LEAST_RATE = 0.05;

/** Long terms add a little to the yield, and terms below a year take much from it. */
function withTerm(rate: number, longest: number | null | undefined): number {
  if (longest === null || longest === undefined) {
    return rate;
  }
  if (longest === 0 || longest >= 24) {
    return rate + 0.002;
  }
  return longest >= 1 && longest <= 11 ? Math.max(rate - (12 - longest) * 0.01, LEAST_RATE) : rate;
}

export type ForecastOptions = {
  /** Whether the values are the saved settings, or those of the calculator. */
  mode: 'setting' | 'calculator';
  /** The codes of the best and the worst rating. An end that is missing or unknown is open. */
  risk_level: readonly (string | undefined)[];
  years: number;
  initial: number;
  monthly: number;
  /** Months. */
  duration: Range;
  strategy?: AutoInvestSettings['strategy'];
  /** What loans of each rating yield, the most reliable first. */
  ratings: readonly AutoInvestRatingRecord[];
  interest_rate_level: Range;
  /** The largest share of the portfolio for one company, by the group of its rating. */
  diversification_a: number;
  diversification_b: number;
  diversification_c: number;
  rating_limits?: readonly AutoInvestRatingLimit[];
  /** Whether the investor takes part in bonus programmes. */
  bonus?: boolean;
  accountType?: number;
};

/** True if each rating has limits of its own, which then count in place of the shares and the term for all. */
function hasOwnLimits({ mode, strategy, accountType }: ForecastOptions): boolean {
  const isRegular = accountType === AccountType.Regular;
  return mode === 'setting' && !strategy && accountType !== undefined && !isRegular;
}

function chooseRatings(options: ForecastOptions): readonly AutoInvestRatingRecord[] {
  const { risk_level, interest_rate_level, rating_limits = [] } = options;
  const isExcluded = (index: number) =>
    rating_limits[index]?.max_part === 0 || rating_limits[index]?.max_amount === 0;
  const ratings = hasOwnLimits(options)
    ? options.ratings.filter((_, index) => !isExcluded(index))
    : options.ratings;

  const placeOf = (code: string | undefined) => ratings.findIndex(({ rating }) => rating === code);
  const first = placeOf(risk_level[0]);
  const last = placeOf(risk_level[1]);
  const [min, max] = interest_rate_level;
  return ratings
    .slice(Math.max(first, 0), last < 0 ? undefined : last + 1)
    .filter(
      ({ max_interest_rate: rate = Number.NaN }) =>
        (min === 0 || min <= rate) && (max === 0 || max >= rate),
    );
}

/** How much of the money each group of ratings gets. */
const WEIGHTS: Readonly<Record<RatingGroup, number>> = { A: 0.8, B: 5, C: 4.2 };

/** Returns what loans of a rating yield after losses. A figure that the platform leaves out makes it NaN. */
function netRateOf(
  { rating, pd = Number.NaN, ...rates }: AutoInvestRatingRecord,
  group: RatingGroup,
  options: ForecastOptions,
): number {
  const { min_interest_rate: min = Number.NaN, max_interest_rate: max = Number.NaN } = rates;
  const loss = pd * 0.6 * 0.95;
  if (options.strategy) {
    return getMidInterestRate(min, max) - loss;
  }
  const shares = {
    A: options.diversification_a,
    B: options.diversification_b,
    C: options.diversification_c,
  };
  const own = hasOwnLimits(options)
    ? (options.rating_limits?.find((limit) => limit.rating === rating) ?? { rating })
    : undefined;
  const share = own ? own.max_part : shares[group];
  const net = getMidInterestRate(min, max) - (loss + getOverDiversification(share));
  return own ? withTerm(net, own.max_duration) : net;
}

/** Returns the mean yield of the ratings that the settings allow. */
function getBaseRate(options: ForecastOptions): number {
  let sum = 0;
  let weights = 0;
  for (const record of chooseRatings(options)) {
    const group = getRatingGroup(record.rating);
    if (group) {
      sum += netRateOf(record, group, options) * WEIGHTS[group];
      weights += WEIGHTS[group];
    }
  }
  return weights === 0 ? LEAST_RATE : sum / weights;
}

/** What a strategy adds to the yield, and how far the lowest and the highest one lie apart. */
const STRATEGIES: Readonly<Record<AutoInvestStrategyType, { extra: number; spread: number }>> = {
  conservative: { extra: -0.01, spread: 0.5 },
  balanced: { extra: 0, spread: 1 },
  aggressive: { extra: 0.01, spread: 2 },
};

/** Estimates what autoinvest yields in a year, and what it earns within the given years. */
export function yieldCalculatorLogic(options: ForecastOptions): Forecast {
  const { strategy, bonus, years, initial, monthly } = options;
  const [shortest, longest] = options.duration;
  let base = getBaseRate(options) + (bonus ? 0.02 : 0);
  if (!strategy && !hasOwnLimits(options) && shortest >= 0) {
    const isForAll = options.mode === 'calculator' || options.accountType === AccountType.Regular;
    base = isForAll ? withTerm(base, longest) : base;
  }
  // The balanced strategy stands in for one that the app doesn't know. Its spread is also that of no strategy.
  const { extra, spread } = findKnown(STRATEGIES, strategy) ?? STRATEGIES.balanced;
  if (strategy) {
    base = base + 0.002 + extra;
  }
  const minYield = base * (1 - spread * base);
  const maxYield = base * (1 + spread * base);
  const savings = { months: years * 12, initial, monthly };
  return { ...getExpectedCalculatorResult(savings, minYield, maxYield), minYield, maxYield };
}

export const ratingRecordsOf = (groups: readonly AutoInvestRatingsGroup[]) =>
  groups.flatMap(({ records }) => records);

const OPEN: Range = [0, 0];

/** Estimates what a sum earns within a year by the saved settings. */
export function forecastOfSettings(
  { strategy, values }: AutoInvestSettings,
  groups: readonly AutoInvestRatingsGroup[],
  more: Pick<ForecastOptions, 'initial' | 'bonus' | 'accountType' | 'strategy'>,
): Forecast {
  return yieldCalculatorLogic({
    ...values,
    // The platform may leave out ranges that limit nothing.
    risk_level: values.risk_level ?? [],
    duration: values.duration ?? OPEN,
    interest_rate_level: values.interest_rate_level ?? OPEN,
    strategy,
    mode: 'setting',
    years: 1,
    monthly: 0,
    ratings: ratingRecordsOf(groups),
    ...more,
  });
}
