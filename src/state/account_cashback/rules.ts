import type { AccountCashback, CashbackCondition, CashbackSelection } from '#/api/rewards';
import { formatDate } from '#/utils/format';

import { AccountFeaturesType, CashbackSelectionType } from '../account/enums';

// These rules are apart from the module's index, because the app's start doesn't need them.

type Offer = AccountCashback | null | undefined;

export const findCondition = (offer: Offer, selection?: Pick<CashbackSelection, 'condition_id'>) =>
  offer?.conditions?.find(({ condition_id }) => condition_id === selection?.condition_id);

/** How much of a category's sum the investor has topped up, as a fraction. It may exceed 1. */
export const progressTowards = (offer: Offer, condition?: CashbackCondition) =>
  (offer?.active_amount && condition?.min_amount && offer.active_amount / condition.min_amount) ||
  0;

/** Whether the investor has done everything for the cashback of the category that they have taken. */
export function isCashbackConditionsCompletedByUser(offer: Offer): boolean {
  const selection = offer?.selection;
  const condition = selection && findCondition(offer, selection);
  if (!condition) {
    return false;
  }
  if (selection.extra && offer.extra_condition_available && !offer.extra_completed) {
    return false;
  }
  return (offer.active_amount ?? 0) >= condition.min_amount;
}

const RATE: string = CashbackSelectionType.INTEREST_RATE;

/** What a category adds to the base cashback. A category without an "extra" raise adds its usual one. */
function getRaise(offer: AccountCashback, condition: CashbackCondition, selection: Raise): number {
  const isRate = selection.type === RATE;
  const usual = isRate ? condition.interest_rate : condition.term;
  const extra = isRate ? condition.extra_interest_rate : condition.extra_term;
  return (offer.extra_condition_available && selection.extra && extra) || usual || 0;
}

type Raise = Pick<CashbackSelection, 'type' | 'extra'>;

const totalOf =
  (type: string, base: 'base_interest_rate' | 'base_term') =>
  (offer: AccountCashback, condition?: CashbackCondition, selection?: Raise): number =>
    (offer[base] || 0) +
    (condition && selection?.type === type ? getRaise(offer, condition, selection) : 0);

/** The yearly rate of the cashback with the raise of a category, if that is what the category raises. */
export const getTotalCashbackInterestRate = totalOf(
  CashbackSelectionType.INTEREST_RATE,
  'base_interest_rate',
);

/** The months of the cashback, in the same way. */
export const getTotalCashbackTerm = totalOf(CashbackSelectionType.TERM, 'base_term');

/**
 * Says how the home screen shows the month's cashback: by which key it remembers that the card was closed, and when a
 * closed card comes back. Nothing if the card has no place there, as without an offer: a press would show nothing.
 */
export function getCashbackAlert(offer: Offer, features: readonly string[] = []) {
  const isDone =
    isCashbackConditionsCompletedByUser(offer) &&
    !features.includes(AccountFeaturesType.CASHBACK_EDIT);
  return !offer || offer.disabled || isDone
    ? undefined
    : {
        key: `cashback_${formatDate(offer.start_date)}`,
        closable: true,
        important: true,
        end_date: offer.end_date,
      };
}
