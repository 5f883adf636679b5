import { useCallback, type ReactElement } from 'react';
import {
  FlatList,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
} from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { RefreshControl } from '#/components/pages/RefreshControl/RefreshControl';
import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';
import { KeyboardAwareScrollView } from '#/platform/keyboard';
import type { CardsListItem } from '#/utils/cardsList';

import { CardsListBottomControls } from './controls/CardsListBottomControls';
import { useHideOnScroll } from './controls/useHideOnScroll';
import { FadedContext, ListCell, useFading } from './ListCell';
import { ListEmptyComponent } from './ListEmptyComponent';
import { ListFooterComponent } from './ListFooterComponent';
import { ListHeader } from './ListHeader';
import { OpenRowContext, useOpenRow } from './openRow';
import { RenderingItem } from './RenderingItem';
import { styleBuilder } from './styles';
import type { CardsListProps } from './types';
import { END_WITHIN, useEndOfList } from './useEndOfList';
import type { ListQuery } from './useListQuery';
import { useListScroll } from './useListScroll';

type Item = CardsListItem<object, object>;

type FullListProps = {
  list: Omit<CardsListProps<object>, 'cardComponent'>;
  items: readonly Item[];
  query: ListQuery;
  isAllSelected: boolean;
  onAllSelected: (isChecked: boolean) => void;
};

/**
 * How many screens of rows FlatList keeps drawn: three above and three below the visible one. With fewer, a cheap phone may
 * show an empty area after a quick fling. The default of 21 would make a list slow to appear, to search and to renew.
 */
const WINDOW = 7;

/** Some six rows fit the screen. The others follow when these can be seen. */
const FIRST_ROWS = 8;

/** A card that stands for several rows keeps its key, and so stays as it is, when a new row joins it at the front. */
export const keyOf = ({ key, mergeKey, group }: Item) =>
  mergeKey ? `${group?.key} ${mergeKey}` : key;

const renderItem = (row: { item: Item; index: number }) => <RenderingItem {...row} />;
const renderScroll = (props: ScrollViewProps): ReactElement<ScrollViewProps> => (
  <KeyboardAwareScrollView {...props} />
);

/** Gives a remote list a new `key` when its sort order changes, so that it starts at its top again. */
function identityOf({ remoteSource, config }: FullListProps['list'], { sort }: ListQuery) {
  if (!remoteSource) {
    return undefined;
  }
  // Before its first request the source has no sort order yet, and is about to get the list's own.
  return config?.sortField
    ? `${config.sortField}--${config.sortDirection}`
    : `${sort.field?.name}--${sort.direction}`;
}

/** A list that scrolls, with its header above the rows and its buttons floating over them. */
export function FullList({ list, items, query, isAllSelected, onAllSelected }: FullListProps) {
  const styles = styleBuilder.use();
  const { fields, enableSort, enableFilter, onRefresh, loading = false } = list;
  const isEmpty = items.length === 0;
  const { hide, onScroll, onHeaderLayout, getHeaderHeight } = useHideOnScroll();
  const { endProps, noteScroll } = useEndOfList(list, items.length);
  const { context, listRef, onScroll: noteOffset, ...scrolling } = useListScroll<Item>();
  const { frameRef, openRow } = useOpenRow(context);
  const isFaded = useFading(list.isOutdated === true && !isEmpty);
  const scroll = useCallback(
    (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      noteOffset(event);
      onScroll(event);
      noteScroll(event);
    },
    [noteOffset, noteScroll, onScroll],
  );

  /** Filters the list, and shows its first row: otherwise the investor would land somewhere among the new rows. */
  function changeFilter(filter: ListQuery['filter']) {
    query.changeFilter(filter);
    const offset = getHeaderHeight();
    if ((context.getOffset?.() ?? 0) > offset) {
      listRef.current?.scrollToOffset({ offset, animated: false });
    }
  }

  return (
    <View ref={frameRef} style={styles.list}>
      <OpenRowContext value={openRow}>
        <ScrollContext value={context}>
          <FadedContext value={isFaded}>
            <FlatList
              {...scrolling}
              {...endProps}
              ref={listRef}
              key={identityOf(list, query)}
              data={items}
              keyExtractor={keyOf}
              renderItem={renderItem}
              CellRendererComponent={ListCell}
              renderScrollComponent={renderScroll}
              initialNumToRender={FIRST_ROWS}
              windowSize={WINDOW}
              onScroll={scroll}
              onEndReachedThreshold={END_WITHIN}
              refreshControl={
                <RefreshControl
                  enabled={onRefresh !== undefined}
                  // A list without rows shows a spinner in their place.
                  refreshing={list.refreshing ?? (loading && !isEmpty)}
                  onRefresh={onRefresh}
                />
              }
              ListHeaderComponent={
                <ListHeader
                  {...list}
                  query={query}
                  isAllSelected={isAllSelected}
                  onAllSelected={onAllSelected}
                  onLayout={onHeaderLayout}
                />
              }
              ListEmptyComponent={ListEmptyComponent}
              ListFooterComponent={<ListFooterComponent isEmpty={isEmpty} />}
              contentContainerStyle={styles.content}
              keyboardShouldPersistTaps="handled"
            />
          </FadedContext>
        </ScrollContext>
      </OpenRowContext>
      {isFaded && (
        <View style={styles.over}>
          <ThemedActivityIndicator size="large" />
        </View>
      )}
      {fields && (
        <CardsListBottomControls
          fields={fields}
          sort={query.sort}
          filter={query.filter}
          hide={hide}
          enableSort={enableSort}
          enableFilter={enableFilter}
          onSortChange={query.changeSort}
          onFilterChange={changeFilter}
        />
      )}
    </View>
  );
}
