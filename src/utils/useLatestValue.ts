import { useLayoutEffect, useReducer } from 'react';

/** Values that were reported by a press, until the pressed control has been drawn again. */
const reported = new Map<unknown, unknown>();

/**
 * On a busy phone, several presses may come before the next redraw. Each must start from the value that the last one
 * reported, which may have been a press on another control: those with the same `key` share a value.
 */
export function useLatestValue(key: unknown, drawn: unknown) {
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  // From the redraw on, the drawn value counts again, because the owner may have refused the reported one.
  useLayoutEffect(() => () => void reported.delete(key));
  return {
    getLatest: () => (reported.has(key) ? reported.get(key) : drawn),
    noteReported: (value: unknown) => {
      reported.set(key, value);
      drawAgain();
    },
  };
}
