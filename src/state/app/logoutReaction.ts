import { log } from '#/log';
import { navigate, navigateBack } from '#/navigation/navigate';

import { getAccessToken } from '../auth';
import { changeNow, select, type Step } from '../framework';

import { appStateHandler } from './appState';
import { isAtNetworkNotice } from './presence';

/** Leaves whoever holds the phone at the public start, and nothing of this session's trust to the next account. */
export function* handleLogoutSaga(): Step {
  log.debug('handleLogoutSaga');
  const wasSignedIn = Boolean(yield* select(getAccessToken));
  yield* changeNow(
    appStateHandler.update({
      authenticated: true,
      authorized: false,
      lock: false,
      lastAuthorized: false,
      lastSuccessTime: undefined,
      lastSleepTime: undefined,
    }),
  );
  if (!wasSignedIn && isAtNetworkNotice()) {
    // A lost connection has interrupted them, perhaps in the middle of signing in.
    navigateBack();
  } else {
    navigate('home');
  }
}
