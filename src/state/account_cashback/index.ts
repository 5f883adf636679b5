import { assembleDuck, modalHandler } from '../framework';

export const PREFIX = 'account_cashback';

/** The window in which the investor chooses the month's cashback. */
export const accountCashbackModalHandler = modalHandler(PREFIX, 'cashback_modal');

export const { reducer, rootSaga } = assembleDuck(PREFIX, [accountCashbackModalHandler]);
