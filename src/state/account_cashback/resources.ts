import {
  apiGetAccountCashback,
  apiGetAllBonusList,
  apiGetFrostLotteryState,
  apiGetReferralStats,
} from '#/api/rewards';

import { modalHandler, simpleApiHandler, type StoreState } from '../framework';

export const PREFIX = 'account_cashback';

/** The cashback that the platform offers this month. */
export const accountCashbackHandler = simpleApiHandler(PREFIX, 'cashback', apiGetAccountCashback);

/** The month's offer or, while that is loaded again, the last known one. */
export const getCashbackOffer = (state: StoreState) =>
  accountCashbackHandler.selector(accountCashbackHandler.showLast(state));

/** The window that confirms the choice of a category. */
export const accountCashbackConfirmModalHandler = modalHandler(PREFIX, 'cashback_confirm_modal');

/** The window that suggests a top-up, the last one after a choice. */
export const accountCashbackNavigateToAddFundsModalHandler = modalHandler(
  PREFIX,
  'cashback_navigate_to_add_funds_modal',
);

/** The bonus programmes of the account, running and finished ones. */
export const bonusListHandler = simpleApiHandler(PREFIX, 'bonus_programs', apiGetAllBonusList, {
  selectResult: ({ programs }) => programs,
});

/** Who has come to the platform by the investor's invitation. */
export const bonusReferralStatsHandler = simpleApiHandler(PREFIX, 'referral', apiGetReferralStats);

export const getBonusReferralStats = bonusReferralStatsHandler.selector;

/** The lottery before the New Year. */
export const frostLotteryStateHandler = simpleApiHandler(
  PREFIX,
  'frost_lottery',
  apiGetFrostLotteryState,
);
