import { call as run, race, take } from 'redux-saga/effects';

import type { AccountInfo } from '#/api/profileAccount';
import { log } from '#/log';

import { infoHandler } from '../account';
import { handleDeprecatedModal } from '../app_version';
import { getAccessToken, LOGOUT_ACTION, logout } from '../auth';
import {
  addLateModules,
  change,
  createType,
  fetchUpdateAndSelectHandler,
  isWantOfData,
  put,
  select,
  type Step,
} from '../framework';
import { ensureNetworkConnection } from '../network';

import {
  appStateHandler,
  markAsAuthenticated,
  PREFIX,
  releaseLock,
  updateAppState,
  type AppState,
} from './appState';
import { APP_SHUTDOWN } from './commonActions';
import { letIn, showNetworkNotice } from './outcomes';
import { closePinWindows, passPinCode } from './pinCode';
import { hasStayed, isBackSoon, isCacheOld, isInGracePeriod } from './trust';

/*
 * Finds out whether whoever holds the phone may see the account.
 *
 * This runs at the start, after a sign-in, when the network is back, and when the app comes back from the background;
 * never twice at a time. It asks these questions in their order, until one gives a verdict:
 *
 *   is anybody signed in?                           no → "nobody"
 *   are the network and the account's data there?   no → "unreachable"
 *   was the investor let in less than 15 s ago?    yes → "trusted"
 *   were they here while the connection was lost?  yes → "trusted"
 *   are they back within 10 minutes?               yes → "trusted", or "stale" after more than a minute
 *   is the PIN right, or chosen now?               yes → "proven"     no → "refused"
 *
 * What a verdict leads to:
 *
 *   nobody, refused          the investor is signed out
 *   unreachable              the "Network" screen opens; once the connection is back, this runs again
 *   trusted, stale, proven   the investor is let in; after "stale" and "proven", all data are loaded again
 *
 * If the PIN will be needed, the account is hidden as soon as it is clear that somebody is signed in.
 */
type Verdict = 'nobody' | 'unreachable' | 'trusted' | 'stale' | 'proven' | 'refused';

type Occasion = {
  /** With true, an outdated version of the app is also reported if nobody is signed in. */
  showDeprecated?: boolean;
  /** With false, the connection isn't checked, because that has just been done. */
  checkNetwork?: boolean;
  /** True if a lost connection is back. An investor who has been in the app all the time then needs no PIN. */
  isReconnected?: boolean;
};

const ACCOUNT_ATTEMPTS = 10;
const ACCOUNT_PAUSE = 2500;

function* loadAccount(): Step<AccountInfo | null | undefined> {
  const { authorized } = yield* select(appStateHandler.selector);
  const account = yield* fetchUpdateAndSelectHandler(infoHandler, {
    // Who has only been away for a moment still sees everything.
    isUnasked: authorized,
    maxAttemptsCount: ACCOUNT_ATTEMPTS,
    delayBetweenAttemptsInMs: ACCOUNT_PAUSE,
    stateUpdater: ({ attemptNumber }) => updateAppState({ loadingAttemptNumber: attemptNumber }),
  });
  log.debug(
    account ? '[App::root] profile loaded successfully' : '[App::root] Can not load profile info',
  );
  return account;
}

const hideAccount = () => updateAppState({ authenticated: false, authorized: false });

function* judge({ checkNetwork = true, isReconnected = false }: Occasion): Step<Verdict> {
  const isSure = (state: AppState) => isInGracePeriod(state) || (isReconnected && hasStayed(state));

  if (!(yield* select(getAccessToken))) {
    log.debug('[App::root] token is not provided');
    return 'nobody';
  }
  yield* addLateModules();
  const before = yield* select(appStateHandler.selector);
  if (!isSure(before) && !isBackSoon(before)) {
    yield* hideAccount();
  }

  if (checkNetwork && !(yield* ensureNetworkConnection())) {
    log.debug('[App::root] network failed');
    return 'unreachable';
  }
  const account = yield* loadAccount();
  // Without a valid id, the account's PIN can't be found, and whoever holds the phone could choose a new one.
  if (!account || account.id <= 0) {
    return 'unreachable';
  }

  const state = yield* select(appStateHandler.selector);
  if (isSure(state)) {
    log.debug('[App::root] Success in grace period');
    return 'trusted';
  }
  log.debug('[App::root] Validate last sleep time');
  if (isBackSoon(state)) {
    log.debug('[App::root] Success after inactive timeout');
    return isCacheOld(state) ? 'stale' : 'trusted';
  }

  yield* hideAccount();
  return (yield* passPinCode(account)) ? 'proven' : 'refused';
}

const LOCK_TAKEN = createType(PREFIX, 'LOCK_TAKEN');

let lastNumber = 0;

/** Takes the lock and returns this revalidation's number. Returns nothing if another revalidation holds the lock. */
function* takeLock(): Step<number | undefined> {
  const isFree = yield* change((state) =>
    appStateHandler.selector(state).lock ? undefined : appStateHandler.update({ lock: true }),
  );
  if (!isFree) {
    return undefined;
  }
  lastNumber += 1;
  const number = lastNumber;
  yield* put({ type: LOCK_TAKEN, number });
  return number;
}

/** Runs a task, but stops it as soon as the investor signs out, a newer revalidation begins or the app shuts down. */
function* whileWanted<Result>(
  number: number,
  task: () => Step<Result>,
  onFailure: Result,
): Step<Result | undefined> {
  const isOver = ({ type, ...action }: { type: string; number?: number }) =>
    type === LOGOUT_ACTION ||
    type === APP_SHUTDOWN ||
    (type === LOCK_TAKEN && action.number !== number);
  try {
    const { result } = (yield race({ result: run(task), end: take(isOver) })) as {
      result?: Result;
    };
    return result;
  } catch (error) {
    const write = isWantOfData(error) ? log.debug : log.error;
    write('[App::root] revalidateAuthorization failed', error);
    return onFailure;
  }
}

function* signOut(verdict: Verdict, { showDeprecated }: Occasion): Step {
  yield* markAsAuthenticated();
  yield* put(logout());
  if (verdict === 'nobody' && showDeprecated) {
    yield* handleDeprecatedModal();
  }
}

export function* revalidateAuthorization(occasion: Occasion = {}): Step {
  const number = yield* takeLock();
  if (!number) {
    return;
  }
  const verdict = yield* whileWanted(number, () => judge(occasion), 'unreachable');
  switch (verdict) {
    case 'nobody':
    case 'refused':
      yield* signOut(verdict, occasion);
      break;
    case 'unreachable':
      yield* whileWanted(number, showNetworkNotice, undefined);
      break;
    case 'trusted':
    case 'stale':
    case 'proven':
      yield* whileWanted(number, () => letIn(verdict, occasion), undefined);
      break;
    case undefined:
      // The check was stopped. What stopped it has already released the lock, or holds it now.
      yield* closePinWindows();
      break;
  }
}

/**
 * Begins the check anew if another account was opened while it was running. The question for the PIN of the previous
 * account has closed with that account, and nobody could answer it any more.
 */
export function* revalidateNewAccount(): Step {
  if (!(yield* select(appStateHandler.selector)).authorized) {
    yield* releaseLock();
    yield* revalidateAuthorization();
  }
}
