import type { UnknownAction } from 'redux';

import { AccessTokenFailure, UnauthorizedRequestError } from '#/api/client/errors';
import { SessionEndedError } from '#/api/client/session';
import { log } from '#/log';

import { call, delay, isSessionCurrent, put, select, take } from '../store/effects';
import type { Selector, Step } from '../store/types';
import { endForWantOfData } from '../store/wantOfData';

import { asUnasked } from './fetchMarks';
import {
  DEFAULT_FETCH_AND_SELECT_OPTIONS,
  evaluateDelayFromConfig,
  type FetchAndSelectOptions,
} from './fetchOptions';
import type { FetchError } from './fetchState';

type Source = string | number;

type Outcomes = { readonly id: string; readonly FETCH_DONE: string; readonly FETCH_ERROR: string };

type Resource<Data> = Outcomes & {
  fetchUpdate(): UnknownAction;
  selector: Selector<Data>;
  isFetching: Selector<boolean | undefined>;
};

type Collection<Key extends Source, Item> = Outcomes & {
  fetchUpdate(source: Key): UnknownAction;
  selector: Selector<Readonly<Record<string, Item>>>;
};

type Retries = {
  /** The first word of each log line. */
  label: string;
  options: FetchAndSelectOptions;
  source?: Source;
  /** Returns the milliseconds to wait after a failed attempt. */
  waitAfter: (attempt: number) => number;
};

/** Waits for the next FETCH_DONE or FETCH_ERROR of a resource, or of one item of a collection. */
const takeOutcome = ({ FETCH_DONE, FETCH_ERROR }: Outcomes, source?: Source) =>
  take(
    (action) =>
      (action.type === FETCH_DONE || action.type === FETCH_ERROR) &&
      (source === undefined || String(action.source) === String(source)),
  );

/**
 * Returns the error text of a failed fetch, or `undefined` after a success. Throws if there was no access token,
 * because a further attempt would fail as well.
 */
function failureOf({ FETCH_ERROR }: Outcomes, outcome: UnknownAction): string | undefined {
  if (outcome.type !== FETCH_ERROR) {
    return undefined;
  }
  const { error, message } = outcome as FetchError;
  if (error instanceof UnauthorizedRequestError || error instanceof AccessTokenFailure) {
    endForWantOfData(error);
  }
  return message || 'Unknown API error';
}

function* fetchWithRetries(
  handler: Outcomes,
  fetch: () => UnknownAction,
  { label, options, source, waitAfter }: Retries,
): Step<boolean> {
  const { maxAttemptsCount = 1, stateUpdater, isUnasked } = options;
  for (let attempt = 1; attempt <= maxAttemptsCount; attempt += 1) {
    if (stateUpdater) {
      yield* call(stateUpdater, { source, attemptNumber: attempt });
    }
    yield* put(isUnasked ? asUnasked(fetch()) : fetch());
    const failure = failureOf(handler, yield* takeOutcome(handler, source));
    if (failure === undefined) {
      return true;
    }
    if (attempt === maxAttemptsCount) {
      endForWantOfData(
        (yield* isSessionCurrent()) ? new Error(failure) : new SessionEndedError(failure),
      );
    }
    log.warning(`${label}(${handler.id}): [${attempt}/${maxAttemptsCount}] ${failure}`);
    yield* delay(waitAfter(attempt));
  }
  return false;
}

function* begin({ stateUpdater }: FetchAndSelectOptions, source?: Source): Step {
  if (stateUpdater) {
    yield* call(stateUpdater, { source, attemptNumber: 0 });
  }
}

/**
 * Returns the data of a resource. If there are none yet, it fetches them first, or waits for the fetch that is running.
 * Throws when the last attempt has failed.
 */
export function* fetchAndSelectHandler<Data>(
  handler: Resource<Data>,
  given: FetchAndSelectOptions = {},
): Step<Data | undefined> {
  const stored = yield* select(handler.selector);
  if (stored) {
    return stored;
  }
  const options = { ...DEFAULT_FETCH_AND_SELECT_OPTIONS, ...given };
  yield* begin(options);
  const isJoined =
    (yield* select(handler.isFetching)) &&
    failureOf(handler, yield* takeOutcome(handler)) === undefined;
  const waitAfter = () => options.delayBetweenAttemptsInMs ?? 0;
  const retries = { label: 'FetchAndSelect', options, waitAfter };
  return isJoined || (yield* fetchWithRetries(handler, handler.fetchUpdate, retries))
    ? yield* select(handler.selector)
    : undefined;
}

/** Fetches a resource again and returns its new data. Throws when the last attempt has failed. */
export function* fetchUpdateAndSelectHandler<Data>(
  handler: Resource<Data>,
  given: FetchAndSelectOptions = {},
): Step<Data | undefined> {
  const options = { ...DEFAULT_FETCH_AND_SELECT_OPTIONS, ...given };
  yield* begin(options);
  const waitAfter = (attempt: number) => evaluateDelayFromConfig(attempt, options);
  const retries = { label: 'FetchAndSelect', options, waitAfter };
  return (yield* fetchWithRetries(handler, handler.fetchUpdate, retries))
    ? yield* select(handler.selector)
    : undefined;
}

export function* selectFromCollection<Key extends Source, Item>(
  handler: Pick<Collection<Key, Item>, 'selector'>,
  source: Key | null | undefined,
): Step<Item | undefined> {
  const items = yield* select(handler.selector);
  return source === undefined || source === null ? undefined : items[String(source)];
}

/** Fetches one item of a collection again and returns it. Throws when the last attempt has failed. */
export function* fetchUpdateAndSelectFromCollection<Key extends Source, Item>(
  handler: Collection<Key, Item>,
  source: Key,
  given: FetchAndSelectOptions = {},
): Step<Item | undefined> {
  const options = { ...DEFAULT_FETCH_AND_SELECT_OPTIONS, ...given };
  yield* begin(options, source);
  const waitAfter = (attempt: number) => evaluateDelayFromConfig(attempt, options);
  const retries = { label: 'FetchAndSelectCollection', options, source, waitAfter };
  return (yield* fetchWithRetries(handler, () => handler.fetchUpdate(source), retries))
    ? yield* selectFromCollection(handler, source)
    : undefined;
}
