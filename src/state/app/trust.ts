import type { AppState } from './appState';

/** Milliseconds after being let in during which an investor isn't asked for the PIN again. */
const GRACE_PERIOD = 15_000;

/** Seconds that an investor can be away without being asked for the PIN on their return. */
const SLEEP_LIMIT = 600;

/** Seconds of absence after which the data on the screens are too old and are loaded again. */
const CACHE_THRESHOLD = 60;

/** Milliseconds since a time. Infinite if it is missing, or in the future because the clock was set back. */
function since(time: string | undefined): number {
  const passed = time ? Date.now() - Date.parse(time) : NaN;
  return passed >= 0 ? passed : Infinity;
}

export const isInGracePeriod = ({ lastSuccessTime }: AppState) =>
  since(lastSuccessTime) < GRACE_PERIOD;

const secondsAsleep = ({ lastSleepTime }: AppState) => Math.floor(since(lastSleepTime) / 1000);

/** Whether the investor has been let in and hasn't left the app since. */
export const hasStayed = ({ authorized, lastSleepTime }: AppState) => authorized && !lastSleepTime;

export const isBackSoon = (state: AppState) =>
  state.lastAuthorized && secondsAsleep(state) < SLEEP_LIMIT;

export const isCacheOld = (state: AppState) => secondsAsleep(state) > CACHE_THRESHOLD;
