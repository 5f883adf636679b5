import type { Store } from 'redux';
import { getContext, race, delay as wait, call as run } from 'redux-saga/effects';

import { AccessTokenFailure } from '#/api/client/errors';
import { log } from '#/log';

import { call, delay, select, type Step, type StoreState } from '../framework';

import { refreshOnce, type RefreshOutcome } from './refresh';
import { getTokenData, sessionCounter } from './tokenHandler';

/** In whole seconds; the server lets a token live a little longer. */
const REUSE_AGE = 210;

const MAX_ATTEMPTS = 15;
const PATIENCE = 60_000;

/** After an attempt that brought nothing. */
const PAUSES: Partial<Record<RefreshOutcome, number>> = { unusable: 50, failed: 200 };

/** Before every fifth attempt: the server may need it. */
const LONG_PAUSE = 2000;

function isYoung(createdDate: string | null): boolean {
  const age = createdDate ? Math.floor((Date.now() - Date.parse(createdDate)) / 1000) : NaN;
  // Below zero the clock was set back, and the age is unknown.
  return age >= 0 && age <= REUSE_AGE;
}

/** Gives no value when it has to give up. */
function* seekToken(): Step<string | null | undefined> {
  const store = (yield getContext('store')) as Store<StoreState>;
  const session = yield* select(sessionCounter.selector);
  for (let attempt = 1; ; attempt += 1) {
    // Read anew each time: another task may have exchanged the tokens, or signed out.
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

/**
 * Gives the access token to use now, exchanged for a new one where it is old; null when nobody is signed in any more.
 * Fails when the server can't be had for too long: that is no reason to sign anybody out.
 */
export function* takeActualTokenSaga(): Step<string | null> {
  const { token } = (yield race({ token: run(seekToken), isLate: wait(PATIENCE) })) as {
    token?: string | null;
  };
  if (token === undefined) {
    throw new AccessTokenFailure();
  }
  return token;
}
