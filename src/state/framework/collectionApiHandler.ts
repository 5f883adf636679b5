import type { UnknownAction } from 'redux';
import { createSelector } from 'reselect';

import { UnauthorizedRequestError } from '#/api/client/errors';
import { log } from '#/log';

import {
  callApiSaga,
  handleCommonApiErrorsSafe,
  logNetworkError,
  type ApiErrorOptions,
  type ApiFunction,
} from './apiErrors';
import { createType } from './createType';
import { put } from './effects';
import { fetchOnce, type Run, type RunMark } from './fetchRuns';
import { ACCESS_DENIED, NO_RESPONSE } from './fetchState';
import { CLEAR_FETCH_STATE } from './globalFetchState';
import { replaceRecord, type WithLast } from './lastData';
import { onEvery } from './listeners';
import { selectRecord } from './objectHandler';
import { leadToLogin } from './router';
import type { DataOf, Envelope } from './simpleApiHandler';
import type { Step, StoreState } from './types';

/** How the last fetch of one item went; times in milliseconds of the Unix epoch. */
export type ItemFetchState = RunMark & {
  fetching?: boolean;
  error?: string;
  startTime?: number;
  endTime?: number;
  ready?: boolean;
};

type Items<Item> = Readonly<Record<string, Item>>;

export type CollectionState<Item> = Pick<WithLast<Items<Item>>, 'last'> & {
  internal: Readonly<Record<string, ItemFetchState>>;
  data: Items<Item>;
};

const UNKNOWN_ERROR = 'Unknown API error';

const EMPTY: CollectionState<never> = { internal: {}, data: {} };

const isGood = (item?: ItemFetchState) => item?.ready === true && item.error === undefined;

function without<Item>(items: Readonly<Record<string, Item>>, key: string) {
  const { [key]: _, ...others } = items;
  return others;
}

export type CollectionOptions<Answer, Item, Key> = {
  /** The key of the record in its state module, if that isn't `name`. */
  stateKey?: Key;
  /** Returns the part of an answer that is kept as the item; `answer.data` if left out. */
  selectResult?: (answer: Answer) => Item | undefined;
  /** Can switch off the sign-in and the toast that follow a failed request. */
  errorHandler?: ApiErrorOptions;
};

/**
 * Keeps one answer of the platform for each key, such as the details of every loan by its id. `fetch(key)` loads an
 * item unless it is there or being loaded, `fetchUpdate(key)` always loads it again.
 */
export function collectionApiHandler<
  Source extends string | number,
  Answer extends Envelope,
  Item = DataOf<Answer>,
  Key extends string = string,
>(
  prefix: string,
  name: string,
  api: ApiFunction<[Source], Answer>,
  {
    stateKey = name as Key,
    selectResult = ({ data }) => data as Item | undefined,
    errorHandler = {},
  }: CollectionOptions<Answer, Item, Key> = {},
) {
  type State = CollectionState<Item>;

  const id = `${prefix}/${name}`;
  const FETCH = createType(prefix, `FETCH_${name}`);
  const FETCH_DONE = createType(prefix, `FETCH_DONE_${name}`);
  const FETCH_ERROR = createType(prefix, `FETCH_ERROR_${name}`);
  const RESET = createType(prefix, `RESET_${name}`);
  const UPDATE = createType(prefix, `UPDATE_${name}`);
  const PARTIAL_UPDATE = createType(prefix, `PARTIAL_UPDATE_${name}`);
  const INTERNAL_UPDATE = createType(prefix, `INTERNAL_UPDATE_${name}`);

  const fetch = (source: Source, force = false) => ({ type: FETCH, source, force });
  const update = (source?: Source, payload?: Item) => ({ type: UPDATE, source, payload });
  const partialUpdate = (source: Source, payload?: Partial<Item>) => ({
    type: PARTIAL_UPDATE,
    source,
    payload,
  });
  const updateInternal = (source: Source, payload: ItemFetchState) => ({
    type: INTERNAL_UPDATE,
    source,
    payload,
  });

  function updateItem(record: State, { source, payload }: ReturnType<typeof update>): State {
    if (source === undefined) {
      return payload === undefined ? EMPTY : record;
    }
    const data =
      payload === undefined || payload === null
        ? without(record.data, String(source))
        : { ...record.data, [source]: payload };
    return { ...record, data };
  }

  function reducer(record: State = EMPTY, action: UnknownAction): State {
    const { source, payload } = action as unknown as { source: string; payload?: object };
    switch (action.type) {
      case RESET:
        return EMPTY;
      case CLEAR_FETCH_STATE:
        return { ...EMPTY, last: { ...record.last, ...record.data } };
      case UPDATE:
        return updateItem(record, action as ReturnType<typeof update>);
      case PARTIAL_UPDATE: {
        const item = { ...record.data[source], ...payload } as Item;
        return payload ? { ...record, data: { ...record.data, [source]: item } } : record;
      }
      case INTERNAL_UPDATE: {
        const item: ItemFetchState = { ...record.internal[source], ...payload };
        const last = record.last && isGood(item) ? without(record.last, source) : record.last;
        return { ...record, last, internal: { ...record.internal, [source]: item } };
      }
      default:
        return record;
    }
  }

  const getRecord = selectRecord<State>(prefix, stateKey);

  /**
   * Adds the items from before a global reset to the present ones. It is memoised, because a new object at every call
   * would redraw the screens at every action.
   */
  const withLast = createSelector(
    [({ last }: State) => last, ({ data }: State) => data],
    (last, data): Items<Item> => ({ ...last, ...data }),
  );

  function showLast(state: StoreState): StoreState {
    const record = getRecord(state);
    return record?.last
      ? replaceRecord(state, prefix, stateKey, { ...record, data: withLast(record) })
      : state;
  }

  function isLoaded(state: StoreState, source: Source) {
    const record = getRecord(state);
    const key = String(source);
    return record !== undefined && (record.data[key] !== undefined || isGood(record.internal[key]));
  }

  const fail = (source: Source, message: string, error?: unknown) =>
    put({ type: FETCH_ERROR, source, message, error });

  const end = (source: Source, run: Run, how: ItemFetchState) =>
    put(
      updateInternal(source, {
        fetching: false,
        endTime: Date.now(),
        validFrom: run.number,
        ...how,
      }),
    );

  function* store(source: Source, run: Run, answer: Answer): Step {
    yield* put(update(source, selectResult(answer)));
    if (answer.status !== 'error') {
      yield* end(source, run, { ready: true });
      yield* put({ type: FETCH_DONE, source });
      return;
    }
    const error = answer.error || UNKNOWN_ERROR;
    log.warning(`FETCH COLLECTION ${id} (${source}) error: ${answer.error}`, answer);
    yield* end(source, run, { ready: true, error });
    yield* fail(source, error);
  }

  function* endWithoutAnswer(source: Source, run?: Run): Step {
    if (run) {
      yield* end(source, run, { error: NO_RESPONSE });
      logNetworkError(`FETCH COLLECTION ${id} empty response`, { source }, run.stat);
    }
    yield* fail(source, NO_RESPONSE);
  }

  function* handleFailure(source: Source, run: Run, error: unknown): Step {
    const line = `FETCH COLLECTION ${id}`;
    if (error instanceof UnauthorizedRequestError) {
      logNetworkError(`${line} access denied`, { source }, run.stat, error);
      yield* end(source, run, { error: ACCESS_DENIED });
      yield* fail(source, ACCESS_DENIED, error);
      yield* leadToLogin();
      return;
    }
    const message = (error instanceof Error && error.message) || UNKNOWN_ERROR;
    yield* end(source, run, { error: message });
    const context = { source };
    yield* handleCommonApiErrorsSafe(`${line} exception`, context, run.stat, error, errorHandler);
    yield* fail(source, message, error);
  }

  const fetchSaga = ({ source, force }: ReturnType<typeof fetch>) =>
    fetchOnce<Answer>({
      getRecord: (state) => getRecord(state)?.internal[String(source)],
      force,
      begin: ({ stat: { startTime } }, mark) =>
        updateInternal(source, {
          fetching: true,
          error: undefined,
          startTime,
          endTime: undefined,
          ...mark,
        }),
      request: () => callApiSaga(api, {}, source),
      store: (run, answer) => store(source, run, answer),
      fail: (run, error) => handleFailure(source, run, error),
      endWithoutAnswer: (run) => endWithoutAnswer(source, run),
    });

  return {
    id,
    FETCH_DONE,
    FETCH_ERROR,
    fetch,
    fetchUpdate: (source: Source) => fetch(source, true),
    update,
    partialUpdate,
    reset: () => ({ type: RESET }),
    selector: (state: StoreState) => getRecord(state)?.data ?? EMPTY.data,
    internalSelector: (state: StoreState) => getRecord(state)?.internal ?? EMPTY.internal,
    showLast,
    isLoaded,
    reducer,
    reducerInfo: { [stateKey]: reducer } as Record<Key, typeof reducer>,
    effects: [onEvery(FETCH, fetchSaga)],
  };
}
