/*
 * Collects the widths of the strip, its content and its tabs in a ref, so measuring causes no
 * redraw. Each new measurement that matters jumps to the current tab, while a change of tab slides
 * there.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

type Place = { x: number; width: number };

/** Scrolls a strip so that its current tab is in sight, with its neighbours on both sides where there are any. */
export function useCurrentInView(currentId: string | undefined) {
  const view = useRef<ScrollView>(null);
  const sizes = useRef({ strip: 0, content: 0, tabs: new Map<string, Place>() });

  const show = (id: string | undefined, animated: boolean) => {
    const { strip, content, tabs } = sizes.current;
    const tab = id !== undefined && tabs.get(id);
    if (tab && strip > 0) {
      const centred = tab.x + tab.width / 2 - strip / 2;
      // With a strip of 300 and content of 500, a tab at 400 that is 100 wide gives 300, cut to
      // 200. Content narrower than the strip gives a negative limit, which becomes 0.
      const x = Math.max(0, Math.min(centred, content - strip));
      view.current?.scrollTo({ x, y: 0, animated });
    }
  };
  const slideTo = useEffectEvent((id: string | undefined) => show(id, true));
  // Depends on the id alone, so other redraws don't scroll back a strip that the user has moved.
  useEffect(() => slideTo(currentId), [currentId]);

  return {
    stripProps: {
      ref: view,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        sizes.current.strip = nativeEvent.layout.width;
        show(currentId, false);
      },
      onContentSizeChange: (width: number) => {
        sizes.current.content = width;
        show(currentId, false);
      },
    },
    onTabLayout: (id: string, { nativeEvent }: LayoutChangeEvent) => {
      sizes.current.tabs.set(id, nativeEvent.layout);
      if (id === currentId) {
        show(currentId, false);
      }
    },
  };
}
