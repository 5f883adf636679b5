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

/** How content talks to the scroll view around it. Outside any, nothing of it is there. */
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

/** What a container gives its scroll view (`scrollProps`) and, by `ScrollContext`, what lies in it (`context`). */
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
