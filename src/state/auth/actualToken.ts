import type { Store } from 'redux';
import { getContext, race, delay as wait, call as run } from 'redux-saga/effects';

import { AccessTokenFailure } from '#/api/client/errors';
import { log } from '#/log';

import { call, change, delay, select, type Step, type StoreState } from '../framework';

import { refreshOnce, type RefreshOutcome } from './refresh';
import { getTokenData, sessionCounter, tokenHandler } from './tokenHandler';

/** Seconds after an exchange during which an access token is used. The platform accepts it a little longer. */
const REUSE_AGE = 210;

const LONG_AGO = new Date(0).toISOString();

const MAX_ATTEMPTS = 15;
const PATIENCE = 60_000;

/** Milliseconds to wait after an attempt that brought no token. */
const PAUSES: Partial<Record<RefreshOutcome, number>> = { unusable: 50, failed: 200 };

/** Milliseconds to wait in addition before every fifth attempt, because the platform may be overloaded. */
const LONG_PAUSE = 2000;

function isYoung(createdDate: string | null): boolean {
  const age = createdDate ? Math.floor((Date.now() - Date.parse(createdDate)) / 1000) : NaN;
  // A negative age means that the clock was set back. The real age is then unknown.
  return age >= 0 && age <= REUSE_AGE;
}

/** Returns a usable access token, null if the session has ended, or undefined after too many failed attempts. */
function* seekToken(): Step<string | null | undefined> {
  const store = (yield getContext('store')) as Store<StoreState>;
  const session = yield* select(sessionCounter.selector);
  for (let attempt = 1; ; attempt += 1) {
    // The tokens are read again before each attempt: another task may have exchanged them, or the investor signed out.
    const { access, refresh, createdDate } = yield* select(getTokenData);
    if (session !== (yield* select(sessionCounter.selector))) {
      return null;
    }
    if (!access || !refresh) {
      log.debug('[auth::token] Token has wrong structure');
      return null;
    }
    if (isYoung(createdDate)) {
      return access;
    }
    if (attempt > MAX_ATTEMPTS) {
      return undefined;
    }
    if (createdDate) {
      log.debug('[auth::token] Current token expired');
    }
    log.debug('[auth::token] Request new access token');
    const outcome = yield* call(refreshOnce, store, refresh, attempt);
    const isHeld = (yield* select(getTokenData)).refresh === refresh;
    if (outcome === 'refused' && isHeld) {
      return null;
    }
    const pause = PAUSES[outcome];
    if (pause) {
      const isLongDue = (attempt + 1) % 5 === 0 && attempt < MAX_ATTEMPTS;
      yield* delay(pause + (isLongDue ? LONG_PAUSE : 0));
    }
  }
}

/** Notes that the platform refuses an access token, so that nothing uses it again, however young it looks. */
const giveUp = (refused: string) =>
  change((state) =>
    getTokenData(state).access === refused
      ? tokenHandler.update({ createdDate: LONG_AGO })
      : undefined,
  );

/**
 * Returns the access token, exchanged for a new one if it is old or `refused`, or null if the session has ended. Throws
 * if the platform can't be reached for too long, because that is no reason to sign the investor out.
 */
export function* takeActualTokenSaga(refused?: string): Step<string | null> {
  if (refused) {
    yield* giveUp(refused);
  }
  const { token } = (yield race({ token: run(seekToken), isLate: wait(PATIENCE) })) as {
    token?: string | null;
  };
  if (token === undefined) {
    throw new AccessTokenFailure();
  }
  return token;
}
