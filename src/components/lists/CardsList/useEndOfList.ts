import { useCallback, useEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useDataRef } from '#/utils/useDataRef';

import type { CardsListProps } from './types';

/** The next page is requested when less than this part of the list's visible height is left to scroll. */
export const END_WITHIN = 0.25;

/**
 * Calls `onEndReached` near the end of a list, also in two cases that FlatList misses. It reports an end once for each
 * height of the content, but a page that replaces another one, or whose rows merge into others, adds no height. And it
 * reports nothing if the first page merges into so few cards that the investor can't scroll.
 */
export function useEndOfList(
  data: CardsListProps<object>['data'],
  shownCount: number,
  onEndReached: (() => void) | undefined,
) {
  const tell = useDataRef(onEndReached);
  const isNear = useRef(false);
  const last = useRef({ data, shownCount });

  useEffect(() => {
    if (data === last.current.data) {
      return;
    }
    if (shownCount > last.current.shownCount) {
      isNear.current = false;
    } else if (isNear.current) {
      tell.current?.();
    }
    last.current = { data, shownCount };
  }, [data, shownCount, tell]);

  const reach = useCallback(() => {
    isNear.current = true;
    tell.current?.();
  }, [tell]);
  const noteScroll = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const left = contentSize.height - layoutMeasurement.height - contentOffset.y;
    isNear.current = left < layoutMeasurement.height * END_WITHIN;
  }, []);

  const height = useRef(0);
  const onLayout = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    height.current = nativeEvent.layout.height;
  }, []);
  const filledFor = useRef<typeof data>(undefined);
  const onContentSizeChange = useCallback(
    (_: number, contentHeight: number) => {
      const { data: rows, shownCount: count } = last.current;
      const isMerged = count < (rows?.length ?? 0);
      if (isMerged && contentHeight <= height.current && rows !== filledFor.current) {
        filledFor.current = rows;
        reach();
      }
    },
    [reach],
  );
  return { noteScroll, endProps: { onEndReached: reach, onLayout, onContentSizeChange } };
}
