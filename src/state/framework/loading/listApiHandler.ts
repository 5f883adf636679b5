import type { UnknownAction } from 'redux';
import { createSelector } from 'reselect';

import { createType } from '../store/createType';
import { onEvery } from '../store/listeners';
import { createUpdateAction, createUpdateReducer, selectRecord } from '../store/objectHandler';
import type { Selector, StoreState } from '../store/types';
import { whenAsked } from '../store/whenAsked';

import type { ApiErrorOptions, ApiFunction } from './apiErrors';
import type { FetchMarks } from './fetchMarks';
import { toFetchState } from './fetchState';
import { CLEAR_FETCH_STATE } from './globalFetchState';
import { replaceRecord } from './lastData';
import type { ListConfig, ListPaging, ListQueryProps } from './listQuery';
import {
  isAnswered,
  joinOlder,
  ListHandlerMode,
  type ListContent,
  type ListState,
} from './listState';
import { listTasks, type ListAnswer } from './listTasks';

export type ListHandlerOptions<Answer, Row> = {
  /** Returns the rows of an answer; `answer.data` if left out. */
  selectRows?: (answer: Answer) => readonly Row[] | undefined;
  /** Fields that the record has at first and after a reset, for example a filter. */
  initialState?: Partial<ListState<Row>>;
  /** Can switch off the sign-in and the toast that follow a failed request. */
  errorHandler?: ApiErrorOptions;
  /** Whether a further page is added to the rows or replaces them; `Continues` if left out. */
  mode?: ListHandlerMode;
  /** The number of rows on a page, unless `updateConfig` sets another `limit`; 20 if left out. */
  defaultLimit?: number;
  /**
   * Returns the id of a row. Without it, a row that has moved to a later page meanwhile is shown twice, and when the list
   * is loaded again it shrinks to its first page.
   */
  keyOf?: (row: Row) => unknown;
};

type RowOf<Answer> = Answer extends { data?: readonly (infer Row)[] } ? Row : never;

const contentOf = <Row>(record: ListState<Row>): ListContent<Row> => {
  const { data, totalCountResponse, aggregationResponse, shown, older } = record;
  return { data, totalCountResponse, aggregationResponse, shown, older };
};

const NO_AGGREGATION: Readonly<Record<string, unknown>> = {};

/**
 * Keeps a long list as the record `name` of the state module `prefix`. It is loaded page by page, and the platform
 * searches, sorts and filters it.
 */
export function listApiHandler<
  Answer extends ListAnswer,
  Row = RowOf<Answer>,
  Name extends string = string,
>(
  prefix: string,
  name: Name,
  api: ApiFunction<[ListQueryProps], Answer>,
  {
    selectRows = ({ data }) => data as readonly Row[] | undefined,
    initialState,
    errorHandler = {},
    mode = ListHandlerMode.Continues,
    defaultLimit = 20,
    keyOf,
  }: ListHandlerOptions<Answer, Row> = {},
) {
  const typeOf = (verb: string) => createType(prefix, `${verb}_${name.toUpperCase()}`);
  const FETCH = typeOf('FETCH');
  const FETCH_NEXT = typeOf('FETCH_NEXT');
  const FETCH_PAGE = typeOf('FETCH_PAGE');
  const FETCH_DONE = typeOf('FETCH_DONE');
  const ALL_DONE = typeOf('ALL_DONE');
  const UPDATE_CONFIG = typeOf('UPDATE_CONFIG');
  const UPDATE = typeOf('UPDATE');

  const fetchUpdate = () => ({ type: FETCH, force: true });
  const fetchPage = (paging: ListPaging) => ({ type: FETCH_PAGE, paging });

  const getInitial = (): ListState<Row> => ({
    data: [],
    fetching: false,
    fetchingExtra: false,
    ready: false,
    completed: false,
    limit: defaultLimit,
    offset: 0,
    ...initialState,
  });
  const updateRecord = createUpdateReducer(UPDATE, getInitial);
  function reducer(record: ListState<Row> | undefined, action: UnknownAction): ListState<Row> {
    if (action.type !== CLEAR_FETCH_STATE) {
      return updateRecord(record, action);
    }
    const last = record?.ready ? contentOf(record) : record?.last;
    return {
      ...getInitial(),
      last: action.isFinal ? undefined : last,
      answered: record?.answered,
    };
  }

  const getRecord = selectRecord<ListState<Row>>(prefix, name);

  function showLast(state: StoreState): StoreState {
    const record = getRecord(state);
    return record?.last && !record.ready
      ? replaceRecord(state, prefix, name, { ...record, ...record.last, isLast: true })
      : state;
  }

  // These are made when one of them runs, so that the app needn't make those of all its lists at its start.
  const makeTasks = () =>
    listTasks<Answer, Row>({
      id: `${prefix}/${name}`,
      mode,
      defaultLimit,
      errorHandler,
      api,
      selectRows,
      keyOf,
      getRecord: getRecord as Selector<ListState<Row>>,
      update: createUpdateAction<Partial<ListState<Row>>>(UPDATE),
      fetchUpdate,
      fetchPage,
      done: (paging, response) => ({ type: FETCH_DONE, paging, response }),
      allDone: () => ({ type: ALL_DONE }),
    });

  const field =
    <Field extends keyof ListState<Row>>(key: Field) =>
    (state: StoreState) =>
      getRecord(state)?.[key];

  const hasAnswer = whenAsked(() =>
    createSelector(
      [getRecord],
      (record) => record !== undefined && isAnswered(record, defaultLimit),
    ),
  );

  return {
    FETCH,
    FETCH_DONE,
    FETCH_NEXT,
    FETCH_PAGE,
    ALL_DONE,
    fetch: (paging?: ListPaging) => ({ type: FETCH, paging }),
    fetchUpdate,
    fetchNext: () => ({ type: FETCH_NEXT }),
    fetchPage,
    /** Changes the given parts of the configuration, and loads the list again if any of them differs. */
    updateConfig: (config?: ListConfig) => ({ type: UPDATE_CONFIG, config }),
    isCompleted: field('completed'),
    isFetching: field('fetching'),
    isLost: (state: StoreState) => field('isLost')(state) === true,
    answered: field('answered'),
    isFetchingExtra: field('fetchingExtra'),
    ready: field('ready'),
    state: (state: StoreState) => toFetchState(getRecord(state)),
    showLast,
    isLoaded: (state: StoreState) => Boolean(field('isLast')(state) || field('ready')(state)),
    /**
     * True if the last request has failed, and the investor has to know. `fetchNext` then repeats it. A reload that the app has
     * made by itself doesn't count for whoever still sees the rows.
     */
    hasFailed(state: StoreState) {
      const { failed, hasFailedUnasked, ready, isLast } = getRecord(state) ?? {};
      return failed !== undefined && !(hasFailedUnasked && (ready || isLast));
    },
    /** True if the rows belong to an earlier search, sort or filter than the present one. */
    isOutdated: (state: StoreState) => Boolean(field('data')(state)?.length) && !hasAnswer(state),
    selector: field('data') as Selector<readonly Row[]>,
    /**
     * Returns all rows to show. After a reload, rows from before it follow those of `selector`, until `fetchNext` has
     * loaded their pages again.
     */
    shownSelector: whenAsked(() =>
      createSelector([field('data') as Selector<readonly Row[]>, field('older')], joinOlder),
    ) as Selector<readonly Row[]>,
    pageSelector: (state: StoreState) => {
      const { offset = 0, limit = defaultLimit } = getRecord(state) ?? {};
      return Math.floor(offset / limit);
    },
    /** Returns the number of rows on all pages; `undefined` while the present search and filter have no answer. */
    totalSelector: (state: StoreState) =>
      hasAnswer(state) ? field('totalCountResponse')(state) : undefined,
    keyOf,
    aggregationSelector: (state: StoreState) =>
      getRecord(state)?.aggregationResponse ?? NO_AGGREGATION,
    configSelector: whenAsked(() =>
      createSelector(
        [
          field('search'),
          field('filter'),
          field('aggregation'),
          field('sortField'),
          field('sortDirection'),
        ],
        (search, filter, aggregation, sortField, sortDirection): ListConfig => ({
          search,
          filter,
          aggregation,
          sortField,
          sortDirection,
        }),
      ),
    ),
    reducer,
    reducerInfo: { [name]: reducer } as Record<Name, typeof reducer>,
    effects: [
      onEvery(FETCH, (action: FetchMarks & { paging?: ListPaging; force?: boolean }) =>
        action.isRepetition && !action.force
          ? makeTasks().repeatSaga(action)
          : makeTasks().fetchSaga(action),
      ),
      onEvery(FETCH_NEXT, () => makeTasks().fetchNextSaga()),
      onEvery(FETCH_PAGE, (action: { paging: ListPaging }) => makeTasks().fetchPageSaga(action)),
      onEvery(UPDATE_CONFIG, (action: { config?: ListConfig }) =>
        makeTasks().updateConfigSaga(action),
      ),
    ],
  };
}

/** The part of a list handler that a screen needs. Its type only depends on the rows, not on the whole answer. */
export type ListApiHandler<Row> = Pick<
  ReturnType<typeof listApiHandler<ListAnswer, Row>>,
  | 'keyOf'
  | 'fetch'
  | 'fetchNext'
  | 'fetchUpdate'
  | 'updateConfig'
  | 'selector'
  | 'configSelector'
  | 'isFetching'
  | 'isFetchingExtra'
  | 'isLost'
  | 'hasFailed'
  | 'isOutdated'
  | 'shownSelector'
  | 'state'
  | 'showLast'
  | 'isLoaded'
>;
