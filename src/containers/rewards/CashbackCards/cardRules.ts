import type { AccountCashback } from '#/api/rewards';
import { CashbackFirstPaymentBonusType } from '#/state/account/enums';
import { findCondition, progressTowards } from '#/state/account_cashback/rules';
import { numWordForm, parseDate } from '#/utils/format';

type Offer = AccountCashback | null | undefined;

const DAY = 86_400_000;

/** The best rate that a category of the month leads to. Absent if the offer names no categories. */
export function getBestRate(offer: Offer) {
  const rates = offer?.conditions?.map((condition) =>
    offer.extra_condition_available ? condition.extra_interest_rate : condition.interest_rate,
  );
  const raise = rates && Math.max(0, ...rates.map((rate) => rate || 0));
  return { raise, total: raise === undefined ? raise : (offer?.base_interest_rate || 0) + raise };
}

/** How far the investor has come in the category that they have chosen. */
export function getCardProgress(offer: Offer) {
  const chosen = findCondition(offer, offer?.selection ?? undefined);
  return { value: progressTowards(offer, chosen), max: chosen?.min_amount };
}

/** Says how long the bonus for a first top-up can still be earned. Without such a time there is no text. */
export function describeTimeLeft(offer: Offer, now = Date.now()): string | undefined {
  const expiration = parseDate(offer?.first_payment_boost_expiration_date, true);
  if (!expiration) {
    return undefined;
  }
  const days = Math.ceil((expiration.valueOf() - now) / DAY);
  return days < 1 ? 'Последний день' : `Действует ${numWordForm(days, 'day')}`;
}

const KNOWN_BONUSES = Object.values<string | undefined>(CashbackFirstPaymentBonusType);

const ORANGE = ['#E13C08', '#F88D51'] as const;
const PURPLE = ['#6708E1', '#F86F51'] as const;
const BLUE = ['#0838E1', '#51F894'] as const;

/** The colours of the card that offers a cashback. `isBonus` tells that it is one for the first top-up. */
export function getOfferLook(offer: Offer) {
  const type = offer?.first_payment_boost ? offer.first_payment_bonus_type : undefined;
  const isBonus = KNOWN_BONUSES.includes(type) && type !== undefined;
  const isOfBlogger = type === CashbackFirstPaymentBonusType.BLOGGER;
  return { isBonus, colors: isOfBlogger ? PURPLE : isBonus ? BLUE : ORANGE };
}
