import { useCallback, useRef, useState } from 'react';
import {
  useWindowDimensions,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';

/** Scrolling by fewer points is ignored, since a resting finger always trembles a little. */
const MIN_DISTANCE = 25;

/** Says whether a list's floating buttons are hidden. They appear when the investor scrolls back up. */
export function useHideOnScroll() {
  const { height: windowHeight } = useWindowDimensions();
  const [hide, setHide] = useState(true);
  const headerHeight = useRef(0);
  const lastOffset = useRef(0);

  const onHeaderLayout = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    headerHeight.current = nativeEvent.layout.height;
  }, []);
  const onScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const offset = Math.max(nativeEvent.contentOffset.y, 0);
      const distance = offset - lastOffset.current;
      if (Math.abs(distance) <= MIN_DISTANCE) {
        return;
      }
      lastOffset.current = offset;
      const header = headerHeight.current;
      const isAtHighHeader = header > windowHeight / 2 && offset < header * 0.3;
      setHide(isAtHighHeader || distance > 0);
    },
    [windowHeight],
  );
  const getHeaderHeight = useCallback(() => headerHeight.current, []);
  return { hide, onScroll, onHeaderLayout, getHeaderHeight };
}
