import { useCallback, useEffect, useRef } from 'react';
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ViewToken,
} from 'react-native';

import type { CardsListItem } from '#/utils/cardsList';
import { useDataRef } from '#/utils/useDataRef';

import type { CardsListProps } from './types';

/** The next page is requested when less than this part of the list's visible height is left to scroll. */
export const END_WITHIN = 0.25;

/** When more than this part is left again, the investor has scrolled away from the end. */
const AWAY_FROM = 0.5;

/**
 * Calls `onEndReached` near the end of a list, and when the investor sees rows from before a reload. It does so once for
 * each arrival and each change of the data: a page that fails isn't requested again until the investor comes back.
 *
 * FlatList alone isn't enough. It reports an end once for each height of the content, but a message below the rows
 * changes the height without a new page, and a page that replaces another one, or whose rows merge into others, adds no
 * height. And it reports nothing if the first page merges into so few cards that the investor can't scroll.
 */
export function useEndOfList(
  {
    data,
    freshCount = data?.length ?? 0,
    onEndReached,
  }: Pick<CardsListProps<object>, 'data' | 'freshCount' | 'onEndReached'>,
  shownCount: number,
) {
  const tell = useDataRef(onEndReached);
  const fresh = useDataRef(freshCount);
  const isNear = useRef(false);
  /** The last row on the screen, by its index in the data. */
  const lastSeen = useRef(-1);
  const askedAt = useRef<'end' | 'older rows'>(undefined);
  const last = useRef({ data, shownCount });

  const ask = useCallback(
    (place: 'end' | 'older rows') => {
      // FlatList also reports the end of an empty list, which has no next page.
      if (askedAt.current !== place && last.current.shownCount > 0) {
        askedAt.current = place;
        tell.current?.();
      }
    },
    [tell],
  );
  /** True while another screen covers the list in a browser: then nothing has a height, and the end seems near. */
  const isCovered = useRef(false);
  const reach = useCallback(() => {
    if (!isCovered.current) {
      isNear.current = true;
      ask('end');
    }
  }, [ask]);
  const lookForOlder = useCallback(() => {
    const isOlder = lastSeen.current >= fresh.current;
    if (isOlder && !isNear.current) {
      ask('older rows');
    } else if (!isOlder && askedAt.current === 'older rows') {
      askedAt.current = undefined;
    }
  }, [ask, fresh]);

  useEffect(() => {
    if (data === last.current.data) {
      return;
    }
    askedAt.current = undefined;
    if (shownCount > last.current.shownCount) {
      isNear.current = false;
    } else if (isNear.current) {
      ask('end');
    }
    last.current = { data, shownCount };
    lookForOlder();
  }, [ask, data, lookForOlder, shownCount]);

  const noteScroll = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const left = contentSize.height - layoutMeasurement.height - contentOffset.y;
    isNear.current = left < layoutMeasurement.height * END_WITHIN;
    if (askedAt.current === 'end' && left > layoutMeasurement.height * AWAY_FROM) {
      askedAt.current = undefined;
    }
  }, []);
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<CardsListItem<object>>[] }) => {
      lastSeen.current = Math.max(-1, ...viewableItems.map(({ item }) => item.dataIndex));
      lookForOlder();
    },
    [lookForOlder],
  );

  const height = useRef(0);
  const onLayout = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    height.current = nativeEvent.layout.height;
  }, []);
  const onContentSizeChange = useCallback(
    (_: number, contentHeight: number) => {
      const { data: rows, shownCount: count } = last.current;
      isCovered.current = contentHeight === 0;
      if (count < (rows?.length ?? 0) && contentHeight <= height.current) {
        reach();
      }
    },
    [reach],
  );
  return {
    noteScroll,
    endProps: { onEndReached: reach, onViewableItemsChanged, onLayout, onContentSizeChange },
  };
}
