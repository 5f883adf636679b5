/* eslint-disable react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- a new `fn` alone must not begin the wait anew */
import { useEffect } from 'react';

/**
 * Calls `fn` once, `ms` after the component appeared or after the last change of `ms` or of a watched value.
 * The function called is the one given when that wait began.
 */
export function useTimeout(fn: () => void, ms: number, watched: readonly unknown[] = []) {
  useOptionalTimeout(fn, ms, true, watched);
}

/** As `useTimeout`, but waits only while enabled; enabled again, it waits the whole time anew. */
export function useOptionalTimeout(
  fn: () => void,
  ms: number,
  enabled: boolean,
  watched: readonly unknown[] = [],
) {
  useEffect(() => {
    if (!enabled) {
      return undefined;
    }
    const timer = setTimeout(fn, ms);
    return () => clearTimeout(timer);
  }, [ms, enabled, ...watched]);
}
