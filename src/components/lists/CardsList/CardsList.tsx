import { useDeferredValue, useMemo, type ReactNode } from 'react';
import { View } from 'react-native';

import { useCardsListLogic, type CardsListItem } from '#/utils/cardsList';

import { CardsListContext, type CardsListContextValue } from './CardsListContext';
import { FullList, keyOf } from './FullList';
import { ListEmptyComponent } from './ListEmptyComponent';
import { ListRowsContext, type ListRows } from './ListRows';
import { RenderingItem } from './RenderingItem';
import type { CardsListProps } from './types';
import { useAllSelection } from './useAllSelection';
import { useListQuery } from './useListQuery';
import { useMarkedRows } from './useMarkedRows';
import { useRowHandlers } from './useRowHandlers';

export type { CardsListCardProps, CardsListExpandProps, CardsListProps } from './types';

function Preview({ items }: { items: readonly CardsListItem<object, object>[] }) {
  return (
    <View>
      {items.map((item, index) => (
        <RenderingItem key={keyOf(item)} item={item} index={index} />
      ))}
      {items.length === 0 && <ListEmptyComponent />}
    </View>
  );
}

/**
 * Records as cards that can be searched, sorted, filtered, ticked and opened. A list that has all its records does that
 * by itself; a remote one (`connectRemoteCardsList`) asks its source.
 */
export function CardsList<Row extends object, Props extends object = Row>(
  list: CardsListProps<Row, Props>,
): ReactNode {
  const { data, limit, remoteSource } = list;
  const query = useListQuery(list);
  const marks = useMarkedRows(list);
  const all = useAllSelection(list, marks);
  // Deferred, so that typed letters appear at once even if searching and drawing the rows takes longer.
  const asked = useDeferredValue(query.state);
  const ownWork = {
    search: asked.search,
    orderByField: asked.sortField,
    orderDirection: asked.sortDirection,
    filters: asked.filter,
  };
  const items = useCardsListLogic(
    data ?? undefined,
    {
      ...(!remoteSource && ownWork),
      limit,
      expandedRowDataId: marks.expandedId,
      selectedRowDataIds: marks.selectedIds,
    },
    list,
  ) as readonly CardsListItem<object, object>[];
  const rows = useListRowsOf(list, marks);
  const context = useContextOf(list);
  return (
    <CardsListContext value={context}>
      <ListRowsContext value={rows}>
        {limit ? (
          <Preview items={items} />
        ) : (
          <FullList list={list as never} items={items} query={query} {...all} />
        )}
      </ListRowsContext>
    </CardsListContext>
  );
}

function useContextOf<Row extends object, Props extends object>({
  isFetchingExtra,
  loading,
  refreshing,
  emptyText,
  isOutdated,
  hasFailed,
  onRetry,
}: CardsListProps<Row, Props>): CardsListContextValue {
  return useMemo(
    () => ({ isFetchingExtra, loading, refreshing, emptyText, isOutdated, hasFailed, onRetry }),
    [isFetchingExtra, loading, refreshing, emptyText, isOutdated, hasFailed, onRetry],
  );
}

function useListRowsOf<Row extends object, Props extends object>(
  list: CardsListProps<Row, Props>,
  marks: ReturnType<typeof useMarkedRows>,
): ListRows {
  const handlers = useRowHandlers(list, marks);
  const { cardComponent, controlsComponent, expandComponent, expandedShadow } = list;
  const { main, nameRow, selectionMode } = list;
  const opensMerged = list.mergeBy !== undefined;
  const isClickable = list.onCardClicked !== undefined;
  return useMemo(() => {
    const rows: ListRows<Row, Props> = {
      ...handlers,
      cardComponent,
      controlsComponent,
      expandComponent,
      expandedShadow,
      main,
      nameRow,
      selectionMode,
      opensMerged,
      isClickable,
    };
    return rows as unknown as ListRows;
  }, [
    cardComponent,
    controlsComponent,
    expandComponent,
    expandedShadow,
    handlers,
    isClickable,
    main,
    nameRow,
    opensMerged,
    selectionMode,
  ]);
}
