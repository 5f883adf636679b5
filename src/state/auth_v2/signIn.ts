import { tokenHandler } from '../auth';
import { createType, put, type Step } from '../framework';

import { PREFIX } from './lastSuccessLoginHandler';

/** Somebody has just proven who they are; their tokens are stored. */
export const AUTH_LOGIN = createType(PREFIX, 'login');

/** The date is left out, so that the first request exchanges the tokens: the server judges them by that. */
export function* performLoginWithTokens(access: string, refresh: string): Step {
  yield* put(tokenHandler.update({ access, refresh, createdDate: null }));
  yield* put({ type: AUTH_LOGIN });
}
