/* eslint-disable react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- a new `fn` alone must not begin the period anew */
import { useEffect } from 'react';

/**
 * Calls `fn` every `ms` milliseconds while the component is mounted. It is always the function that was passed when the
 * timer began.
 */
export function useInterval(fn: () => void, ms: number, watched: readonly unknown[] = []) {
  useOptionalInterval(fn, true, ms, watched);
}

/** Like `useInterval`, but only while enabled. A change of a watched value begins the period anew. */
export function useOptionalInterval(
  fn: () => void,
  enabled: boolean,
  ms: number,
  watched: readonly unknown[] = [],
) {
  useEffect(() => {
    if (!enabled) {
      return undefined;
    }
    const timer = setInterval(fn, ms);
    return () => clearInterval(timer);
  }, [ms, enabled, ...watched]);
}
