import { useImperativeHandle, useRef } from 'react';
import type { FlatList, ScrollView } from 'react-native';

import { useScrollContainer } from '#/components/pages/ScrollContext/ScrollContext';

/** `useScrollContainer` for a FlatList, which has `scrollToOffset` in place of `scrollTo`. */
export function useListScroll<Item>() {
  const { context, scrollProps } = useScrollContainer();
  const { ref: viewRef, scrollEnabled, onScroll, scrollEventThrottle } = scrollProps;
  const listRef = useRef<FlatList<Item>>(null);
  useImperativeHandle(viewRef, () => {
    const scrollTo = ({ y }: { y: number }) => listRef.current?.scrollToOffset({ offset: y });
    return { scrollTo } as unknown as ScrollView;
  }, []);
  return { context, listRef, scrollEnabled, onScroll, scrollEventThrottle };
}
