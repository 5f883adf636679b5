import { log } from '../../log';
import { navigate, navigateBack, navigationRef } from '../../navigation/navigate';
import { select, type Step } from '../framework';

import { appStateHandler, markAsAuthenticated, updateAppState } from './appState';

const isAtNetworkNotice = () => navigationRef.current?.getCurrentRoute()?.name === 'Network';

/** Leaves whoever holds the phone at the public start. */
export function* handleLogoutSaga(): Step {
  log.debug('handleLogoutSaga');
  const { authorized } = yield* select(appStateHandler.selector);
  yield* updateAppState({ authorized: false });
  yield* markAsAuthenticated();
  if (!authorized && isAtNetworkNotice()) {
    // Nobody was signed in: a lost connection has interrupted them, perhaps in the middle of signing in.
    navigateBack();
  } else {
    navigate('home');
  }
}
