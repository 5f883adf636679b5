import { useLayoutEffect, useRef } from 'react';

/**
 * A ref that holds the value of the latest completed render. Handlers that run later can read it, and needn't be made
 * anew whenever the value changes.
 */
export function useDataRef<Value>(value: Value) {
  const ref = useRef(value);
  useLayoutEffect(() => {
    ref.current = value;
  }, [value]);
  return ref;
}
