import type { UnknownAction } from 'redux';
import { createSelector } from 'reselect';

import type { ApiErrorOptions, ApiFunction } from './apiErrors';
import { createType } from './createType';
import { toFetchState } from './fetchState';
import { CLEAR_FETCH_STATE } from './globalFetchState';
import { replaceRecord } from './lastData';
import { onEvery } from './listeners';
import type { ListConfig, ListPaging, ListQueryProps } from './listQuery';
import { isAnswered, ListHandlerMode, type ListContent, type ListState } from './listState';
import { listTasks, type ListAnswer } from './listTasks';
import { createUpdateAction, createUpdateReducer, selectRecord } from './objectHandler';
import type { Selector, StoreState } from './types';

export type ListHandlerOptions<Answer, Row> = {
  /** Takes the rows out of the answer. */
  selectRows?: (answer: Answer) => readonly Row[] | undefined;
  initialState?: Partial<ListState<Row>>;
  errorHandler?: ApiErrorOptions;
  mode?: ListHandlerMode;
  defaultLimit?: number;
  /** Tells rows apart, for a list whose rows can move to a further page while it is read: none is shown twice then. */
  keyOf?: (row: Row) => unknown;
};

type RowOf<Answer> = Answer extends { data?: readonly (infer Row)[] } ? Row : never;

const contentOf = <Row>(record: ListState<Row>): ListContent<Row> => {
  const { data, totalCountResponse, aggregationResponse, shown } = record;
  return { data, totalCountResponse, aggregationResponse, shown };
};

const NO_AGGREGATION: Readonly<Record<string, unknown>> = {};

/** A long list of the server's, fetched page by page, with its search, sort and filter. */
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
    return { ...getInitial(), last: record?.ready ? contentOf(record) : record?.last };
  }

  const getRecord = selectRecord<ListState<Row>>(prefix, name);

  function showLast(state: StoreState): StoreState {
    const record = getRecord(state);
    return record?.last && !record.ready
      ? replaceRecord(state, prefix, name, { ...record, ...record.last, isLast: true })
      : state;
  }

  const tasks = listTasks<Answer, Row>({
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

  const hasAnswer = createSelector(
    [getRecord],
    (record) => record !== undefined && isAnswered(record, defaultLimit),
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
    updateConfig: (config?: ListConfig) => ({ type: UPDATE_CONFIG, config }),
    isCompleted: field('completed'),
    isFetching: field('fetching'),
    isFetchingExtra: field('fetchingExtra'),
    ready: field('ready'),
    state: (state: StoreState) => toFetchState(getRecord(state)),
    showLast,
    isLoaded: (state: StoreState) => Boolean(field('isLast')(state) || field('ready')(state)),
    /** What the list now asks for couldn't be had: its rows, if there are any, belong to an earlier search. */
    hasFailed: (state: StoreState) => field('failed')(state) === true && !hasAnswer(state),
    selector: field('data') as Selector<readonly Row[]>,
    pageSelector: (state: StoreState) => {
      const { offset = 0, limit = defaultLimit } = getRecord(state) ?? {};
      return Math.floor(offset / limit);
    },
    /** Not known while the rows are those of an earlier search. */
    totalSelector: (state: StoreState) =>
      hasAnswer(state) ? field('totalCountResponse')(state) : undefined,
    aggregationSelector: (state: StoreState) =>
      getRecord(state)?.aggregationResponse ?? NO_AGGREGATION,
    configSelector: createSelector(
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
    reducer,
    reducerInfo: { [name]: reducer } as Record<Name, typeof reducer>,
    effects: [
      onEvery(FETCH, tasks.fetchSaga),
      onEvery(FETCH_NEXT, tasks.fetchNextSaga),
      onEvery(FETCH_PAGE, tasks.fetchPageSaga),
      onEvery(UPDATE_CONFIG, tasks.updateConfigSaga),
    ],
  };
}

/** A list of such rows, whichever answers it reads them from. */
export type ListApiHandler<Row> = Pick<
  ReturnType<typeof listApiHandler<ListAnswer, Row>>,
  | 'fetch'
  | 'fetchNext'
  | 'fetchUpdate'
  | 'updateConfig'
  | 'selector'
  | 'configSelector'
  | 'isFetching'
  | 'isFetchingExtra'
  | 'hasFailed'
  | 'state'
  | 'showLast'
  | 'isLoaded'
>;
