import { cancelled } from 'redux-saga/effects';

import { log } from '#/log';
import { navigate, navigateBack, navigatorReady } from '#/navigation/navigate';

import { infoHandler } from '../account';
import { handleDeprecatedModal } from '../app_version';
import {
  call,
  clearGlobalFetchStates,
  delay,
  fetchAndSelectHandler,
  put,
  select,
  type Step,
} from '../framework';
import { allowPinRenewal, pinCodeModalHandler } from '../pin-code';

import { handleAppFlow } from './appFlow';
import { appStateHandler, markAsAuthenticated, updateAppState } from './appState';
import { isAtNetworkNotice, isAway } from './presence';

/** Without trust it stands before the public screens, and can't be left by the way back while somebody is signed in. */
export function* showNetworkNotice(): Step {
  yield* markAsAuthenticated();
  yield* call(navigatorReady);
  navigate('Network');
}

/** Lets the screens come before what they show is loaded anew. */
const CACHE_RESET_PAUSE = 100;

function* welcome(): Step {
  try {
    // What follows may rely on it.
    yield* fetchAndSelectHandler(infoHandler);
    yield* handleDeprecatedModal();
    yield* handleAppFlow();
  } finally {
    // Whatever has cut it short begins it anew, or ends the authorization.
    if (!(yield cancelled())) {
      yield* updateAppState({ isWelcomed: true });
    }
  }
}

export function* letIn(reason: 'trusted' | 'stale' | 'proven'): Step {
  if (reason === 'proven') {
    log.debug('[App::root] Clear global cache');
    yield* put(clearGlobalFetchStates());
  }
  const now = new Date().toISOString();
  const { authorized, isWelcomed } = yield* select(appStateHandler.selector);
  yield* updateAppState({
    authenticated: true,
    authorized: true,
    isWelcomed: authorized && isWelcomed,
    lock: false,
    lastSuccessTime: now,
    // Who has left meanwhile is away from now on.
    ...(isAway() ? { lastAuthorized: true, lastSleepTime: now } : { lastSleepTime: undefined }),
  });
  yield* put(pinCodeModalHandler.update({ isOpen: false }));
  yield* allowPinRenewal(false);
  if (isAtNetworkNotice()) {
    navigateBack();
  }
  if (reason === 'stale') {
    log.debug('[App::root] Cleanup caches after sleep');
    yield* delay(CACHE_RESET_PAUSE);
    yield* put(clearGlobalFetchStates());
  }
  yield* welcome();
}
