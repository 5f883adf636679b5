import { createContext, useMemo, useRef, useState } from 'react';
import type { View } from 'react-native';

import type { ScrollContextValue } from '#/components/pages/ScrollContext/ScrollContext';

/** Points between an opened row and the edge of its list, after the list has scrolled to it. */
const MARGIN = 10;

/** What the open row of a list needs from the list. A preview has none of it, because it doesn't scroll. */
type OpenRow = {
  /**
   * The height of the open area when it was last drawn. If its row has been scrolled far away and is drawn again, the
   * area starts at that height: if it grew anew, the rows would jump under the investor's finger.
   */
  getHeight(): number;
  noteHeight(height: number): void;
  /** Scrolls down until all of the row can be seen or, if it is higher than the list, until it begins at the top. */
  reveal(row: View): void;
};

export const OpenRowContext = createContext<OpenRow | undefined>(undefined);

/** Returns the value of `OpenRowContext` for a list, and the ref of the view that the list fills. */
export function useOpenRow({ scrollTo, getOffset }: ScrollContextValue) {
  const frameRef = useRef<View>(null);
  const [height] = useState({ last: 0 });
  const openRow = useMemo(
    (): OpenRow => ({
      getHeight: () => height.last,
      noteHeight: (last) => void Object.assign(height, { last }),
      reveal: (row) =>
        frameRef.current?.measureInWindow((_left, listTop, _width, listHeight) =>
          row.measureInWindow((_rowLeft, top, _rowWidth, rowHeight) => {
            const hidden = top + rowHeight - (listTop + listHeight);
            const distance = Math.min(hidden, top - listTop - 2 * MARGIN) + MARGIN;
            if (hidden > 0 && distance > 0) {
              scrollTo?.({ x: 0, y: (getOffset?.() ?? 0) + distance });
            }
          }),
        ),
    }),
    [getOffset, height, scrollTo],
  );
  return { frameRef, openRow };
}
