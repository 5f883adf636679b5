import { createNavigationContainerRef, NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useState } from 'react';

import { log } from '../log';

export type RouteParams = Readonly<Record<string, unknown>>;

type Navigate = (name: string, params?: RouteParams) => unknown;

/** The root navigator, once it is mounted. */
export const navigationRef =
  createNavigationContainerRef<Record<string, RouteParams | undefined>>();

/** Opens a route from anywhere; without a navigator it does nothing and gives null. */
export const navigate: Navigate = (name, params) =>
  navigationRef.current ? navigationRef.current.navigate(name, params) : null;

/** Opens a route by the navigation of the screen around the component; windows of the root have no screen. */
export function useNavigate(): Navigate {
  const screen = useContext(NavigationContext);
  return useCallback<Navigate>(
    (name, params) => (screen ? screen.navigate(name, params) : navigate(name, params)),
    [screen],
  );
}

/** Whether the screen around the component is the one that the investor sees; true where there is no screen. */
export function useScreenFocus(): boolean {
  const screen = useContext(NavigationContext);
  const [isFocused, setFocused] = useState(() => screen?.isFocused() ?? true);
  useEffect(() => {
    if (!screen) {
      return undefined;
    }
    const update = () => setFocused(screen.isFocused());
    const stops = [screen.addListener('focus', update), screen.addListener('blur', update)];
    update();
    return () => stops.forEach((stop) => stop());
  }, [screen]);
  return isFocused;
}

type PageHitSender = (page: string) => void;

let sendPageHit: PageHitSender | undefined;

/** Given by the page of the web analytics while it is mounted and allowed to send. */
export function registerPageHitSender(sender: PageHitSender | undefined) {
  sendPageHit = sender;
}

/** Tells the web analytics which screen, or which tab of it, the investor sees now. */
export function trackNavigationChange(name: string, { tabName }: { tabName?: string } = {}) {
  try {
    sendPageHit?.(tabName ? `${name}/${tabName}` : name);
  } catch (error) {
    log.error('[Navigation::trackNavigationChange] a page hit was not sent', error);
  }
}
