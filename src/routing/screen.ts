import {
  CommonActions,
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import { useCallback, useContext, useEffect, useState } from 'react';

import { useDataRef } from '#/utils/useDataRef';

import { open, visitWith } from './container';
import type { ParamsArgument, ParamsOf, RouteName, RouteParams } from './routes';

/** The properties that a navigator gives to the screen of a route. */
export type ScreenProps<Name extends RouteName = RouteName> = {
  navigation: NavigationProp<ParamListBase>;
  route: { key: string; name: Name } & (object extends ParamsOf<Name>
    ? { params?: ParamsOf<Name> }
    : { params: ParamsOf<Name> });
};

/** As `useNavigate`, for components that get a route and its parameters as properties, and can't check them. */
export function useRouteOpener(): (name: RouteName, params?: RouteParams) => unknown {
  const screen = useContext(NavigationContext);
  return useCallback(
    (name: string, params?: RouteParams) =>
      screen ? screen.navigate(name, visitWith(params)) : open(name, params),
    [screen],
  );
}

/**
 * Returns the function that opens a route from the screen around the component. A window outside all screens opens it
 * from the root navigator.
 */
export const useNavigate: () => <Name extends RouteName>(
  name: Name,
  ...[params]: ParamsArgument<Name>
) => unknown = useRouteOpener;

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

/**
 * Removes the named parameters from the screen's route when the screen closes. They were meant for one visit, such as
 * the tab to begin with: a route that stays would otherwise open the same way again.
 */
export function useRouteParamsCleaner(
  { navigation, route }: ScreenProps,
  names: string | readonly string[],
) {
  const closing = useDataRef({ navigation, source: route.key, visitOnly: [names].flat() });
  useEffect(
    () => () => {
      const { navigation: screen, source, visitOnly } = closing.current;
      const { key: target, routes } = screen.getState();
      const params = Object.entries(routes.find(({ key }) => key === source)?.params ?? {});
      const kept = params.filter(([name]) => !visitOnly.includes(name));
      if (kept.length < params.length) {
        const forget = CommonActions.replaceParams(Object.fromEntries(kept));
        screen.dispatch({ ...forget, source, target });
      }
    },
    [closing],
  );
}

/** Closes a screen, even if another one has been opened over it. */
export function closeScreen({ navigation, route }: ScreenProps) {
  const { key: target } = navigation.getState();
  navigation.dispatch({ ...CommonActions.goBack(), source: route.key, target });
}
