import { watchReachability } from '#/platform/reachability';
import type { Reachability } from '#/platform/reachabilityTypes';
import { navigate } from '#/routing/navigate';

import {
  assembleDuck,
  onEvery,
  put,
  select,
  UNDEFINED_NETWORK_ERROR,
  type Step,
} from '../framework';
import { followEvents } from '../framework/store/followEvents';

import { networkState, NetworkStateCause, PREFIX } from './networkState';
import { networkReconnectFormHandler } from './reconnect';
import { noteServerError } from './serverErrors';

export {
  isConnectionLost,
  NETWORK_RESTORED,
  networkState,
  NetworkStateCause,
  PREFIX,
} from './networkState';
export { ensureNetworkConnection, networkReconnectFormHandler } from './reconnect';

/** Opens the notice that the platform can't be reached, whichever screen the investor is on. */
function* showLostAccess(): Step {
  const { hasInternet, hasServerAccess } = yield* select(networkState.selector);
  if (!hasInternet || !hasServerAccess) {
    navigate('Network');
  }
}

/**
 * Stores whether the phone reaches the internet. When it does so again, the cause of the outage stays until a check has
 * succeeded, because the platform may still be down.
 */
const noteReachability = (reachability: Reachability) =>
  put(
    networkState.update(
      reachability
        ? { hasInternet: true }
        : { hasInternet: false, cause: NetworkStateCause.Offline },
    ),
  );

const duck = assembleDuck(
  PREFIX,
  [networkState, networkReconnectFormHandler],
  onEvery(networkState.UPDATE_ACTION, showLostAccess),
  onEvery(UNDEFINED_NETWORK_ERROR, noteServerError),
);

export const { reducer } = duck;

export function* rootSaga(): Step {
  yield* duck.rootSaga();
  yield* followEvents(
    'reachability',
    (tell) => watchReachability((reachability) => tell({ reachability })),
    ({ reachability }: { reachability: Reachability }) => noteReachability(reachability),
  );
}
