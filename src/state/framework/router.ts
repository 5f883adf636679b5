import { createType } from './store/createType';
import { isSessionCurrent, put } from './store/effects';
import type { Step } from './store/types';

export const PREFIX = 'router';

export const REDIRECT_TO_LOGIN = createType(PREFIX, 'REDIRECT_TO_LOGIN');

/** Makes the investor sign in again. Dispatched when the platform refuses access, or there is no access token. */
export const redirectToLogin = () => ({ type: REDIRECT_TO_LOGIN });

/** Leads to the sign-in after a refusal, unless the task's session has ended: the next investor wasn't refused. */
export function* leadToLogin(): Step {
  if (yield* isSessionCurrent()) {
    yield* put(redirectToLogin());
  }
}
