import { log } from '../../log';
import { navigate } from '../../navigation/navigate';
import { isAppVersionUnsupported } from '../app_version';
import { select, type Step } from '../framework';

import { markAsAuthenticated, updateAppState } from './appState';

/** Leaves whoever holds the phone at the public start, or where they are told that the app is too old. */
export function* handleLogoutSaga(): Step {
  log.debug('handleLogoutSaga');
  yield* updateAppState({ authorized: false });
  yield* markAsAuthenticated();
  if (!(yield* select(isAppVersionUnsupported))) {
    navigate('home');
  }
}
