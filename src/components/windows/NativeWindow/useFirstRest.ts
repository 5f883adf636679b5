import { useEffect, useState } from 'react';

import { FIRST_REST } from '#/platform/NativeModal';

/** Says whether a window has just opened and should ignore touches, such as the second of two quick taps. */
export function useFirstRest(): boolean {
  const [isResting, setResting] = useState(FIRST_REST > 0);
  useEffect(() => {
    if (!isResting) {
      return undefined;
    }
    const timer = setTimeout(() => setResting(false), FIRST_REST);
    return () => clearTimeout(timer);
  }, [isResting]);
  return isResting;
}
