import { createType } from './createType';
import { PREFIX } from './globalFetchState';

export const RESET_ACCOUNT = createType(PREFIX, 'RESET_ACCOUNT');

/**
 * Puts back all that one investor has seen, typed and chosen, for the next one on the same phone: every state module
 * that the registry gives to the account. Dispatched when a session has ended or another account's has begun.
 */
export const resetAccount = () => ({ type: RESET_ACCOUNT });
