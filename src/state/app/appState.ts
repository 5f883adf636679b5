import { getAccessToken } from '../auth';
import { objectHandler, put, select, take, type Step, type StoreState } from '../framework';

export const PREFIX = 'app';

/** How far the app has started and whom it has let in. Dates are ISO 8601 texts in UTC. */
export type AppState = {
  /** True while `revalidateAuthorization` checks who holds the phone. A second check doesn't start meanwhile. */
  lock: boolean;
  /** True once the start has checked the network and the app's version. Until then, only a loader is shown. */
  initialized: boolean;
  /** Whether screens may be shown: the investor's own if `authorized` is also true, otherwise the public ones. */
  authenticated: boolean;
  /** The investor is signed in, and the app unlocked. */
  authorized: boolean;
  /** Whether the investor was let in when they left the app at `lastSleepTime`. */
  lastAuthorized: boolean;
  /** True once the investor was let in and asked for all that is due. What can wait, such as a tour, may then open. */
  isWelcomed: boolean;
  /**
   * True while a system dialog that the app has opened lies over it, such as the prompt for a fingerprint. Returning
   * from it doesn't count as a return to the app.
   */
  disableAuthRevalidation: boolean;
  /** Attempts at loading the account, counted from 1; 0 before the first. */
  loadingAttemptNumber: number;
  /** When the investor was last let in. */
  lastSuccessTime?: string;
  /** When the app went to the background. If it did so several times since the investor was let in, the first time. */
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

/** Waits until the app has started. Before that it isn't known who is signed in, and no screen is shown. */
export function* untilInitialized(): Step {
  while (!(yield* select(appStateHandler.selector)).initialized) {
    yield* take(() => true);
  }
}

/** Whether somebody is signed in, but hasn't been let in yet. */
export const isAccountLocked = (state: StoreState) =>
  Boolean(getAccessToken(state)) && !appStateHandler.selector(state).authorized;

export const updateAppState = (fields: Partial<AppState>): Step =>
  put(appStateHandler.update(fields));

export const markAsAuthenticated = () => updateAppState({ authenticated: true, lock: false });

export const releaseLock = () => updateAppState({ lock: false });

/** Screens that open a system dialog pass true before it opens, and false once it has closed. */
export const disableAuthRevalidation = (flag: boolean) =>
  appStateHandler.update({ disableAuthRevalidation: flag });

export const updateLocalAuthRequestTime = () =>
  appStateHandler.update({ lastLocalAuthRequestTime: Math.floor(Date.now() / 1000) });

export const getLastLocalAuthRequestTime = (state: StoreState) =>
  appStateHandler.selector(state).lastLocalAuthRequestTime;
