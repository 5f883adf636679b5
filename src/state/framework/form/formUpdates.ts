import type { UnknownAction } from 'redux';
import { all, call, race } from 'redux-saga/effects';

import { AccessTokenFailure, isUnanswered, UnauthorizedRequestError } from '#/api/client/errors';

import { asRepetition, asUnasked } from '../loading/fetchMarks';
import { latestFetch } from '../loading/fetchRuns';
import { delay, isSessionCurrent, put, select, take } from '../store/effects';
import type { Step, StoreState } from '../store/types';

import { FormSubmitError } from './FormSubmitError';

/** Something that can be loaded again: a resource, a list, or an item of a collection (see `collectionItem`). */
export type Updatable = {
  fetchUpdate(): UnknownAction;
  isFetching(state: StoreState): boolean | undefined;
  /** The number of the fetch that has brought the latest data. Later fetches have higher numbers. */
  answered(state: StoreState): number | undefined;
  /** Returns the state with the data from before a global reset, until there are new ones. */
  showLast(state: StoreState): StoreState;
  readonly FETCH_DONE: string;
  /** The key of the item; only an item of a collection has one. */
  readonly source?: string | number;
};

type Collection<Source> = {
  readonly FETCH_DONE: string;
  fetchUpdate(source: Source): UnknownAction;
  internalSelector(state: StoreState): Readonly<Record<string, { fetching?: boolean }>>;
  answered(state: StoreState, source: Source): number | undefined;
  showLast(state: StoreState): StoreState;
};

/** Makes one item of a collection something that `onSuccessUpdate` can load again. */
export const collectionItem = <Source extends string | number>(
  { FETCH_DONE, fetchUpdate, internalSelector, answered, showLast }: Collection<Source>,
  source: Source,
): Updatable => ({
  FETCH_DONE,
  source,
  showLast,
  fetchUpdate: () => fetchUpdate(source),
  isFetching: (state) => internalSelector(state)[String(source)]?.fetching,
  answered: (state) => answered(state, source),
});

/** Whether data have come that were requested after the fetch with this number had begun. */
const isNewer = ({ answered }: Updatable, after: number, state: StoreState) =>
  (answered(state) ?? 0) > after;

export const areAllNewer = (updatables: readonly Updatable[], after: number, state: StoreState) =>
  updatables.every((updatable) => isNewer(updatable, after, state));

/** Waits for data, whoever requests them: it may be a screen. */
function* untilNewer(updatable: Updatable, after: number): Step {
  const { FETCH_DONE, source } = updatable;
  const isOwn = ({ type, source: loaded }: UnknownAction) =>
    type === FETCH_DONE && (source === undefined || String(loaded) === String(source));
  while (!(yield* select((state) => isNewer(updatable, after, state)))) {
    yield* take(isOwn);
  }
}

/** Waits until all of these data have been loaded since, without requesting them. */
export function* untilAllNewer(updatables: readonly Updatable[], after: number): Step {
  yield all(updatables.map((updatable) => untilNewer(updatable, after)));
}

/** Seconds to wait after each request for the data. A bad connection often loses the next one, too. */
const PAUSES = [5, 10, 15, 20, 10];

function* untilFetched({ isFetching }: Updatable, seconds: number): Step {
  do {
    yield* delay(seconds * 1000);
  } while (yield* select(isFetching));
}

type Moment = {
  /** Only data that were requested later than the fetch with this number count. */
  after: number;
  /** True if they are being loaded already, so that the first request may be waited for. */
  isRequested?: boolean;
};

/** Requests data again and again, for about a minute, or until the session ends. */
function* requestPatiently(updatable: Updatable, { isRequested }: Moment): Step {
  if (isRequested) {
    yield* untilFetched(updatable, 5);
  }
  let request = asUnasked(updatable.fetchUpdate());
  for (const seconds of PAUSES) {
    if (!(yield* isSessionCurrent())) {
      return;
    }
    yield* put(request);
    yield* delay(seconds * 1000);
    request = asRepetition(updatable.fetchUpdate());
  }
}

/**
 * Loads data again, and repeats that for about a minute for those that don't come. Screens do so by themselves for what they
 * show, but a form also has to learn what no screen shows.
 */
export function* updateUntilLoaded(
  updatables: readonly Updatable[],
  moment: Moment = { after: latestFetch() },
): Step {
  yield all(
    updatables.map((updatable) =>
      race({
        isLoaded: call(untilNewer, updatable, moment.after),
        isGivenUp: call(requestPatiently, updatable, moment),
      }),
    ),
  );
}

/**
 * Milliseconds after a lost answer for which the platform may still be at work, as when a gateway has given up waiting for it.
 * Data that were asked for earlier can prove that the work was done, but not that it wasn't.
 */
export const DOUBT = 15_000;

/** True if the platform may have done the work, though a request has failed. */
export function isLost(error: unknown): boolean {
  const isKnown =
    error instanceof FormSubmitError ||
    error instanceof UnauthorizedRequestError ||
    error instanceof AccessTokenFailure;
  return !isKnown && isUnanswered(error);
}
