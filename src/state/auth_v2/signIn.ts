import type { AuthTokenPair } from '#/api/signIn';

import { getAccessToken, tokenHandler } from '../auth';
import { createType, put, select, type Step } from '../framework';

import { PREFIX } from './lastSuccessLoginHandler';
import { forgetCodes } from './screenState';

/** Somebody has just proven who they are; their tokens are stored. */
export const AUTH_LOGIN = createType(PREFIX, 'login');

/** The date is left out, so that the first request exchanges the tokens: the server judges them by that. */
export function* performLoginWithTokens(access: string, refresh: string): Step {
  yield* put(tokenHandler.update({ access, refresh, createdDate: null }));
  yield* put({ type: AUTH_LOGIN });
}

const isText = (value: unknown) => typeof value === 'string' && value !== '';

export const isTokenPair = (answer?: Partial<AuthTokenPair>): answer is AuthTokenPair =>
  isText(answer?.access) && isText(answer?.refresh);

/** Ends a sign-in, or a registration. Whoever has come in by a link meanwhile stays: their account is on the screen. */
export function* enter({ access, refresh }: AuthTokenPair): Step {
  yield* put(forgetCodes());
  if (!(yield* select(getAccessToken))) {
    yield* performLoginWithTokens(access, refresh);
  }
}
