import type { Middleware, UnknownAction } from 'redux';

import { createType } from './createType';
import { forgetSelected } from './whenAsked';

export const RESET_ACCOUNT = createType('GLOBAL_API', 'RESET_ACCOUNT');

/**
 * Resets every state module that the registry marks with `ofAccount`, and its forms, so that the next investor on this
 * phone sees nothing of the last one. Dispatched at a sign-out and at a change of account.
 */
export const resetAccount = () => ({ type: RESET_ACCOUNT });

/** Makes an account reset forget, too, what memoised selectors have made of the account's data. */
export const forgetOnReset: Middleware = () => (next) => (action) => {
  if ((action as UnknownAction).type === RESET_ACCOUNT) {
    forgetSelected();
  }
  return next(action);
};
