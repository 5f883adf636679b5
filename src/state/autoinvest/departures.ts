import type { AutoInvestRatingLimit, AutoInvestSettingsValues, Range } from '#/api/autoinvest';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';
import { isEmptyValue, parseFloatExt } from '#/utils/validators';

import { AccountType } from '../account/enums';

/*
 * Which changes of the settings end the strategy that an investor follows. The platform decides this; the app only has
 * to know when to ask first.
 */

type Values = AutoInvestSettingsValues;

/** A limit that was cleared differs from one that was never set, but neither limits anything. */
const differs = (saved: unknown, changed: unknown) =>
  saved !== changed && !(isEmptyValue(saved) && isEmptyValue(changed));

const rangeDiffers = (saved?: Range<string | number>, changed?: Range<string | number>): boolean =>
  differs(saved?.[0], changed?.[0]) || differs(saved?.[1], changed?.[1]);

/** A field may still hold the text that the investor has typed. An empty one is no number. */
const numberIn = (value: unknown) => (isEmptyValue(value) ? Number.NaN : parseFloatExt(value));

/** A strategy buys at any price from the lowest possible one up to the nominal value. */
const LEAST_PRICE = 0.1;
const NOMINAL_PRICE = 1;

function isMarketChanged({ market_loans: saved }: Values, { market_loans: changed }: Values) {
  if (Boolean(saved?.enable) !== Boolean(changed?.enable)) {
    return true;
  }
  return (
    changed?.enable === true &&
    (numberIn(changed.min_price) > LEAST_PRICE ||
      numberIn(changed.max_price) < NOMINAL_PRICE ||
      differs(saved?.min_ytm, changed.min_ytm) ||
      rangeDiffers(saved?.risk_level, changed.risk_level) ||
      rangeDiffers(saved?.duration, changed.duration))
  );
}

/** The smallest investment that a strategy makes by itself, in roubles. */
const STRATEGY_MINIMUM = 100;

function isMinimumRaised({ min_invest: saved }: Values, { min_invest: changed }: Values) {
  const amount = numberIn(changed?.amount);
  return (
    changed?.enabled === true &&
    amount !== STRATEGY_MINIMUM &&
    (saved?.enabled !== true || amount > numberIn(saved.amount))
  );
}

const OPEN: Range = [0, 0];

const isLimitChanged = (saved: AutoInvestRatingLimit, changed: AutoInvestRatingLimit) =>
  rangeDiffers(saved.interest_rate_level ?? OPEN, changed.interest_rate_level ?? OPEN) ||
  differs(saved.max_amount, changed.max_amount) ||
  differs(saved.max_duration, changed.max_duration) ||
  differs(saved.max_part, changed.max_part);

/** Whether a Premium or Ultra investor has changed what a strategy decides, such as the limits for a rating. */
export function isAutoInvestRatingsUpdate(saved: Values, changed: Values): boolean {
  const limitIn = ({ rating_limits }: Values, code: string) =>
    rating_limits?.find(({ rating }) => rating === code);
  return (
    isMinimumRaised(saved, changed) ||
    (changed.rentier_enabled && !saved.rentier_enabled) ||
    ALL_AVAILABLE_RATINGS.some((code) => {
      const before = limitIn(saved, code);
      const after = limitIn(changed, code);
      return after !== undefined && (!before || isLimitChanged(before, after));
    })
  );
}

const isRegularUpdate = (saved: Values, changed: Values) =>
  rangeDiffers(saved.risk_level, changed.risk_level) ||
  rangeDiffers(saved.duration, changed.duration) ||
  rangeDiffers(saved.interest_rate_level, changed.interest_rate_level) ||
  (['diversification_a', 'diversification_b', 'diversification_c'] as const).some((share) =>
    differs(saved[share], changed[share]),
  );

/** Whether saving these values ends the strategy that the investor follows. */
export function isAutoInvestSettingsUpdatesStrategy(
  accountType: number | undefined,
  saved: Values,
  changed: Values,
): boolean {
  if (isMarketChanged(saved, changed) || (changed.safe_enabled && !saved.safe_enabled)) {
    return true;
  }
  switch (accountType) {
    case AccountType.Regular:
      return isRegularUpdate(saved, changed);
    case AccountType.Premium:
    case AccountType.Ultra:
      return isAutoInvestRatingsUpdate(saved, changed);
    default:
      return false;
  }
}
