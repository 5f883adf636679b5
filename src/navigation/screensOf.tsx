import { createNavigatorFactory } from '@react-navigation/native';
import { Fragment, type ComponentType } from 'react';

import type { RouteName } from './routes';
import type { ScreenProps } from './screen';
import { withBoundary } from './ScreenBoundary';

/** Returns the screen of a route. It must be the same component each time, or the open screen would be replaced. */
type GetScreen = () => ComponentType<never>;

// All navigators accept the same `Screen` elements, whichever navigator these were created with.
export const { Screen } = createNavigatorFactory(Fragment)() as {
  Screen: ComponentType<{ name: string; getComponent: GetScreen; layout?: typeof withBoundary }>;
};

/**
 * Makes the `Screen` elements of a navigator; the first route opens first. Screens are loaded when their route is first
 * shown, so that the app starts faster.
 */
export const screensOf = <Name extends RouteName>(
  routes: Readonly<Record<Name, unknown>>,
  screens: { readonly [Key in Name]: () => ComponentType<ScreenProps<Key>> },
) =>
  (Object.keys(routes) as Name[]).map((name) => (
    <Screen
      key={name}
      name={name}
      layout={withBoundary}
      getComponent={screens[name] as GetScreen}
    />
  ));
