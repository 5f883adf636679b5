import { CommonActions } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';

import { log } from '#/log';
import { windowCalm } from '#/utils/calm';

import { reportArrival } from './arrivals';
import { navigationRef, open, privateReady } from './container';
import {
  isPrivate,
  itemOfRoute,
  readParams,
  TAB_ROUTES,
  type ParamsArgument,
  type ParamsOf,
  type RouteName,
  type RouteParams,
  type StackName,
  type TabName,
} from './routes';

export { useArrival } from './arrivals';
export { navigationRef, navigatorReady } from './container';
export { registerPageHitSender, trackModalShown, trackNavigationChange } from './pageHits';
export type { PlainRouteName, RouteName, RouteParams, RouteProps } from './routes';
export {
  closeScreen,
  useNavigate,
  useRouteOpener,
  useRouteParamsCleaner,
  useScreenFocus,
  type ScreenProps,
} from './screen';

/**
 * Opens a route from anywhere, or goes back to it if it is open already. Does nothing while there is no navigator (it
 * then returns null), or if the route can't be opened now, such as an investor's route for a visitor.
 */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: ParamsArgument<Name>) =>
  open(name, params);

/** Goes back to the last screen. If there is none, opens the given route, or "home". */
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

type Shown<Name extends RouteName> = { readonly [Key in keyof ParamsOf<Name>]?: string | number };

type Route = { key: string; name: string; params?: object; state?: Navigator };
type Navigator = { key?: string; index?: number; routes: readonly Route[] };

const isOf = <Name extends RouteName>(
  route: Pick<Route, 'name' | 'params'> | undefined,
  name: Name,
  params: Shown<Name> = {},
) => {
  const shown = (route?.params ?? {}) as RouteParams;
  return (
    route?.name === name &&
    Object.entries(params).every(([key, value]) => String(shown[key]) === String(value))
  );
};

/** Whether the investor sees the screen of this route, opened with these parameters. */
export const isInFront = <Name extends RouteName>(name: Name, params?: Shown<Name>) =>
  isOf(navigationRef.current?.getCurrentRoute(), name, params);

/** Calls `tell` whenever another screen may be in front. Returns the function that ends this. */
export const watchPlace = (tell: () => void) => navigationRef.addListener('state', tell);

/** As `isInFront` for one of these routes, and draws the component anew when that changes. */
export const useInFront = (...names: readonly RouteName[]) =>
  useSyncExternalStore(watchPlace, () => names.some((name) => isInFront(name)));

/**
 * Whether the notice about a lost connection is open. It has the only button that looks for the connection, so windows
 * that lie over all screens have to hide meanwhile.
 */
export const useNetworkNotice = () => useInFront('Network');

/** Returns the screen to which the notice about a lost connection leads back, and the key of its navigator. */
function coveredScreen() {
  const root = navigationRef.current?.getRootState();
  if (root?.routes[root.index]?.name !== 'Network') {
    return undefined;
  }
  const { key } = (root.history?.at(-2) ?? {}) as { key?: string };
  let route = (root.routes as Route[]).find((one) => one.key === key);
  let navigator = root.key;
  while (route?.state) {
    const { key: inner = '', index = 0, routes } = route.state;
    navigator = inner;
    route = routes[index];
  }
  return route && { route, navigator };
}

/**
 * Identifies the screen that the investor is on, and the item that it shows, to find out later whether they are still there.
 * The notice about a lost connection counts as the screen that it covers, because it leads back there.
 */
export function currentPlace(): string | undefined {
  const route: Route | undefined =
    coveredScreen()?.route ?? navigationRef.current?.getCurrentRoute();
  return route && [route.key, ...itemOfRoute(route.name, route.params as RouteParams)].join(' ');
}

/**
 * Goes back from a screen whose work is done, such as a form after its success. Does nothing if the investor has moved on
 * to another screen meanwhile, or to the same one for another item. The notice about a lost connection stays, but no
 * longer leads back to the form, which would invite the investor to do the same again.
 */
export function navigateBackFrom<Name extends RouteName>(name: Name, params?: Shown<Name>) {
  const covered = coveredScreen();
  if (isInFront(name, params)) {
    navigateBack();
  } else if (covered && isOf(covered.route, name, params)) {
    const { route, navigator } = covered;
    const goBack = { ...CommonActions.goBack(), source: route.key, target: navigator };
    navigationRef.current?.dispatch(goBack);
  }
}

/**
 * Parameters that make a nested navigator open the screen. With `initial: false` its own first screen lies below, so
 * that the investor can go back.
 */
const inside = (screen: string, params?: RouteParams) => ({ screen, params, initial: false });

function openPrivate(name: string, params?: RouteParams) {
  const target = inside(name, params);
  return open('Private', Object.hasOwn(TAB_ROUTES, name) ? inside('main', target) : target);
}

/** Opens a route of a signed-in investor, even if none of their screens has been shown yet. */
export const navigateToPrivate = <Name extends StackName | TabName>(
  name: Name,
  ...[params]: ParamsArgument<Name>
) => openPrivate(name, params);

/** Whether a signed-in investor has this route open, even if other screens lie over it. */
export const isOpenInPrivate = (name: StackName) =>
  navigationRef.current
    ?.getRootState()
    ?.routes.some(({ state }) => state?.routes.some((route) => route.name === name)) ?? false;

/** Milliseconds to wait for the screens of an investor who has just been let in. They appear with the next drawing. */
const DRAWING_TIME = 3000;

/** The home screen and the navigators around it, which are there a moment earlier. */
const AT_HOME = new Set<string | undefined>(['home', 'main', 'Private', undefined]);

/**
 * Whether an investor who has been let in is still at home, so that a window may open by itself. Elsewhere they may be typing
 * something. At home, they may have opened a window, such as the search: this then waits until they have closed it.
 */
export async function isAtHome(): Promise<boolean> {
  if (navigationRef.isReady()) {
    await privateReady(DRAWING_TIME);
  }
  return new Promise((resolve) => {
    const stops = [watchPlace(check), windowCalm.watch(check)];
    function check() {
      const isHome = AT_HOME.has(navigationRef.current?.getCurrentRoute()?.name);
      if (!isHome || windowCalm.isCalm()) {
        stops.forEach((stop) => stop());
        resolve(isHome);
      }
    }
    check();
  });
}

/** Returns the parameters of a route that is named from outside, or undefined if it isn't a signed-in investor's, or lacks one. */
const readPrivate = (name: string, given?: RouteParams) =>
  isPrivate(name) ? readParams(name, given) : undefined;

/** Whether `navigateByName` can open the route. */
export const canOpenByName = (name: string, given?: RouteParams) =>
  readPrivate(name, given) !== undefined;

/** Opens a route that is named from outside, such as by a notification. Windows that lie over its screen close. */
export async function navigateByName(name: string, given?: RouteParams) {
  const params = readPrivate(name, given);
  if (!params) {
    log.warning(`[navigation] "${name}" can't be opened like this`, given);
    return;
  }
  await privateReady(DRAWING_TIME);
  openPrivate(name, params);
  reportArrival(name);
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
