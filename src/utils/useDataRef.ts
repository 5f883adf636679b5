import { useLayoutEffect, useRef } from 'react';

/** Holds the value of the latest completed drawing, for handlers that run later and must not be made anew for it. */
export function useDataRef<Value>(value: Value) {
  const ref = useRef(value);
  useLayoutEffect(() => {
    ref.current = value;
  }, [value]);
  return ref;
}
