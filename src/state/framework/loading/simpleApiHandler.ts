import type { UnknownAction } from 'redux';

import { ANYTHING, hideSent, outlineOf, UnauthorizedRequestError } from '#/api/client/errors';
import type { ApiResponse } from '#/api/client/request';
import { log } from '#/log';

import { leadToLogin } from '../router';
import { createType } from '../store/createType';
import { change, put } from '../store/effects';
import { onEvery } from '../store/listeners';
import { createUpdateAction, createUpdateReducer, selectRecord } from '../store/objectHandler';
import type { Selector, Step, StoreState } from '../store/types';

import {
  callApiSaga,
  errorOptionsOf,
  handleCommonApiErrorsSafe,
  logFailedFetch,
  type ApiErrorOptions,
  type ApiFunction,
} from './apiErrors';
import { endRun, fetchOnce, isAwaited, type Run, type RunMarks } from './fetchRuns';
import { ACCESS_DENIED, NO_RESPONSE, toFetchState, type FetchError } from './fetchState';
import { CLEAR_FETCH_STATE } from './globalFetchState';
import { replaceRecord, type WithLast } from './lastData';

/** The fields that every answer of the platform has. They are optional, because outside services may leave them out. */
export type Envelope = Partial<ApiResponse>;

export type DataOf<Answer> = Answer extends { data?: infer Data }
  ? Exclude<Data, undefined>
  : never;

export type ApiResourceState<Data> = RunMarks &
  WithLast<{ data: Data }> & {
    data: Data;
    status?: string;
    error?: string;
    fetching: boolean;
    /** True once an answer has been stored since the last reset. */
    ready: boolean;
    /** The number of the fetch that has brought the latest data. It stays after a global reset. */
    answered?: number;
    /** True if that answer reports an error and has no data. */
    isRefused?: boolean;
    /** What the platform said of that. Removed when a later fetch fails for another reason. */
    refusal?: string;
  };

/**
 * Selects the data in an answer. One that only refuses has none, whatever `selectResult` would make of it: a new record, even
 * an empty one, would count as loaded data.
 */
export function selectData<Answer extends Envelope, Data>(
  answer: Answer,
  selectResult: (answer: Answer) => Data,
): Data | undefined {
  const { status, error: _error, ...rest } = answer;
  const isRefusal =
    status === 'error' && Object.values(rest).every((value) => (value ?? null) === null);
  return isRefusal ? undefined : selectResult(answer);
}

const UNKNOWN_ERROR = 'Unknown API network error';

export type ApiHandlerOptions<Answer, Data, Initial> = {
  /** Returns the part of an answer that is kept as the data; `answer.data` if left out. */
  selectResult?: (answer: Answer) => Data;
  /** Returns the data of a record that has no answer yet, or one without data; `null` if left out. */
  getInitialData?: () => Initial;
  /** Can switch off the sign-in and the toast that follow a failed request. */
  errorHandler?: ApiErrorOptions;
  /** Keeps the platform's error texts out of the log, because they may name secrets. */
  isConfidential?: boolean;
  /** True if no operation with money changes these data. They aren't loaded again after one. */
  outlivesOperations?: boolean;
};

/**
 * Makes a resource: keeps one answer of the platform as the record `name` of the state module `prefix`. `fetch` loads
 * it unless it is there or being loaded, `fetchUpdate` always loads it again.
 */
export function simpleApiHandler<
  Answer extends Envelope,
  Data = DataOf<Answer>,
  Initial = null,
  Name extends string = string,
>(
  prefix: string,
  name: Name,
  api: ApiFunction<[], Answer>,
  {
    selectResult = ({ data }) => data as Data,
    getInitialData = () => null as Initial,
    errorHandler = {},
    isConfidential = false,
    outlivesOperations = false,
  }: ApiHandlerOptions<Answer, Data, Initial> = {},
) {
  type State = ApiResourceState<Data | Initial>;

  const id = `${prefix}/${name}`;
  const NAME = name.toUpperCase();
  const FETCH = createType(prefix, `FETCH_${NAME}`);
  const FETCH_DONE = createType(prefix, `FETCH_DONE_${NAME}`);
  const FETCH_ERROR = createType(prefix, `FETCH_ERROR_${NAME}`);
  const UPDATE = createType(prefix, `UPDATE_${NAME}`);

  const fetch = createUpdateAction<{ force?: boolean }>(FETCH);
  const update = createUpdateAction<Partial<State>>(UPDATE);
  const fail = (message: string, error?: unknown): FetchError => ({
    type: FETCH_ERROR,
    message,
    error,
  });

  const getInitial = (): State => ({ data: getInitialData(), fetching: false, ready: false });
  const updateRecord = createUpdateReducer(UPDATE, getInitial);
  const isGood = ({ ready, isRefused }: State) => ready && !isRefused;

  const lastOf = (record?: State) =>
    record && isGood(record) ? { data: record.data } : record?.last;

  function reducer(record: State | undefined, action: UnknownAction): State {
    if (action.type === CLEAR_FETCH_STATE && !(action.isAfterOperation && outlivesOperations)) {
      const last = action.isFinal ? undefined : lastOf(record);
      return { ...getInitial(), last, answered: record?.answered };
    }
    const next = updateRecord(record, action);
    const isAnswered =
      action.type === UPDATE && (action.value as Partial<State> | undefined)?.ready;
    return isAnswered ? { ...next, last: isGood(next) ? undefined : lastOf(record) } : next;
  }

  const getRecord = selectRecord<State>(prefix, name);

  /** The tasks of a fetch are made when it begins, so that the app needn't make those of all resources at its start. */
  function fetchSaga(action: ReturnType<typeof fetch>): Step {
    const errorOptions = errorOptionsOf(errorHandler, action);

    /** Writes the outcome of a fetch into the record. */
    const end = (run: Run, outcome: Partial<State>) =>
      change((state) => update({ ...outcome, ...endRun(getRecord(state), run) }));

    function* store(run: Run, answer: Answer): Step {
      const { status, error } = answer;
      const given = selectData<Answer, Data | null>(answer, selectResult);
      const data = given ?? getInitialData();
      const isRefused = status === 'error' && (given ?? null) === null;
      const refusal = isRefused ? error : undefined;
      const answered = status === 'error' ? undefined : { answered: run.number };
      yield* end(run, { status, data, error, ready: true, isRefused, refusal, ...answered });
      if (status === 'error') {
        const secrets = isConfidential ? ANYTHING : undefined;
        const reason = hideSent(error || 'Unknown API error', secrets);
        log.warning(`FETCH ${id} error: ${reason}`, outlineOf(answer, secrets));
        yield* put(fail(reason));
      } else {
        yield* put({ type: FETCH_DONE });
      }
    }

    const endWithError = (run: Run, error: string) =>
      end(run, { status: 'error', error, refusal: undefined });

    const reportNoOutcome = () => put(fail(NO_RESPONSE));

    function* endWithoutAnswer(run: Run): Step {
      yield* endWithError(run, NO_RESPONSE);
      logFailedFetch(`FETCH ${id} empty response`, undefined, run, errorOptions);
      yield* reportNoOutcome();
    }

    function* handleFailure(run: Run, error: unknown): Step {
      if (error instanceof UnauthorizedRequestError) {
        yield* endWithError(run, ACCESS_DENIED);
        log.warning(`FETCH ${id} access denied`);
        yield* put(fail(ACCESS_DENIED, error));
        yield* leadToLogin();
        return;
      }
      yield* endWithError(run, UNKNOWN_ERROR);
      const line = `FETCH ${id} exception`;
      yield* handleCommonApiErrorsSafe(line, undefined, run.stat, error, errorOptions);
      const message = error instanceof Error && error.message;
      yield* put(fail(message || UNKNOWN_ERROR, error));
    }

    return fetchOnce<Answer>({
      getRecord,
      force: action.value?.force,
      isRepetition: errorOptions.isRepetition,
      mark: update,
      request: () => callApiSaga(api, errorOptions),
      store,
      fail: handleFailure,
      endWithoutAnswer,
      reportNoOutcome,
    });
  }

  /** Replaces some fields of the data, without a request. The record's fetch state stays as it is. */
  const partialUpdateSaga = (patch: Partial<Data>) =>
    change((state) => {
      const record = getRecord(state);
      return record && update({ data: { ...record.data, ...patch } });
    });

  /**
   * Replaces some fields of the data wherever they are shown. After a global reset these may be old data, and no others
   * as long as they can't be loaded again. Answers to requests from before are dropped, because they may bring the old
   * values back. So the data have to be loaded again afterwards.
   */
  const updateShownSaga = (patch: Partial<Data>) =>
    change((state) => {
      const { data, last, running } = getRecord(state) ?? {};
      return update({
        ...(running && { running: [], fetching: false }),
        ...(data && { data: { ...data, ...patch } }),
        ...(last?.data && { last: { data: { ...last.data, ...patch } } }),
      });
    });

  const isError = (state: StoreState) => {
    const record = getRecord(state);
    return record?.status === 'error' && Boolean(record.error);
  };

  function showLast(state: StoreState): StoreState {
    const record = getRecord(state);
    return record?.last && !isGood(record)
      ? replaceRecord(state, prefix, name, { ...record, ...record.last, isLast: true })
      : state;
  }

  function isLoaded(state: StoreState) {
    const record = getRecord(state);
    return record !== undefined && (record.isLast || isGood(record));
  }

  return {
    id,
    FETCH_DONE,
    FETCH_ERROR,
    fetch,
    fetchUpdate: () => fetch({ force: true }),
    update,
    partialUpdateSaga,
    updateShownSaga,
    selector: ((state) => getRecord(state)?.data) as Selector<Data | Initial>,
    ready: (state: StoreState) => getRecord(state)?.ready,
    isFetching: (state: StoreState) => getRecord(state)?.fetching,
    /** Like `isFetching`, but also true while the app asks again for what was lost. */
    isAwaited: (state: StoreState) => isAwaited(getRecord(state)),
    isLost: (state: StoreState) => getRecord(state)?.isLost === true,
    answered: (state: StoreState) => getRecord(state)?.answered,
    isError,
    error: (state: StoreState) => getRecord(state)?.error,
    /** Whether the platform has refused to give the data. It isn't asked again by itself then. */
    isRefused: (state: StoreState) => getRecord(state)?.isRefused === true,
    /** Why the platform has refused to give the data, if that was the outcome of the last fetch. */
    refusal: (state: StoreState) => getRecord(state)?.refusal,
    state: (state: StoreState) => toFetchState(getRecord(state)),
    showLast,
    isLoaded,
    reducer,
    reducerInfo: { [name]: reducer } as Record<Name, typeof reducer>,
    effects: [onEvery(FETCH, fetchSaga)],
  };
}
