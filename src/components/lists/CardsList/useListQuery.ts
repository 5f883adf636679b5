import { useEffect, useMemo, useState } from 'react';

import type { ListConfig } from '#/state/framework';
import type { CardsListFilter, CardsListSort } from '#/utils/cardsList';

import type { CardsListProps, RemoteStateChange } from './types';

const NO_FILTER: readonly CardsListFilter[] = [];

type Owner<Row extends object, Props extends object> = Pick<
  CardsListProps<Row, Props>,
  | 'fields'
  | 'config'
  | 'limit'
  | 'remoteSource'
  | 'onRemoteStateChange'
  | 'onSearchChanged'
  | 'onSortChanged'
  | 'onFilterChanged'
>;

/** Holds the search, sort and filter of a list, and tells its owner when they change. */
export function useListQuery<Row extends object, Props extends object>(owner: Owner<Row, Props>) {
  const { fields, config, limit, remoteSource = false, onRemoteStateChange } = owner;
  const [search, setSearch] = useState<string>();
  const [sort, setSort] = useState<CardsListSort>(() => ({
    field: fields?.find((field) => field.sort),
    direction: 'desc',
  }));
  const [filter, setFilter] = useState(config?.filter ?? NO_FILTER);
  const [given, setGiven] = useState(config?.filter);
  if (config?.filter !== given) {
    setGiven(config?.filter);
    // A global reset empties the source's filter. The list must keep its own then, to send it to the source again.
    if (config?.filter) {
      setFilter(config.filter);
    }
  }

  const sortField = sort.field?.name;
  const sortDirection = sort.direction;
  const state = useMemo<ListConfig>(
    () => ({ offset: 0, limit, aggregation: undefined, filter, search, sortDirection, sortField }),
    [filter, limit, search, sortDirection, sortField],
  );
  const report = remoteSource ? onRemoteStateChange : undefined;
  useEffect(() => report?.('onPropsChange', state), [report, state]);

  const tell = (reason: RemoteStateChange, changed: ListConfig) =>
    report?.(reason, { ...state, ...changed });

  return {
    /** Search, sort and filter together, as they are reported to a remote source. */
    state,
    search,
    sort,
    filter,
    changeSearch(text: string) {
      setSearch(text);
      owner.onSearchChanged?.(text);
      tell('search', { search: text });
    },
    changeSort(chosen: CardsListSort) {
      setSort(chosen);
      owner.onSortChanged?.(chosen.field?.name, chosen.direction);
      tell('sort', { sortField: chosen.field?.name, sortDirection: chosen.direction });
    },
    changeFilter(chosen: readonly CardsListFilter[]) {
      setFilter(chosen);
      owner.onFilterChanged?.(chosen);
      tell('filter', { filter: chosen });
    },
  };
}

export type ListQuery = ReturnType<typeof useListQuery>;
