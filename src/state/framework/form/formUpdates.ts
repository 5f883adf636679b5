import type { UnknownAction } from 'redux';
import { all, race } from 'redux-saga/effects';

import { AccessTokenFailure, isFailedRequest, UnauthorizedRequestError } from '#/api/client/errors';

import { delay, isSessionCurrent, put, take } from '../effects';
import type { Step } from '../types';

import { FormSubmitError } from './FormSubmitError';

/** Something that can be loaded again: a resource, a list, or an item of a collection (see `collectionItem`). */
export type Updatable = {
  fetchUpdate(): UnknownAction;
  readonly FETCH_DONE: string;
  /** The key of the item; only an item of a collection has one. */
  readonly source?: string | number;
};

/** Makes one item of a collection something that `onSuccessUpdate` can load again. */
export const collectionItem = <Source extends string | number>(
  { FETCH_DONE, fetchUpdate }: { FETCH_DONE: string; fetchUpdate(source: Source): UnknownAction },
  source: Source,
): Updatable => ({ FETCH_DONE, source, fetchUpdate: () => fetchUpdate(source) });

/** Seconds to wait for the data before they are requested again. A bad connection often loses the next request, too. */
const PATIENCE = [5, 10, 20, 40];

function* fetchAndWait({ fetchUpdate }: Updatable, seconds: number): Step {
  yield* put(fetchUpdate());
  yield* delay(seconds * 1000);
}

function* updatePatiently(updatable: Updatable): Step {
  const { FETCH_DONE, source } = updatable;
  const isDone = ({ type, source: loaded }: UnknownAction) =>
    type === FETCH_DONE && (source === undefined || String(loaded) === String(source));
  for (const seconds of PATIENCE) {
    if (!(yield* isSessionCurrent())) {
      return;
    }
    const outcome = yield race({ done: take(isDone), late: fetchAndWait(updatable, seconds) });
    if ((outcome as { done?: unknown }).done) {
      return;
    }
  }
}

/** Loads data again, and repeats that for about a minute for those that don't come. */
export function* updateUntilLoaded(updatables: readonly Updatable[]): Step {
  yield all(updatables.map((updatable) => updatePatiently(updatable)));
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
