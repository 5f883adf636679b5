import { apiGetAccountCashback } from '#/api/rewards';

import { assembleDuck, modalHandler, simpleApiHandler } from '../framework';

export const PREFIX = 'account_cashback';

/** The cashback that the platform offers this month. */
export const accountCashbackHandler = simpleApiHandler(PREFIX, 'cashback', apiGetAccountCashback);

/** The window in which the investor chooses the month's cashback. */
export const accountCashbackModalHandler = modalHandler(PREFIX, 'cashback_modal');

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  accountCashbackHandler,
  accountCashbackModalHandler,
]);
