import { currentTurn } from '#/utils/currentTurn';
import { equals } from '#/utils/equals';

import type { FetchMarks } from './fetchMarks';
import type { WithLast } from './lastData';
import { buildListQueryProps, type ListConfig, type ListPaging } from './listQuery';

export enum ListHandlerMode {
  /** Each further page is added to the rows loaded so far. */
  Continues = 'continues',
  /** The list holds one page at a time. */
  Pages = 'pages',
}

/** The running request of a list. A reset removes it from the record, and its answer is then dropped. */
export type ListRequest = FetchMarks & {
  number: number;
  paging: ListPaging;
  /** The search, sort and filter that it asks for, in the form that `askedOf` gives. */
  asked: string;
  /** The turn of the event loop in which it began. */
  turn: number;
  /** Set when a refresh was asked for meanwhile. It loads the page `paging`, or the first one, after this request. */
  refresh?: FetchMarks & { paging?: ListPaging };
};

/** The part of a list's record that comes from the platform. */
export type ListContent<Row> = {
  data: readonly Row[];
  totalCountResponse?: number;
  aggregationResponse?: Readonly<Record<string, unknown>>;
  /** The search, sort and filter that `data` were loaded for, in the form that `askedOf` gives. */
  shown?: string;
  /**
   * Rows from before the list was loaded again. They are shown below `data` until their own pages have been loaded, so
   * that the investor doesn't lose their place.
   */
  older?: readonly Row[];
};

export type ListState<Row> = ListConfig &
  ListContent<Row> &
  WithLast<ListContent<Row>> & {
    /** True while rows are loading that will replace the present ones. */
    fetching: boolean;
    /** True while a further page is loading. */
    fetchingExtra: boolean;
    ready: boolean;
    /** The number of the request that has brought the first page last. It stays after a global reset. */
    answered?: number;
    /** True once the last page has been loaded. Stays false in the mode `Pages`. */
    completed: boolean;
    offset?: number;
    /** What the last request has failed to load: the first page, or a further one. Absent after a success. */
    failed?: 'first' | 'next';
    /** True if that was a request that the app has made by itself. Whoever still sees the rows needn't know of it. */
    hasFailedUnasked?: boolean;
    /** True if the platform hasn't answered it. The screens that show the list then ask for the same again. */
    isLost?: boolean;
    request?: ListRequest;
  };

/** Writes the search, sort and filter of a list as a query, to compare them. The query is the same for every page. */
export const askedOf = (config: ListConfig, limit: number) =>
  buildListQueryProps({ offset: 0, limit: config.limit ?? limit }, config).resolveUrl('');

/** True if the rows were loaded for the list's present search, sort and filter. */
export const isAnswered = (record: ListState<unknown>, limit: number) =>
  record.shown === askedOf(record, limit);

/** True if the list has the rows for its present search, sort and filter, be it those from before a global reset. */
export const hasRowsForQuery = (record: ListState<unknown>, limit: number) =>
  (record.ready ? record : record.last)?.shown === askedOf(record, limit);

/** True if the rows belong to an earlier search, sort or filter. They stay when the request for new ones fails. */
export const isOutdated = (record: ListState<unknown>, limit: number) =>
  record.ready && !isAnswered(record, limit);

/**
 * Adds a page to the rows before it. A row that has moved to a later page meanwhile comes a second time. With `keyOf`,
 * it then replaces the old row instead of being shown twice.
 */
export function joinPage<Row>(
  rows: readonly Row[],
  page: readonly Row[],
  offset: number,
  keyOf?: (row: Row) => unknown,
): readonly Row[] {
  if (page.length === 0 && offset >= rows.length) {
    return rows;
  }
  const joined = rows.slice(0, offset).concat(page);
  return keyOf ? [...new Map(joined.map((row) => [keyOf(row), row])).values()] : joined;
}

/** All rows that a list shows: those that are up to date, and the older ones below them. */
export const joinOlder = <Row>(data: readonly Row[], older?: readonly Row[]): readonly Row[] =>
  older?.length ? data.concat(older) : data;

/**
 * Finds the rows that stay below the loaded ones. The list stays as long as it was, less the rows that the platform has
 * no more: otherwise what the investor is reading would move at each page, even if the rows only come in another order.
 */
export function findOlder<Row>(
  record: ListState<Row>,
  loaded: Pick<ListState<Row>, 'data' | 'shown' | 'offset' | 'totalCountResponse'>,
  keyOf?: (row: Row) => unknown,
): readonly Row[] | undefined {
  const before = record.ready ? record : record.last;
  const rows = joinOlder(before?.data ?? [], before?.older);
  // Usually a further page comes after all rows. Then there is nothing to look for.
  if (!keyOf || before?.shown !== loaded.shown || rows.length <= (loaded.offset ?? 0)) {
    return undefined;
  }
  const known = new Set(loaded.data.map(keyOf));
  const others = rows.filter((row) => !known.has(keyOf(row)));
  const { totalCountResponse: total = Infinity } = loaded;
  const gone = Math.max((before?.totalCountResponse ?? 0) - total, 0);
  const count = rows.length - loaded.data.length - gone;
  return count > 0 ? others.slice(-count) : undefined;
}

/**
 * Adds a refresh to the running request. A pull tells of its failure, also if it joins a request that the app has made by
 * itself.
 */
export function joinRefresh(
  request: ListRequest,
  { paging, isUnasked, isRepetition }: NonNullable<ListRequest['refresh']>,
): ListRequest {
  if (isCovered(request, paging)) {
    return isUnasked ? request : { ...request, isUnasked, isRepetition };
  }
  const isQuiet = isUnasked && (!request.refresh || request.refresh.isUnasked);
  return { ...request, refresh: { paging, ...(isQuiet && { isUnasked, isRepetition }) } };
}

/** True if a refresh needs no request, because the running one began in the same turn and loads the same page. */
export const isCovered = (request: ListRequest, paging?: ListPaging) =>
  request.turn === currentTurn() && request.paging.offset === (paging?.offset ?? 0);

const stateOf = ({ filter, search, sortDirection, sortField }: ListConfig) => ({
  filter,
  search,
  sortDirection,
  sortField,
});

/** Tells what a new configuration changes in a list's present one. */
export function compareStates(record: ListConfig, config: ListConfig) {
  const limitChanged = record.limit !== config.limit;
  return {
    limitChanged,
    pagingChanged: limitChanged || record.offset !== config.offset,
    stateChanged: !equals(stateOf(record), stateOf(config)),
    aggregationChanged:
      record.aggregation !== undefined &&
      config.aggregation !== undefined &&
      !equals(record.aggregation, config.aggregation),
  };
}
