import { currentTurn } from '#/utils/currentTurn';
import { equals } from '#/utils/equals';

import type { WithLast } from './lastData';
import { buildListQueryProps, type ListConfig, type ListPaging } from './listQuery';

export enum ListHandlerMode {
  /** Each further page joins the rows loaded so far. */
  Continues = 'continues',
  /** The list holds one page at a time. */
  Pages = 'pages',
}

/** The request of a list that is under way. A reset of the list forgets it, and with it whatever it still brings. */
export type ListRequest = {
  number: number;
  paging: ListPaging;
  /** The search, sort and filter that its rows belong to. */
  asked: string;
  turn: number;
  /** A refresh that came meanwhile: the first page, or the given one. */
  refresh?: { paging?: ListPaging };
};

/** What a list shows of its server's answers. */
export type ListContent<Row> = {
  data: readonly Row[];
  totalCountResponse?: number;
  aggregationResponse?: Readonly<Record<string, unknown>>;
  /** The search, sort and filter that the rows belong to. */
  shown?: string;
};

export type ListState<Row> = ListConfig &
  ListContent<Row> &
  WithLast<ListContent<Row>> & {
    /** The request under way replaces the rows. */
    fetching: boolean;
    /** The request under way brings a further page. */
    fetchingExtra: boolean;
    ready: boolean;
    /** The last page has been loaded; only of a list that grows page by page. */
    completed: boolean;
    offset?: number;
    /** The last request that has ended brought nothing. */
    failed?: boolean;
    request?: ListRequest;
  };

/** What a list asks the server for, wherever it stands in it. */
export const askedOf = (config: ListConfig, limit: number) =>
  buildListQueryProps({ offset: 0, limit: config.limit ?? limit }, config).resolveUrl('');

/** Whether the rows are what the list now asks for, and not those of an earlier search, sort or filter. */
export const isAnswered = (record: ListState<unknown>, limit: number) =>
  record.shown === askedOf(record, limit);

/** Whether the rows are still those of an earlier search, sort or filter, because the request for others has failed. */
export const isOutdated = (record: ListState<unknown>, limit: number) =>
  record.ready && !isAnswered(record, limit);

/**
 * Adds a page to the rows before it. On the server, rows may have moved to a further page meanwhile: of those that come
 * again the new one counts, where the old one stands.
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

/** A refresh that comes in the same breath as a request for the same page wants nothing more than that. */
export const isCovered = (request: ListRequest, paging?: ListPaging) =>
  request.turn === currentTurn() && request.paging.offset === (paging?.offset ?? 0);

const stateOf = ({ filter, search, sortDirection, sortField }: ListConfig) => ({
  filter,
  search,
  sortDirection,
  sortField,
});

/** What a configuration changes of a list. Keys that it lacks count as absent. */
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
