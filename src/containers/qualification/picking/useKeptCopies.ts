import { useCallback, useEffect, useRef } from 'react';

import { keepCopy } from '#/platform/pickedCopies';

/**
 * Returns a function that keeps the copy of a chosen file for one of the component's places, such as a box or a field. The
 * copy is let go when the place gets another one, and when the component goes.
 */
export function useKeptCopies() {
  const copies = useRef(new Map<string, () => void>());
  useEffect(() => {
    const kept = copies.current;
    return () => {
      kept.forEach((release) => release());
      kept.clear();
    };
  }, []);
  return useCallback((place: string, uri: string) => {
    const before = copies.current.get(place);
    copies.current.set(place, keepCopy(uri));
    before?.();
  }, []);
}
