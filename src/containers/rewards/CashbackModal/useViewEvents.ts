import { useEffect } from 'react';

/** Seconds after which the web analytics hear that the window is still open. */
const TIMES = [15, 30, 45, 90, 180];

export function useViewEvents(isShown: boolean, send: (name: string) => void) {
  useEffect(() => {
    if (!isShown) {
      return undefined;
    }
    const timers = TIMES.map((seconds) =>
      setTimeout(() => send(`investor-cashback--view-${seconds}`), seconds * 1000),
    );
    return () => timers.forEach(clearTimeout);
  }, [isShown, send]);
}
