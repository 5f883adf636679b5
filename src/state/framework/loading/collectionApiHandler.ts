import type { UnknownAction } from 'redux';
import { createSelector } from 'reselect';

import { outlineOf, UnauthorizedRequestError } from '#/api/client/errors';
import { log } from '#/log';

import { leadToLogin } from '../router';
import { createType } from '../store/createType';
import { change, changeNow, put } from '../store/effects';
import { onEvery } from '../store/listeners';
import { selectRecord } from '../store/objectHandler';
import type { Step, StoreState } from '../store/types';
import { whenAsked } from '../store/whenAsked';

import {
  callApiSaga,
  errorOptionsOf,
  handleCommonApiErrorsSafe,
  logFailedFetch,
  logNetworkError,
  type ApiErrorOptions,
  type ApiFunction,
} from './apiErrors';
import {
  changeFetchState,
  changeItem,
  EMPTY_COLLECTION,
  isGood,
  replaceItem,
  type CollectionState,
  type ItemFetchState,
  type Items,
} from './collectionState';
import { endRun, fetchOnce, type Run } from './fetchRuns';
import { ACCESS_DENIED, NO_RESPONSE } from './fetchState';
import { CLEAR_FETCH_STATE } from './globalFetchState';
import { replaceRecord } from './lastData';
import { selectData, type DataOf, type Envelope } from './simpleApiHandler';

const UNKNOWN_ERROR = 'Unknown API error';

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

  function reducer(record: State = EMPTY_COLLECTION, action: UnknownAction): State {
    const { source, payload } = action as { source?: Source; payload?: unknown };
    const key = String(source);
    switch (action.type) {
      case RESET:
        return EMPTY_COLLECTION;
      case CLEAR_FETCH_STATE:
        return {
          ...EMPTY_COLLECTION,
          answered: record.answered,
          last: action.isFinal ? undefined : { ...record.last, ...record.data },
        };
      case UPDATE:
        if (source === undefined) {
          return payload === undefined ? EMPTY_COLLECTION : record;
        }
        return {
          ...replaceItem(record, key, payload as Item),
          ...(action.answered !== undefined && {
            answered: { ...record.answered, [key]: action.answered as number },
          }),
        };
      case PARTIAL_UPDATE:
        return payload ? changeItem(record, key, payload) : record;
      case INTERNAL_UPDATE:
        return changeFetchState(record, key, payload as ItemFetchState);
      default:
        return record;
    }
  }

  const getRecord = selectRecord<State>(prefix, stateKey);
  const getItemState = (state: StoreState, source: Source) =>
    getRecord(state)?.internal[String(source)];

  /**
   * Adds the items from before a global reset to the present ones. It is memoised, because a new object at every call
   * would redraw the screens at every action.
   */
  const withLast = whenAsked(() =>
    createSelector(
      [({ last }: State) => last, ({ data }: State) => data],
      (last, data): Items<Item> => ({ ...last, ...data }),
    ),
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

  /** True if the last load of an item has failed, and `fetch` wouldn't repeat it, because there was an answer before. */
  function isStuck(state: StoreState, source: Source) {
    const item = getItemState(state, source);
    return item?.ready === true && item.error !== undefined && !item.fetching;
  }

  /** The tasks of a fetch are made when it begins, so that the app needn't make those of all collections at its start. */
  function fetchSaga(action: ReturnType<typeof fetch>): Step {
    const { source, force } = action;
    const errorOptions = errorOptionsOf(errorHandler, action);
    const fail = (message: string, error?: unknown) =>
      put({ type: FETCH_ERROR, source, message, error });

    /** Writes how a fetch has ended into the fetch state of its item. */
    const end = (run: Run, outcome: ItemFetchState) =>
      change((state) => {
        const marks = endRun(getItemState(state, source), run);
        return updateInternal(source, {
          endTime: Date.now(),
          refusal: undefined,
          ...outcome,
          ...marks,
        });
      });

    function* store(run: Run, answer: Answer): Step {
      const item = selectData(answer, selectResult);
      if (answer.status !== 'error') {
        yield* changeNow({ ...update(source, item), answered: run.number });
        yield* end(run, { ready: true, error: undefined });
        yield* put({ type: FETCH_DONE, source });
        return;
      }
      // If the platform refuses to give an item again, the one that is there is still the best that is known.
      if (item !== undefined && item !== null) {
        yield* changeNow(update(source, item));
      }
      const error = answer.error || UNKNOWN_ERROR;
      log.warning(`FETCH COLLECTION ${id} (${source}) error: ${answer.error}`, outlineOf(answer));
      yield* end(run, { ready: true, error, refusal: answer.error });
      yield* fail(error);
    }

    function* endWithoutAnswer(run: Run): Step {
      yield* end(run, { error: NO_RESPONSE });
      logFailedFetch(`FETCH COLLECTION ${id} empty response`, { source }, run, errorOptions);
      yield* fail(NO_RESPONSE);
    }

    function* handleFailure(run: Run, error: unknown): Step {
      const line = `FETCH COLLECTION ${id}`;
      if (error instanceof UnauthorizedRequestError) {
        logNetworkError(`${line} access denied`, { source }, run.stat, error);
        yield* end(run, { error: ACCESS_DENIED });
        yield* fail(ACCESS_DENIED, error);
        yield* leadToLogin();
        return;
      }
      const message = (error instanceof Error && error.message) || UNKNOWN_ERROR;
      yield* end(run, { error: message });
      const context = { source };
      yield* handleCommonApiErrorsSafe(`${line} exception`, context, run.stat, error, errorOptions);
      yield* fail(message, error);
    }

    return fetchOnce<Answer>({
      getRecord: (state) => getItemState(state, source),
      force,
      isRepetition: errorOptions.isRepetition,
      mark: (marks, run) => {
        const start = { error: undefined, startTime: run?.stat.startTime, endTime: undefined };
        // The investor still sees the error while the app asks again by itself.
        return updateInternal(source, run && marks.fetching ? { ...start, ...marks } : marks);
      },
      request: () => callApiSaga(api, {}, source),
      store,
      fail: handleFailure,
      endWithoutAnswer,
      reportNoOutcome: () => fail(NO_RESPONSE),
    });
  }

  return {
    id,
    FETCH_DONE,
    FETCH_ERROR,
    fetch,
    fetchUpdate: (source: Source) => fetch(source, true),
    update,
    partialUpdate,
    /** Lets the next screen that shows an item load it again. Until it has come, the old one is shown. */
    expire: (source: Source) => updateInternal(source, { ready: false }),
    reset: () => ({ type: RESET }),
    selector: (state: StoreState) => getRecord(state)?.data ?? EMPTY_COLLECTION.data,
    internalSelector: (state: StoreState) =>
      getRecord(state)?.internal ?? EMPTY_COLLECTION.internal,
    answered: (state: StoreState, source: Source) => getRecord(state)?.answered?.[String(source)],
    showLast,
    isLoaded,
    isStuck,
    reducer,
    reducerInfo: { [stateKey]: reducer } as Record<Key, typeof reducer>,
    effects: [onEvery(FETCH, fetchSaga)],
  };
}
