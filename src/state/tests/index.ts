import { assembleDuck, modalHandler } from '../framework';

export const PREFIX = 'tests';

/** Asks which way of investing suits the investor. */
export const welcomeTestModalHandler = modalHandler(PREFIX, 'welcome_test_modal');

export const { reducer, rootSaga } = assembleDuck(PREFIX, [welcomeTestModalHandler]);
