import { createNavigationContainerRef } from '@react-navigation/native';

import type { RouteParams } from './routes';

/** The root navigator, once it is mounted. */
export const navigationRef =
  createNavigationContainerRef<Record<string, RouteParams | undefined>>();

/**
 * Settles once routes can be opened. Use it after a change in the store that makes the navigator appear, because the
 * navigator is only drawn a moment later.
 */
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

const hasPrivate = () =>
  navigationRef.isReady() && navigationRef.getRootState()?.routeNames.includes('Private');

/** Settles once a signed-in investor's routes can be opened, or when the time, in milliseconds, is up. */
export const privateReady = (patience: number) =>
  new Promise<void>((resolve) => {
    if (hasPrivate()) {
      resolve();
      return;
    }
    const check = () => hasPrivate() && end();
    const stops = [
      navigationRef.addListener('ready', check),
      navigationRef.addListener('state', check),
    ];
    const timer = setTimeout(end, patience);
    function end() {
      clearTimeout(timer);
      stops.forEach((stop) => stop());
      resolve();
    }
  });

/**
 * Makes the parameters of one visit. With the same object as at the last visit, an open screen wouldn't notice a new one,
 * and wouldn't go back to the tab that they name.
 */
export const visitWith = (params?: RouteParams) => params && { ...params };

/** Opens a route, or returns null while the navigator isn't ready: React Navigation would then only log an error. */
export const open = (name: string, params?: RouteParams): unknown =>
  navigationRef.isReady() ? navigationRef.navigate(name, visitWith(params)) : null;
