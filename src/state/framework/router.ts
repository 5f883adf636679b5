import { createType } from './createType';
import { isSessionCurrent, put } from './effects';
import type { Step } from './types';

export const PREFIX = 'router';

export const REDIRECT_TO_LOGIN = createType(PREFIX, 'REDIRECT_TO_LOGIN');

/** The server refuses access, or no access token can be had: the investor has to sign in again. */
export const redirectToLogin = () => ({ type: REDIRECT_TO_LOGIN });

/** For whoever is refused. When their session has ended meanwhile, the refusal isn't the next investor's. */
export function* leadToLogin(): Step {
  if (yield* isSessionCurrent()) {
    yield* put(redirectToLogin());
  }
}
