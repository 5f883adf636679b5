import { assembleDuck, modalHandler } from '../framework';

export const PREFIX = 'tests';

/** The welcome test, which finds out which strategy suits the investor. */
export const welcomeTestModalHandler = modalHandler(PREFIX, 'welcome_test_modal');

export const { reducer, rootSaga } = assembleDuck(PREFIX, [welcomeTestModalHandler]);
