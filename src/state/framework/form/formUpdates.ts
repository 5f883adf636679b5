import type { UnknownAction } from 'redux';
import { all, race } from 'redux-saga/effects';

import { AccessTokenFailure, isFailedRequest, UnauthorizedRequestError } from '#/api/client/errors';

import { delay, isSessionCurrent, put, select, take } from '../effects';
import type { Step, StoreState } from '../types';

import { FormSubmitError } from './FormSubmitError';

/** Something that can be loaded again: a resource, a list, or an item of a collection (see `collectionItem`). */
export type Updatable = {
  fetchUpdate(): UnknownAction;
  isFetching(state: StoreState): boolean | undefined;
  readonly FETCH_DONE: string;
  /** The key of the item; only an item of a collection has one. */
  readonly source?: string | number;
};

type Collection<Source> = {
  readonly FETCH_DONE: string;
  fetchUpdate(source: Source): UnknownAction;
  internalSelector(state: StoreState): Readonly<Record<string, { fetching?: boolean }>>;
};

/** Makes one item of a collection something that `onSuccessUpdate` can load again. */
export const collectionItem = <Source extends string | number>(
  { FETCH_DONE, fetchUpdate, internalSelector }: Collection<Source>,
  source: Source,
): Updatable => ({
  FETCH_DONE,
  source,
  fetchUpdate: () => fetchUpdate(source),
  isFetching: (state) => internalSelector(state)[String(source)]?.fetching,
});

/** Seconds to wait for the data before they are requested again. A bad connection often loses the next request, too. */
const PATIENCE = [5, 10, 20, 40];

function* fetchAndWait({ fetchUpdate }: Updatable, seconds: number): Step {
  yield* put(fetchUpdate());
  yield* delay(seconds * 1000);
}

/** Waits until a request that is running is over. */
function* waitForRequest({ isFetching }: Updatable, seconds: number): Step {
  do {
    yield* delay(seconds * 1000);
  } while (yield* select(isFetching));
}

function* updatePatiently(updatable: Updatable, isRequested = false): Step {
  const { FETCH_DONE, source, isFetching } = updatable;
  const isOwn = ({ type, source: loaded }: UnknownAction) =>
    type === FETCH_DONE && (source === undefined || String(loaded) === String(source));

  /** An answer to a request from before may come first. It is too old, and the latest one is still awaited. */
  function* untilDone(): Step<true> {
    do {
      yield* take(isOwn);
    } while (yield* select(isFetching));
    return true;
  }

  let wait = isRequested ? waitForRequest : fetchAndWait;
  for (const seconds of PATIENCE) {
    if (!(yield* isSessionCurrent())) {
      return;
    }
    const outcome = yield race({ done: untilDone(), late: wait(updatable, seconds) });
    wait = fetchAndWait;
    if ((outcome as { done?: unknown }).done) {
      return;
    }
  }
}

/** Loads data again, and repeats that for about a minute for those that don't come. */
export function* updateUntilLoaded(updatables: readonly Updatable[]): Step {
  yield all(updatables.map((updatable) => updatePatiently(updatable)));
}

/** Waits for data that are being loaded again, and repeats their requests in the same way if they don't come. */
export function* awaitLoaded(updatables: readonly Updatable[]): Step {
  yield all(updatables.map((updatable) => updatePatiently(updatable, true)));
}

/** True if the platform may have done the work, though a request has failed. */
export function isLost(error: unknown): boolean {
  const isKnown =
    error instanceof FormSubmitError ||
    error instanceof UnauthorizedRequestError ||
    error instanceof AccessTokenFailure;
  const status = isFailedRequest(error) ? error.response?.status : undefined;
  return !isKnown && (status === undefined || status < 400 || status >= 500);
}
