import { log } from '../../log';
import { handleDeprecatedModal } from '../app_version';
import { getTokenData, logout } from '../auth';
import { change, put, select, type Step } from '../framework';

import { appStateHandler, markAsAuthenticated, releaseLock } from './appState';

/** Takes the lock, unless another revalidation holds it. */
const takeLock = () =>
  change((state) =>
    appStateHandler.selector(state).lock ? undefined : appStateHandler.update({ lock: true }),
  );

/** Finds out whether whoever holds the phone may see the account. */
export function* revalidateAuthorization(showDeprecated = false): Step {
  if (!(yield* takeLock())) {
    return;
  }
  try {
    const { access } = yield* select(getTokenData);
    yield* markAsAuthenticated();
    if (!access) {
      log.debug('[App::root] token is not provided');
      yield* put(logout());
      if (showDeprecated) {
        yield* handleDeprecatedModal();
      }
    }
  } catch (error) {
    log.error('[App::root] revalidateAuthorization failed', error);
  } finally {
    yield* releaseLock();
  }
}
