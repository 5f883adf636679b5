import type { UnknownAction } from 'redux';
import { call as run, cancelled, delay, race, take } from 'redux-saga/effects';

import { log } from '#/log';
import { navigate, navigateBack, navigatorReady } from '#/routing/navigate';

import { infoHandler } from '../account';
import { handleDeprecatedModal } from '../app_version';
import {
  call,
  clearGlobalFetchStates,
  fetchAndSelectHandler,
  put,
  select,
  type Step,
} from '../framework';
import { ensureNetworkConnection, isConnectionLost } from '../network';
import { allowPinRenewal, pinCodeModalHandler } from '../pin-code';
import { NOTIFICATION_FOLLOWED } from '../push_notifications';

import { followNotification, handleAppFlow } from './appFlow';
import { appStateHandler, markAsAuthenticated, updateAppState } from './appState';
import { isAtNetworkNotice, isAway } from './presence';
import { hasStayed } from './trust';

/**
 * Opens the notice that the platform can't be reached. An investor who isn't let in yet has the public screens behind
 * it, but can't go back to them.
 */
export function* showNetworkNotice(): Step {
  yield* markAsAuthenticated();
  yield* call(navigatorReady);
  navigate('Network');
}

/** Milliseconds in which the screens can appear before their data are cleared and loaded again. */
const CACHE_RESET_PAUSE = 100;

/** Returns whether the investor has followed a notification meanwhile. A phone may report its tap this late. */
function* refreshAfterSleep(): Step<boolean> {
  log.debug('[App::root] Cleanup caches after sleep');
  const { followed } = (yield race({
    pause: delay(CACHE_RESET_PAUSE),
    followed: take(NOTIFICATION_FOLLOWED),
  })) as { followed?: UnknownAction };
  yield* put(clearGlobalFetchStates());
  return Boolean(followed);
}

function* askWhatIsDue(): Step {
  // The following steps expect the account's data in the store.
  yield* fetchAndSelectHandler(infoHandler);
  yield* handleDeprecatedModal();
  yield* handleAppFlow();
}

/**
 * Opens what a tapped notification points to, or else asks the investor for all that is due. A notification comes first,
 * because questions wait until no window is open at home. One that is tapped meanwhile ends them: the investor is
 * elsewhere then, and will be asked when they are next let in.
 */
function* welcome(isElsewhere: boolean): Step {
  try {
    if (!isElsewhere && !(yield* followNotification())) {
      yield race([run(askWhatIsDue), take(NOTIFICATION_FOLLOWED)]);
    }
  } finally {
    // If this task was cancelled, the investor has signed out, or a new revalidation will ask them again.
    if (!(yield cancelled())) {
      yield* updateAppState({ isWelcomed: true });
    }
  }
}

export function* letIn(
  reason: 'trusted' | 'stale' | 'proven',
  { isReconnected = false }: { isReconnected?: boolean } = {},
): Step {
  if (reason === 'proven') {
    log.debug('[App::root] Clear global cache');
    yield* put(clearGlobalFetchStates());
  }
  const now = new Date().toISOString();
  const before = yield* select(appStateHandler.selector);
  const isWelcomed = before.authorized && before.isWelcomed;
  yield* updateAppState({
    authenticated: true,
    authorized: true,
    isWelcomed,
    lock: false,
    lastSuccessTime: now,
    // If the investor left the app during the check, their absence is counted from now on.
    ...(isAway() ? { lastAuthorized: true, lastSleepTime: now } : { lastSleepTime: undefined }),
  });
  yield* put(pinCodeModalHandler.update({ isOpen: false }));
  yield* allowPinRenewal(false);
  // While the PIN was asked for, there was no screen to say that the connection was lost.
  if ((yield* select(isConnectionLost)) && !(yield* ensureNetworkConnection())) {
    yield* showNetworkNotice();
    return;
  }
  if (isAtNetworkNotice()) {
    navigateBack();
  }
  const isElsewhere = reason === 'stale' && (yield* refreshAfterSleep());
  if (isWelcomed && isReconnected && hasStayed(before)) {
    // Only the connection was lost. What the investor has answered or closed before mustn't interrupt them again.
    yield* followNotification();
  } else {
    yield* welcome(isElsewhere);
  }
}
