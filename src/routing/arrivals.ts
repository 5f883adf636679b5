import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';

import { useDataRef } from '#/utils/useDataRef';

const listeners = new Set<(name: string) => void>();

/** Must be called when a route that is named from outside, such as by a tapped notification, has opened a screen. */
export const reportArrival = (name: string) => listeners.forEach((tell) => tell(name));

/** Calls `onArrival` when such a route leads to the screen around the component, unless `isAwaited` is false. */
export function useArrival(isAwaited: boolean, onArrival: () => void) {
  const screen = useContext(NavigationRouteContext)?.name;
  const latest = useDataRef(onArrival);
  useEffect(() => {
    if (!isAwaited || !screen) {
      return undefined;
    }
    const listener = (name: string) => name === screen && latest.current();
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, [isAwaited, latest, screen]);
}
