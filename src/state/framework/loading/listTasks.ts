import type { UnknownAction } from 'redux';

import {
  isUnanswered,
  NetworkRequestStat,
  outlineOf,
  UnauthorizedRequestError,
} from '#/api/client/errors';
import { readShape } from '#/api/client/shape';
import { log } from '#/log';
import { currentTurn } from '#/utils/currentTurn';

import { leadToLogin } from '../router';
import { change, put, select } from '../store/effects';
import type { Selector, Step, StoreState } from '../store/types';

import {
  addMaintenanceToast,
  callApiSaga,
  errorOptionsOf,
  handleCommonApiErrorsSafe,
  isAccessDenied,
  logFailedFetch,
  logNetworkError,
  type ApiErrorOptions,
  type ApiFunction,
} from './apiErrors';
import { asUnasked, type FetchMarks } from './fetchMarks';
import { nextFetch } from './fetchRuns';
import {
  buildListQueryProps,
  type ListConfig,
  type ListPaging,
  type ListQueryProps,
} from './listQuery';
import {
  askedOf,
  compareStates,
  findOlder,
  hasRowsForQuery,
  isOutdated,
  joinPage,
  joinRefresh,
  ListHandlerMode,
  type ListRequest,
  type ListState,
} from './listState';
import type { Envelope } from './simpleApiHandler';

export type ListAnswer = Envelope & {
  total?: number;
  aggregation?: Readonly<Record<string, unknown>>;
};

type ListParts<Answer extends ListAnswer, Row> = {
  id: string;
  mode: ListHandlerMode;
  defaultLimit: number;
  errorHandler: ApiErrorOptions;
  api: ApiFunction<[ListQueryProps], Answer>;
  selectRows: (answer: Answer) => readonly Row[] | undefined;
  keyOf?: (row: Row) => unknown;
  getRecord: Selector<ListState<Row>>;
  update: (fields: Partial<ListState<Row>>) => UnknownAction;
  fetchUpdate: () => UnknownAction;
  fetchPage: (paging: ListPaging) => UnknownAction;
  done: (paging: ListPaging, response: Answer) => UnknownAction;
  allDone: () => UnknownAction;
};

type Wanted = FetchMarks & { paging?: ListPaging; force?: boolean };

/** One request, with the settings that the list had when it began. */
type Load = {
  request: ListRequest;
  force: boolean;
  limit: number | undefined;
  query: ListQueryProps;
  stat: NetworkRequestStat;
};

/**
 * Makes the tasks of a list handler. Only one request runs at a time. A refresh, or a new search, sort or filter, waits
 * until it has ended.
 */
export function listTasks<Answer extends ListAnswer, Row>(list: ListParts<Answer, Row>) {
  const { id, mode, defaultLimit, errorHandler, getRecord, update } = list;

  /** The running request. One that repeats what was lost may take a minute, and gives way to any other. */
  const requestBefore = ({ request }: ListState<Row>, isRepetition = false) =>
    request?.isRepetition && !isRepetition ? undefined : request;

  const isOvertaken = (record: ListState<Row>) =>
    record.request !== undefined && record.request.asked !== askedOf(record, defaultLimit);

  function* fetchSaga({ force: isRefresh = false, ...wanted }: Wanted): Step {
    let load: Load | undefined;
    yield* change((state) => {
      const record = getRecord(state);
      const { isRepetition = false } = wanted;
      const running = requestBefore(record, isRepetition);
      if (running) {
        if (!isRefresh) {
          return undefined;
        }
        const request = joinRefresh(running, wanted);
        return update({ request, ...(request.refresh && { fetching: true }) });
      }
      // A page must not be added to the rows of an earlier search, so those are replaced.
      const force = isRefresh || isOutdated(record, defaultLimit);
      if (record.completed && !force) {
        return undefined;
      }
      load = prepare(record, { ...wanted, force });
      const replaces = record.data.length === 0 || load.request.paging.offset === 0;
      return update({
        // Else "Повторить" would give way to a spinner at each try.
        fetching: replaces && !isRepetition,
        fetchingExtra: !replaces && !isRepetition,
        request: load.request,
      });
    });
    const refresh = load && (yield* run(load));
    if (refresh) {
      yield* fetchSaga({ ...refresh, force: true });
    }
  }

  function prepare(
    record: ListState<Row>,
    { paging: given, force = false, isUnasked, isRepetition }: Wanted,
  ): Load {
    const { offset = 0, limit } = record;
    const paging = given ?? { offset: force ? 0 : offset, limit: limit ?? defaultLimit };
    return {
      request: {
        isUnasked,
        isRepetition,
        number: nextFetch(),
        paging,
        asked: askedOf(record, defaultLimit),
        turn: currentTurn(),
      },
      force,
      limit,
      query: buildListQueryProps(paging, record),
      stat: new NetworkRequestStat(),
    };
  }

  /** Sends the request. Returns the refresh that has to follow, if there is one. */
  function* run(load: Load): Step<Wanted | undefined> {
    // A reset has removed the request from the record. Its answer may belong to another account, and must be dropped.
    const isForgotten = (state: StoreState) =>
      getRecord(state).request?.number !== load.request.number;
    try {
      const answer = yield* callApiSaga(list.api, errorHandler, load.query);
      load.stat.finish();
      return (yield* select(isForgotten)) ? undefined : yield* settle(load, answer);
    } catch (error) {
      return (yield* select(isForgotten)) ? undefined : yield* fail(load, error);
    }
  }

  /**
   * Removes the ended request from the record. Stores `fields` (none after a failure), unless the list asks for other
   * rows by now. Returns the refresh that has to follow: none if the investor has to sign in, because it would fail as well.
   * The options for a failure depend on whether a pull has joined the request meanwhile.
   */
  function* end(
    { force, request }: Load,
    fields?: (record: ListState<Row>) => Partial<ListState<Row>>,
    { isLost = false, isSignedOut = false } = {},
  ) {
    let isStored = false;
    let refresh: Wanted | undefined;
    let errorOptions: ApiErrorOptions & FetchMarks = errorHandler;
    yield* change((state) => {
      const record = getRecord(state);
      const running = record.request ?? request;
      const hasRows = hasRowsForQuery(record, defaultLimit);
      errorOptions = errorOptionsOf(errorHandler, running);
      isStored = !isOvertaken(record);
      const due = isStored ? running.refresh : { isUnasked: hasRows };
      refresh = isSignedOut ? undefined : due;
      const isKnown = record.failed !== undefined && !record.hasFailedUnasked;
      return update({
        ...(isStored && fields?.(record)),
        failed: fields ? undefined : force || request.paging.offset === 0 ? 'first' : 'next',
        // Until the rows have come, a failure that the investor knows of stays in sight.
        hasFailedUnasked: running.isUnasked && hasRows && !isKnown,
        isLost,
        fetching: refresh !== undefined,
        fetchingExtra: false,
        request: undefined,
      });
    });
    return { isStored, refresh, errorOptions };
  }

  function* settle(load: Load, answer: Answer | undefined): Step<Wanted | undefined> {
    if (answer && answer.status !== 'error') {
      return yield* store(load, answer);
    }
    const { refresh, errorOptions } = yield* end(load, undefined, { isLost: !answer });
    if (!answer) {
      const context = { source: JSON.stringify(load.query) };
      logFailedFetch(`FETCH LIST ${id} empty response`, context, load, errorOptions);
      return refresh;
    }
    log.warning(`FETCH LIST ${id} error: ${answer.error}`, outlineOf(answer));
    if (errorOptions.allowFeedback !== false) {
      yield* put(addMaintenanceToast());
    }
    return refresh;
  }

  function* store(load: Load, answer: Answer): Step<Wanted | undefined> {
    const { force, limit, request } = load;
    const { paging, asked } = request;
    const given = list.selectRows(answer) ?? [];
    // Throws if these are no rows. Null rows are left out, but count when the end of the list is looked for.
    const page = readShape(given, [{}]) as readonly Row[];
    const isLast = given.length === 0 || (limit !== undefined && given.length < limit);
    const isGrowing = mode === ListHandlerMode.Continues;
    const hasMore = isGrowing && given.length >= paging.limit;
    const { isStored, refresh } = yield* end(load, (record) => {
      const data =
        isGrowing && !force ? joinPage(record.data, page, paging.offset, list.keyOf) : page;
      const loaded = {
        data,
        offset: paging.offset,
        totalCountResponse: answer.total,
        shown: asked,
      };
      return {
        ...loaded,
        older: hasMore ? findOlder(record, loaded, list.keyOf) : undefined,
        aggregationResponse: answer.aggregation,
        ready: true,
        last: undefined,
        answered: force || paging.offset === 0 ? request.number : record.answered,
        completed: isGrowing && isLast,
      };
    });
    if (isStored) {
      yield* put(list.done(paging, answer));
      if (isLast) {
        yield* put(list.allDone());
      }
    }
    return refresh;
  }

  function* fail(load: Load, error: unknown): Step<Wanted | undefined> {
    const { query, stat } = load;
    const isUnauthorized = error instanceof UnauthorizedRequestError;
    const { refresh, errorOptions } = yield* end(load, undefined, {
      isSignedOut: isUnauthorized || isAccessDenied(error),
      isLost: isUnanswered(error) && !isUnauthorized,
    });
    const context = { source: JSON.stringify(query) };
    const line = `FETCH COLLECTION ${id}`;
    if (isUnauthorized) {
      logNetworkError(`${line} access denied`, context, stat, error);
      yield* leadToLogin();
    } else {
      yield* handleCommonApiErrorsSafe(`${line} exception`, context, stat, error, errorOptions);
    }
    return refresh;
  }

  function* fetchNextSaga(marks: FetchMarks = {}): Step {
    const record = yield* select(getRecord);
    const { ready, failed, completed, offset = 0, limit = defaultLimit } = record;
    if (record.fetching || record.fetchingExtra) {
      return;
    }
    // A page can't be added to rows that are out of date or missing, so the list begins anew.
    if (failed === 'first' || isOutdated(record, defaultLimit)) {
      yield* fetchSaga({ ...marks, force: true });
    } else if (ready && !completed) {
      yield* fetchSaga({ ...marks, paging: { limit, offset: offset + limit } });
    }
  }

  /** Asks again for what the last request was to load, be it the first page or a further one, if that was lost. */
  function* repeatSaga(marks: FetchMarks): Step {
    const { isLost, request } = yield* select(getRecord);
    if (isLost && !request) {
      yield* fetchNextSaga(marks);
    }
  }

  function* fetchPageSaga({ paging }: { paging: ListPaging }): Step {
    if (mode === ListHandlerMode.Pages) {
      yield* fetchSaga({ paging, force: true });
    } else {
      log.warning(`FETCH LIST ${id} grows page by page ("${mode}"): use the mode "pages"`);
    }
  }

  function* updateConfigSaga({ config }: { config?: ListConfig }): Step {
    if (!config) {
      return;
    }
    const before = yield* select(getRecord);
    const wanted = { ...before, ...config };
    const { limitChanged, pagingChanged, stateChanged, aggregationChanged } = compareStates(
      before,
      wanted,
    );
    if (!pagingChanged && !stateChanged && !aggregationChanged) {
      return;
    }
    const replaces = stateChanged || limitChanged || mode === ListHandlerMode.Continues;
    if (!replaces) {
      yield* put(update(config));
      const { offset = 0, limit = defaultLimit } = wanted;
      yield* put(list.fetchPage({ offset, limit }));
      return;
    }
    yield* change((state) => {
      const record = { ...getRecord(state), ...config };
      const isAwaited = !record.fetchingExtra || isOvertaken(record) || record.request?.refresh;
      return update({ ...config, fetching: Boolean(record.request && isAwaited) });
    });
    // A running request is compared with the new configuration when it ends. If they differ, the list is loaded again.
    if (!requestBefore(before)) {
      // After a global reset, an open list sets its configuration anew, and the investor sees its rows all the while.
      const hasRows = yield* select((state) => hasRowsForQuery(getRecord(state), defaultLimit));
      yield* put(hasRows ? asUnasked(list.fetchUpdate()) : list.fetchUpdate());
    }
  }

  return { fetchSaga, fetchNextSaga, repeatSaga, fetchPageSaga, updateConfigSaga };
}
