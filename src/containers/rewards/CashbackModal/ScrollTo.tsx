import { useContext, useEffect } from 'react';

import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';

/** Scrolls the page or window around it to a place, and again when that changes. */
export function ScrollTo({ x, y }: { x?: number; y?: number }) {
  const { scrollTo } = useContext(ScrollContext);
  useEffect(() => {
    if (x !== undefined || y !== undefined) {
      scrollTo?.({ x: x ?? 0, y: y ?? 0 });
    }
  }, [scrollTo, x, y]);
  return null;
}
