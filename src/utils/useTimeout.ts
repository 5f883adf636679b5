/* eslint-disable react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- a new `fn` alone must not begin the wait anew */
import { useEffect } from 'react';

/**
 * Calls `fn` once, `ms` milliseconds after the component was mounted, or after the last change of `ms` or of a watched
 * value. It is the function that was passed when that wait began.
 */
export function useTimeout(fn: () => void, ms: number, watched: readonly unknown[] = []) {
  useOptionalTimeout(fn, ms, true, watched);
}

/** Like `useTimeout`, but only while enabled. When it is enabled again, it waits the whole time again. */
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
