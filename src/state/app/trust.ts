import type { AppState } from './appState';

/** In milliseconds since the investor was let in. */
const GRACE_PERIOD = 15_000;

/** In whole seconds: who comes back within this needs no PIN. */
const SLEEP_LIMIT = 600;

/** In whole seconds: after this, what the server said before is too old to be shown. */
const CACHE_THRESHOLD = 60;

/** Infinite for a time that is missing, or that lies ahead because the clock was set back. */
function since(time: string | undefined): number {
  const passed = time ? Date.now() - Date.parse(time) : NaN;
  return passed >= 0 ? passed : Infinity;
}

export const isInGracePeriod = ({ lastSuccessTime }: AppState) =>
  since(lastSuccessTime) < GRACE_PERIOD;

const secondsAsleep = ({ lastSleepTime }: AppState) => Math.floor(since(lastSleepTime) / 1000);

export const isBackSoon = (state: AppState) =>
  state.lastAuthorized && secondsAsleep(state) < SLEEP_LIMIT;

export const isCacheOld = (state: AppState) => secondsAsleep(state) > CACHE_THRESHOLD;
