import { useCallback, useEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useDataRef } from '#/utils/useDataRef';

import type { CardsListProps } from './types';

/** In screens of the list. */
export const END_WITHIN = 0.25;

/**
 * Tells when the end of the list is near. The list view does so once for each height of its content; rows that merge
 * into others add no height, and neither does a page that takes the place of another. And it misses the end of rows that
 * come into an empty list and don't fill it: a whole page does that only when its rows merge, and nobody can scroll then.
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
