import { all } from 'redux-saga/effects';

import { apiHealthCheck } from '#/api/app';
import { isFailedRequest } from '#/api/client/errors';
import { log } from '#/log';
import { isInternetDoubtful, refreshReachability } from '#/platform/reachability';

import { call, delay, put, select, simpleFormHandler, take, type Step } from '../framework';
import { loadMissingData } from '../framework/loading/globalFetchState';

import { NETWORK_RESTORED, networkState, NetworkStateCause, PREFIX } from './networkState';

type CheckResult = { status: 'OK' | 'error'; cause?: NetworkStateCause };

const REPEATS = 5;
const REPEAT_PAUSE = 250;

/** Asks the phone several times, because it needs a moment to know its connection when it has just woken up. */
function* hasInternet(): Step<boolean> {
  let isReachable = yield* call(refreshReachability);
  for (let repeat = 1; isReachable === undefined && repeat <= REPEATS; repeat += 1) {
    log.debug(`[network] Connection state is not defined yet, wait... ${repeat}/${REPEATS}`);
    yield* delay(REPEAT_PAUSE);
    isReachable = yield* call(refreshReachability);
  }
  return isReachable === true;
}

/** Returns undefined if no answer has come. An error that the platform answers with is thrown. */
function* askForHealth(): Step<Awaited<ReturnType<typeof apiHealthCheck>>> {
  try {
    return yield* call(apiHealthCheck);
  } catch (error) {
    if (isFailedRequest(error) && !error.response) {
      return undefined;
    }
    throw error;
  }
}

/**
 * Asks a second time if no answer comes. Phones often lose a single request, and the notice about an outage would cover
 * whatever the investor is doing.
 */
function* hasServerAccess(): Step<boolean> {
  try {
    const answer = (yield* askForHealth()) ?? (yield* call(apiHealthCheck));
    return answer?.status === 'OK';
  } catch (error) {
    log.warning('[network] The server is not available', error);
    return false;
  }
}

function* checkConnection(): Step<CheckResult> {
  if (!(yield* hasInternet())) {
    return { status: 'error', cause: NetworkStateCause.Offline };
  }
  if (yield* hasServerAccess()) {
    return { status: 'OK' };
  }
  const { Offline, ServerUnavailable } = NetworkStateCause;
  return {
    status: 'error',
    cause: (yield* call(isInternetDoubtful)) ? Offline : ServerUnavailable,
  };
}

/** Every submit of this form is one check of the connection. */
export const networkReconnectFormHandler = simpleFormHandler(PREFIX, 'reconnect', checkConnection, {
  *onSuccess(): Step {
    const { cause } = yield* select(networkState.selector);
    yield* put(networkState.update({ hasInternet: true, hasServerAccess: true, cause: undefined }));
    yield* put({ type: NETWORK_RESTORED });
    if (cause) {
      yield* loadMissingData();
    }
  },
  onFormError: (_, result) => put(networkState.update({ cause: (result as CheckResult).cause })),
  echo: true,
});

/** Checks the connection. Returns whether the platform can be reached. */
export function* ensureNetworkConnection(): Step<boolean> {
  const { SUCCESS, FAILED, submit } = networkReconnectFormHandler;
  // The listener has to start first, because a check may fail at once.
  const [outcome] = (yield all([
    take(({ type }) => type === SUCCESS || type === FAILED),
    put(submit({})),
  ])) as [{ type: string }];
  return outcome.type === SUCCESS;
}
