import { useCallback, useState, type ReactElement } from 'react';
import {
  FlatList,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
} from 'react-native';

import { RefreshControl } from '#/components/pages/RefreshControl/RefreshControl';
import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';
import { KeyboardAwareScrollView } from '#/platform/keyboard';
import type { CardsListItem } from '#/utils/cardsList';

import { CardsListBottomControls } from './controls/CardsListBottomControls';
import { useHideOnScroll } from './controls/useHideOnScroll';
import { createOpenHeight, OpenHeightContext } from './ExpandArea';
import { ListEmptyComponent } from './ListEmptyComponent';
import { ListFooterComponent } from './ListFooterComponent';
import { ListHeader } from './ListHeader';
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
 * How many screens of rows FlatList keeps drawn: five above and five below the visible one. That is enough for fast
 * scrolling, while the default of 21 would make each letter typed in the search redraw twice as many rows.
 */
const WINDOW = 11;

const keyOf = ({ key }: Item) => key;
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
  const { data, fields, enableSort, enableFilter, onRefresh, loading = false } = list;
  const [openHeight] = useState(createOpenHeight);
  const { hide, onScroll, onHeaderLayout } = useHideOnScroll();
  const { endProps, noteScroll } = useEndOfList(data, items.length, list.onEndReached);
  const { context, listRef, onScroll: noteOffset, ...scrolling } = useListScroll<Item>();
  const scroll = useCallback(
    (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      noteOffset(event);
      onScroll(event);
      noteScroll(event);
    },
    [noteOffset, noteScroll, onScroll],
  );

  return (
    <View style={styles.list}>
      <OpenHeightContext value={openHeight}>
        <ScrollContext value={context}>
          <FlatList
            {...scrolling}
            {...endProps}
            ref={listRef}
            key={identityOf(list, query)}
            data={items}
            keyExtractor={keyOf}
            renderItem={renderItem}
            renderScrollComponent={renderScroll}
            initialNumToRender={30}
            windowSize={WINDOW}
            onScroll={scroll}
            onEndReachedThreshold={END_WITHIN}
            refreshControl={
              <RefreshControl
                enabled={onRefresh !== undefined}
                refreshing={list.refreshing ?? loading}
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
            ListFooterComponent={ListFooterComponent}
            contentContainerStyle={styles.content}
            keyboardShouldPersistTaps="handled"
          />
        </ScrollContext>
      </OpenHeightContext>
      {fields && (
        <CardsListBottomControls
          fields={fields}
          sort={query.sort}
          filter={query.filter}
          hide={hide}
          enableSort={enableSort}
          enableFilter={enableFilter}
          onSortChange={query.changeSort}
          onFilterChange={query.changeFilter}
        />
      )}
    </View>
  );
}
