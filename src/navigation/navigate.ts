import { log } from '#/log';

import { navigationRef, open, privateReady } from './container';
import {
  isPrivate,
  readParams,
  TAB_ROUTES,
  type ParamsArgument,
  type RouteName,
  type RouteParams,
  type StackName,
  type TabName,
} from './routes';

export { navigationRef, navigatorReady } from './container';
export { registerPageHitSender, trackModalShown, trackNavigationChange } from './pageHits';
export type { ParamsOf, RouteName, RouteParams } from './routes';
export { useNavigate, useRouteParamsCleaner, useScreenFocus, type ScreenProps } from './screen';

/**
 * Opens a route from anywhere, or returns to it where it is open already. Without a navigator nothing happens, and null
 * is given; a route that isn't there now, such as one of a signed-in investor, changes nothing either.
 */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: ParamsArgument<Name>) =>
  open(name, params);

/** Leads to the screen before; where there is none, to the given route. */
export function navigateBack<Name extends RouteName = 'home'>(
  name?: Name,
  ...[params]: ParamsArgument<Name>
) {
  if (navigationRef.current?.canGoBack()) {
    navigationRef.current.goBack();
  } else {
    open(name ?? 'home', params ?? {});
  }
}

/** The navigator inside a route opens this one, over its first if it hasn't been shown yet. */
const inside = (screen: string, params?: RouteParams) => ({ screen, params, initial: false });

function openPrivate(name: string, params?: RouteParams) {
  const target = inside(name, params);
  return open('Private', Object.hasOwn(TAB_ROUTES, name) ? inside('main', target) : target);
}

/** Opens a route of a signed-in investor, also when none of theirs has been shown yet. */
export const navigateToPrivate = <Name extends StackName | TabName>(
  name: Name,
  ...[params]: ParamsArgument<Name>
) => openPrivate(name, params);

/** Whether the route is among a signed-in investor's open ones, also when others lie over it. */
export const isOpenInPrivate = (name: StackName) =>
  navigationRef.current
    ?.getRootState()
    ?.routes.some(({ state }) => state?.routes.some((route) => route.name === name)) ?? false;

/** Who has just been let in gets their screens with the next drawing; in milliseconds. */
const DRAWING_TIME = 3000;

/** For a route that comes from outside, as the server names one: it leads to a signed-in investor's screens alone. */
export async function navigateByName(name: string, given?: RouteParams) {
  const params = isPrivate(name) ? readParams(name, given) : undefined;
  if (!params) {
    log.warning(`[navigation] "${name}" can't be opened like this`, given);
    return;
  }
  await privateReady(DRAWING_TIME);
  openPrivate(name, params);
}

/** Begins a signed-in investor's screens anew: nothing that was opened or chosen there is left. */
export const restartPrivate = () =>
  navigationRef.isReady() && navigationRef.resetRoot({ routes: [{ name: 'Private' }] });

/** Whether the investor sees any screen. */
export function isNavigationCorrect() {
  if (!navigationRef.current) {
    return false;
  }
  const route = navigationRef.current.getCurrentRoute();
  log.info('[navigation]', route);
  return route !== undefined;
}
