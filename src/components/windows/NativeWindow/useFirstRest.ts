import { useEffect, useState } from 'react';

import { FIRST_REST } from '#/platform/NativeModal';

/** Whether a window that has just opened should still swallow all touches. */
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
