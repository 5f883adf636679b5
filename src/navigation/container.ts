import { createNavigationContainerRef } from '@react-navigation/native';

import type { RouteParams } from './routes';

/** The root navigator, once it is mounted. */
export const navigationRef =
  createNavigationContainerRef<Record<string, RouteParams | undefined>>();

/** Settles once routes can be opened. What lets a navigator appear does so only with the next drawing. */
export const navigatorReady = () =>
  new Promise<void>((resolve) => {
    if (navigationRef.isReady()) {
      resolve();
      return;
    }
    const stop = navigationRef.addListener('ready', () => {
      stop();
      resolve();
    });
  });

export const open = (name: string, params?: RouteParams): unknown =>
  navigationRef.current ? navigationRef.current.navigate(name, params) : null;
