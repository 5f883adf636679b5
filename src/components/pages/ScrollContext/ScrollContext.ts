import {
  createContext,
  useCallback,
  useMemo,
  useRef,
  useState,
  type Dispatch,
  type RefObject,
} from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

/** Lets content control the scroll view around it. Outside of a scroll view all members are undefined. */
export type ScrollContextValue = {
  enabled?: boolean;
  setScrollEnable?: (flag: boolean) => void;
  scrollTo?: (place: { x: number; y: number }) => void;
  /** How far down the content is scrolled. */
  getOffset?: () => number;
};

export const ScrollContext = createContext<ScrollContextValue>({});

type Scrollable = Pick<ScrollView, 'scrollTo'>;

export const createScrollContextForScrollView = (
  view: RefObject<Scrollable | null>,
  offset: RefObject<number>,
  enabled: boolean,
  setScrollEnable: Dispatch<boolean>,
): ScrollContextValue => ({
  enabled,
  setScrollEnable,
  scrollTo: (place) => view.current?.scrollTo(place),
  getOffset: () => offset.current,
});

/** Gives a container the properties for its scroll view, and the `ScrollContext` value for the content in it. */
export function useScrollContainer<View extends Scrollable = ScrollView>() {
  const view = useRef<View>(null);
  const offset = useRef(0);
  const [enabled, setScrollEnable] = useState(true);
  const context = useMemo(
    // eslint-disable-next-line react/refs -- read when the content asks, never while drawing
    () => createScrollContextForScrollView(view, offset, enabled, setScrollEnable),
    [enabled],
  );
  const onScroll = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
  }, []);
  return {
    context,
    scrollProps: { ref: view, scrollEnabled: enabled, onScroll, scrollEventThrottle: 16 },
  };
}
