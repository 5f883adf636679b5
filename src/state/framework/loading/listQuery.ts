import type { CardsListFilter } from '#/utils/cardsList';

/** What a list shows: its search, filter and sort, and the page that it begins with. */
export type ListConfig = {
  search?: string;
  filter?: readonly CardsListFilter[];
  /** Fields for which the platform counts how many rows have each value. */
  aggregation?: readonly { field: string }[];
  sortField?: string;
  sortDirection?: 'asc' | 'desc';
  offset?: number;
  limit?: number;
};

export type ListPaging = { offset: number; limit: number };

type QueryValues = Readonly<Record<string, string | number | undefined>>;

/** Encodes all signs but letters, digits, "-", "_", "." and "~". */
const encode = (value: string | number) =>
  encodeURIComponent(value).replace(
    /[!'()*]/g,
    (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`,
  );

/**
 * Adds values to the query of a path, sorted by name and without empty ones. They replace values of the same name that
 * the path already has.
 */
export function addQuery(path: string, values: QueryValues): string {
  const [base = '', ownQuery = ''] = path.split('?');
  const own = [...new URLSearchParams(ownQuery)];
  const all: QueryValues = { ...Object.fromEntries(own), ...definedOnly(values) };
  const query = Object.keys(all)
    .filter((name) => all[name] !== '')
    .sort()
    .map((name) => `${encode(name)}=${encode(all[name] ?? '')}`)
    .join('&');
  return query ? `${base}?${query}` : base;
}

const definedOnly = (values: QueryValues) =>
  Object.fromEntries(
    Object.entries(values).filter((entry): entry is [string, string | number] => entry[1] != null),
  );

/** False for a field whose last value has been unticked. The investor reads "Любой" there, and expects all rows. */
const isRestricting = ({ values, from, to }: CardsListFilter) =>
  values?.length !== 0 || from !== undefined || to !== undefined;

const filterValues = ({ search, filter }: ListConfig) => ({
  search,
  filter: filter && JSON.stringify(filter.filter(isRestricting)),
});

/** Makes the parameter of a list's request function. Its `resolveUrl` adds all that the list asks for to a path. */
export function buildListQueryProps(paging: ListPaging, config: ListConfig) {
  const { search, filter, aggregation, sortField, sortDirection = 'desc' } = config;
  return {
    paging,
    sort: { field: sortField, dir: sortDirection },
    search,
    filter,
    aggregation,
    resolveUrl: (path: string) =>
      addQuery(path, {
        limit: paging.limit,
        offset: paging.offset,
        sort_field: sortField,
        sort_dir: sortField && sortDirection,
        ...filterValues(config),
        aggregate: aggregation?.map(({ field }) => field).join(','),
      }),
  };
}

export type ListQueryProps = ReturnType<typeof buildListQueryProps>;

/** Like `buildListQueryProps`, but with the search and filter alone: for a request about all rows, not one page. */
export function buildListFilterQueryProps(config: ListConfig) {
  const { search, filter } = config;
  return { search, filter, resolveUrl: (path: string) => addQuery(path, filterValues(config)) };
}
