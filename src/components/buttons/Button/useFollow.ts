import { Linking } from 'react-native';

import { useRouteOpener, type RouteName, type RouteParams } from '#/routing/navigate';

type Target = {
  /** A route to open with `params`. */
  to?: RouteName;
  params: RouteParams;
  /** An address to open outside the app. */
  href?: string;
  onClick?: () => unknown;
};

/** Returns what a press on a button does: it opens the route, else the address, else it calls `onClick`. */
export function useFollow() {
  const open = useRouteOpener();
  return ({ to, params, href, onClick }: Target) => {
    if (to) {
      open(to, params);
    } else if (href) {
      // If no app on the phone takes the address, nothing happens.
      Linking.openURL(href).catch(() => {});
    } else {
      onClick?.();
    }
  };
}
