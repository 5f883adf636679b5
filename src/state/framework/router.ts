import { createType } from './createType';

export const PREFIX = 'router';

export const REDIRECT_TO_LOGIN = createType(PREFIX, 'REDIRECT_TO_LOGIN');

/** The server refuses access, or no access token can be had: the investor has to sign in again. */
export const redirectToLogin = () => ({ type: REDIRECT_TO_LOGIN });
