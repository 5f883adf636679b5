import { put, type Step } from '../framework';
import type { FetchMarks } from '../framework/loading/fetchMarks';

import { networkState, NetworkStateCause } from './networkState';

type ServerError = FetchMarks & { status: number };

/** Statuses by which a gateway says that the server behind it is down. */
const GATEWAY_ERRORS = new Set([502, 503]);

/** Seconds for which an error is counted. */
const WINDOW = 30;
const TOLERATED_ERRORS = 5;

/** The times of the latest errors, in seconds of the Unix epoch. */
let recentErrors: number[] = [];

/**
 * Counts an error of the platform. One alone may be due to its request, but several in a short time mean an outage. So does a
 * single one of the gateway, unless the investor misses nothing: it may only be about one part of an open screen.
 */
export function* noteServerError({ status, isUnasked }: ServerError): Step {
  const now = Math.floor(Date.now() / 1000);
  // `Math.abs` drops times that lie in the future because the clock was set back. They would count for too long.
  recentErrors = [...recentErrors.filter((time) => Math.abs(now - time) < WINDOW), now];
  const isDecisive = GATEWAY_ERRORS.has(status) && !isUnasked;
  if (isDecisive || recentErrors.length > TOLERATED_ERRORS) {
    yield* put(
      networkState.update({ hasServerAccess: false, cause: NetworkStateCause.ServerUnavailable }),
    );
  }
}
