import { Linking } from 'react-native';

import { useNavigate, type RouteName, type RouteParams } from '#/navigation/navigate';

type Target = {
  /** A route, which gets the parameters. */
  to?: RouteName;
  params: RouteParams;
  /** An address outside the app. */
  href?: string;
  onClick?: () => unknown;
};

/** Goes where a press leads: to the route, else to the address, else it calls the handler. */
export function useFollow() {
  const navigate = useNavigate();
  return ({ to, params, href, onClick }: Target) => {
    if (to) {
      navigate(to, params);
    } else if (href) {
      // A phone without an app for the address has nothing to open.
      Linking.openURL(href).catch(() => {});
    } else {
      onClick?.();
    }
  };
}
