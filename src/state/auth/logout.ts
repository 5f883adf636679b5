import { createType, onEvery, put, type Step } from '../framework';

import { PREFIX, tokenHandler } from './tokenHandler';

export const LOGOUT_ACTION = createType(PREFIX, 'LOGOUT');

/** Signs the investor out; the modules that hold something of theirs answer it. */
export const logout = () => ({ type: LOGOUT_ACTION });

function* logoutSaga(): Step {
  yield* put(tokenHandler.update());
}

export const onLogout = onEvery(LOGOUT_ACTION, logoutSaga);
