import { useCallback, useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useDataRef } from '../../utils/useDataRef';

import type { CardsListProps } from './types';

/** In screens of the list. */
export const END_WITHIN = 0.25;

/**
 * Tells when the end of the list is near. The list view does so once for each height of its content; rows that merge
 * into others add no height, and neither does a page that takes the place of another.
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
  return { reach, noteScroll };
}
