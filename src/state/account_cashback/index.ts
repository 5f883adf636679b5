import { assembleDuck, onEvery } from '../framework';

import {
  accountCashbackChooseHandler,
  accountCashbackEditHandler,
  accountCashbackModalHandler,
  provideOffer,
} from './choice';
import {
  accountCashbackFeedbackCommentFormHandler,
  accountCashbackFeedbackHandler,
  accountCashbackFeedbackModalHandler,
} from './feedback';
import {
  accountCashbackConfirmModalHandler,
  accountCashbackHandler,
  accountCashbackNavigateToAddFundsModalHandler,
  bonusListHandler,
  bonusReferralStatsHandler,
  frostLotteryStateHandler,
  PREFIX,
} from './resources';

export {
  accountCashbackChooseHandler,
  accountCashbackEditHandler,
  accountCashbackModalHandler,
} from './choice';
export {
  accountCashbackFeedbackCommentFormHandler,
  accountCashbackFeedbackHandler,
  accountCashbackFeedbackModalHandler,
  accountCashbackFeedbackValues,
} from './feedback';
export {
  accountCashbackConfirmModalHandler,
  accountCashbackHandler,
  accountCashbackNavigateToAddFundsModalHandler,
  bonusListHandler,
  bonusReferralStatsHandler,
  frostLotteryStateHandler,
  getBonusReferralStats,
  getCashbackOffer,
  PREFIX,
} from './resources';

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    accountCashbackHandler,
    accountCashbackFeedbackHandler,
    accountCashbackChooseHandler,
    accountCashbackModalHandler,
    accountCashbackConfirmModalHandler,
    accountCashbackFeedbackModalHandler,
    accountCashbackFeedbackCommentFormHandler,
    accountCashbackNavigateToAddFundsModalHandler,
    accountCashbackEditHandler,
    bonusListHandler,
    bonusReferralStatsHandler,
    frostLotteryStateHandler,
  ],
  onEvery(accountCashbackModalHandler.OPEN, provideOffer),
);
