import { objectHandler, put, type Step } from '../framework';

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
  /** Attempts at loading the account, counted from 1; 0 before the first. */
  loadingAttemptNumber: number;
};

export const appStateHandler = objectHandler(PREFIX, 'state', (): AppState => ({
  lock: false,
  initialized: false,
  authenticated: false,
  authorized: false,
  loadingAttemptNumber: 0,
}));

export const updateAppState = (fields: Partial<AppState>): Step =>
  put(appStateHandler.update(fields));

export const markAsAuthenticated = () => updateAppState({ authenticated: true, lock: false });

export const releaseLock = () => updateAppState({ lock: false });
