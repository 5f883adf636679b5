import type { AuthTokenPair } from '#/api/signIn';

import { getAccessToken, tokenHandler } from '../auth';
import { createType, put, select, type Step } from '../framework';

import { PREFIX } from './lastSuccessLoginHandler';
import { forgetCodes } from './screenState';

/** Dispatched after somebody has signed in and their tokens are stored. */
export const AUTH_LOGIN = createType(PREFIX, 'login');

/**
 * Stores the tokens of a new session. They get no date, so that the first request exchanges them. The platform then
 * decides whether they are valid.
 */
export function* performLoginWithTokens(access: string, refresh: string): Step {
  yield* put(tokenHandler.update({ access, refresh, createdDate: null }));
  yield* put({ type: AUTH_LOGIN });
}

const isText = (value: unknown) => typeof value === 'string' && value !== '';

export const isTokenPair = (answer?: Partial<AuthTokenPair>): answer is AuthTokenPair =>
  isText(answer?.access) && isText(answer?.refresh);

/**
 * Completes a sign-in or registration. If a link has signed somebody in meanwhile, they stay signed in, because their
 * account is already on the screen.
 */
export function* enter({ access, refresh }: AuthTokenPair): Step {
  yield* put(forgetCodes());
  if (!(yield* select(getAccessToken))) {
    yield* performLoginWithTokens(access, refresh);
  }
}
