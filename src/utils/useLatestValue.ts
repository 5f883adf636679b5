import { useLayoutEffect, useMemo, useReducer, useState } from 'react';

import { useDataRef } from './useDataRef';

/** Values that were reported by a press on one of several controls that share them. */
const shared = new Map<unknown, unknown>();

/**
 * For presses that compute the next value from the present one. On a busy phone, several presses may come before the
 * next redraw, and each must start from the value that the last one reported: take it from `getLatest`, and hand the
 * next one to `report`, which passes it on to `onChange`. Controls with the same `sharedKey` share a value.
 */
export function useLatestValue<Value>(
  drawn: Value,
  onChange?: (next: Value) => unknown,
  sharedKey?: unknown,
) {
  const latest = useDataRef({ drawn, onChange });
  const [own] = useState(() => new Map<unknown, unknown>());
  const reported = sharedKey === undefined ? own : shared;
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  // From the redraw on, the drawn value counts again, because the owner may have refused the reported one.
  useLayoutEffect(() => () => void reported.delete(sharedKey));
  return useMemo(
    () => ({
      getLatest: () =>
        reported.has(sharedKey) ? (reported.get(sharedKey) as Value) : latest.current.drawn,
      report: (next: Value) => {
        reported.set(sharedKey, next);
        drawAgain();
        latest.current.onChange?.(next);
      },
    }),
    [latest, reported, sharedKey],
  );
}
