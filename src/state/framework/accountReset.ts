import { createType } from './createType';
import { PREFIX } from './globalFetchState';

export const RESET_ACCOUNT = createType(PREFIX, 'RESET_ACCOUNT');

/**
 * Resets every state module that the registry marks with `ofAccount`, and its forms, so that the next investor on this
 * phone sees nothing of the last one. Dispatched at a sign-out and at a change of account.
 */
export const resetAccount = () => ({ type: RESET_ACCOUNT });
