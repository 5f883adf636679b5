import { put, type Step } from '../framework';

import { networkState, NetworkStateCause } from './networkState';

/** A gateway's word that there is no server behind it. */
const GATEWAY_ERRORS = new Set([502, 503]);

/** In seconds. */
const WINDOW = 30;
const TOLERATED_ERRORS = 5;

/** When the server last failed, in seconds of the Unix epoch. */
let recentErrors: number[] = [];

/** One failure may be a single request's; many in a row are the server's. */
export function* noteServerError({ status }: { status: number }): Step {
  const now = Math.floor(Date.now() / 1000);
  // A clock that was set back leaves times to come; they would count until it has caught up.
  recentErrors = [...recentErrors.filter((time) => Math.abs(now - time) < WINDOW), now];
  if (GATEWAY_ERRORS.has(status) || recentErrors.length > TOLERATED_ERRORS) {
    yield* put(
      networkState.update({ hasServerAccess: false, cause: NetworkStateCause.ServerUnavailable }),
    );
  }
}
