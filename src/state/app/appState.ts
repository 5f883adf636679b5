import { getAccessToken } from '../auth';
import { objectHandler, put, select, take, type Step, type StoreState } from '../framework';

export const PREFIX = 'app';

/** Dates are texts: ISO 8601 in UTC, with milliseconds. */
export type AppState = {
  /** A revalidation is under way. */
  lock: boolean;
  /** The network and the version were looked at: the loader may go. */
  initialized: boolean;
  /** A navigator may be there. */
  authenticated: boolean;
  /** The investor is signed in, and the app unlocked. */
  authorized: boolean;
  /** `authorized` when the app first went to the background since the last authorization. */
  lastAuthorized: boolean;
  /** Since then the investor was asked for all that was due: from now on the app may show what can wait, such as a tour. */
  isWelcomed: boolean;
  /** A system dialog of the app's own lies over it: leaving and returning count for nothing. */
  disableAuthRevalidation: boolean;
  /** Attempts at loading the account, counted from 1; 0 before the first. */
  loadingAttemptNumber: number;
  /** When the investor was last let in. */
  lastSuccessTime?: string;
  /** When the app first went to the background since then. */
  lastSleepTime?: string;
  /** When biometrics were last asked for, in whole seconds of the Unix epoch. */
  lastLocalAuthRequestTime?: number;
};

export const appStateHandler = objectHandler(PREFIX, 'state', (): AppState => ({
  lock: false,
  initialized: false,
  authenticated: false,
  authorized: false,
  lastAuthorized: false,
  isWelcomed: false,
  disableAuthRevalidation: false,
  loadingAttemptNumber: 0,
}));

/** Who is signed in isn't known before, and nothing of the app is on the screen. */
export function* untilInitialized(): Step {
  while (!(yield* select(appStateHandler.selector)).initialized) {
    yield* take(() => true);
  }
}

/** Somebody is signed in, but hasn't been let in yet. */
export const isAccountLocked = (state: StoreState) =>
  Boolean(getAccessToken(state)) && !appStateHandler.selector(state).authorized;

export const updateAppState = (fields: Partial<AppState>): Step =>
  put(appStateHandler.update(fields));

export const markAsAuthenticated = () => updateAppState({ authenticated: true, lock: false });

export const releaseLock = () => updateAppState({ lock: false });

/** For screens that open a system dialog: switched on before it, and off after it. */
export const disableAuthRevalidation = (flag: boolean) =>
  appStateHandler.update({ disableAuthRevalidation: flag });

export const updateLocalAuthRequestTime = () =>
  appStateHandler.update({ lastLocalAuthRequestTime: Math.floor(Date.now() / 1000) });

export const getLastLocalAuthRequestTime = (state: StoreState) =>
  appStateHandler.selector(state).lastLocalAuthRequestTime;
