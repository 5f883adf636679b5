import { log } from '#/log';
import { navigate, navigateBack } from '#/routing/navigate';

import { getAccessToken } from '../auth';
import { changeNow, select, type Step } from '../framework';

import { appStateHandler } from './appState';
import { isAtNetworkNotice } from './presence';

/**
 * After a sign-out, shows the public screens. Also forgets when the investor was let in, because the next account would
 * otherwise be opened without its PIN.
 */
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
    // The notice about the connection has interrupted a visitor, perhaps while they were signing in. They go on there.
    navigateBack();
  } else {
    navigate('home');
  }
}
