import { race, take } from 'redux-saga/effects';

import { log } from '#/log';
import { watchLifecycle, type LifecycleState } from '#/platform/lifecycle';

import { select, type Step } from '../framework';
import { followEvents } from '../framework/store/followEvents';
import { isPinAsked } from '../pin-code';

import { followNotification } from './appFlow';
import { appStateHandler, releaseLock, updateAppState } from './appState';
import { notePresence } from './presence';
import { revalidateAuthorization } from './revalidation';
import { isBackSoon } from './trust';

function* wakeUp(last: LifecycleState | undefined): Step {
  const state = yield* select(appStateHandler.selector);
  if (last === 'inactive' || (yield* select(isPinAsked))) {
    return;
  }
  if (state.lock) {
    log.debug('[App:root] already in lock');
  } else if (!state.lastAuthorized) {
    log.debug('[App:root] already non authorized, no need to revalidate');
  } else if (state.disableAuthRevalidation && isBackSoon(state)) {
    // A system dialog excuses only a short absence. After a longer one, somebody else may hold the phone.
    log.debug('[App:root] Auth revalidation temporary disabled');
    yield* updateAppState({ lastSleepTime: undefined });
    // The investor may have come back by tapping a notification. Without a revalidation, nothing else would open it.
    yield* followNotification();
  } else {
    yield* revalidateAuthorization();
  }
}

/** Notes when the investor left the app. If they leave again before they were let in, the first time stays. */
function* fallAsleep(next: LifecycleState): Step {
  const state = yield* select(appStateHandler.selector);
  if (next === 'background') {
    yield* releaseLock();
  }
  if (!state.lastSleepTime) {
    yield* updateAppState({
      lastAuthorized: state.authorized,
      lastSleepTime: new Date().toISOString(),
    });
  }
}

function* didAppFocused({ next }: { next: LifecycleState }): Step {
  const last = notePresence(next);
  if (next === last) {
    return;
  }
  log.debug(`App state changed from ${last ?? 'unknown'} to ${next}`);
  if (next === 'active') {
    yield* wakeUp(last);
  } else if (next !== 'inactive') {
    yield* fallAsleep(next);
  }
}

/** Follows the app to the background and back, until an action of one of the given types comes. */
export function* followLifecycle(...endTypes: string[]): Step {
  // Android may draw the app anew in the same process without reporting its return. The last known state is then wrong.
  notePresence(undefined);
  const follow = () =>
    followEvents('lifecycle', (tell) => watchLifecycle((next) => tell({ next })), didAppFocused);
  yield race([follow(), take(endTypes)]);
}
