import { createNavigatorFactory } from '@react-navigation/native';
import { Fragment, type ComponentType } from 'react';

import type { RouteName, RouteParams } from '#/routing/routes';
import type { ScreenProps } from '#/routing/screen';

import { withBoundary } from './ScreenBoundary';

/** Returns the screen of a route. It must be the same component each time, or the open screen would be replaced. */
type GetScreen = () => ComponentType<never>;

// All navigators accept the same `Screen` elements, whichever navigator these were created with.
export const { Screen } = createNavigatorFactory(Fragment)() as {
  Screen: ComponentType<{
    name: string;
    getComponent: GetScreen;
    getId?: (route: { params?: RouteParams }) => string;
    layout?: typeof withBoundary;
  }>;
};

/**
 * Routes that open a screen for each item, and the parameter that names the item. From a recommended article, the way
 * back leads to the article before. Any other route has a single screen, which changes to the new item.
 */
const ITEM_PARAMS: { readonly [Name in RouteName]?: string } = { news: 'newsId' };

function getIdentifier(name: RouteName) {
  const param = ITEM_PARAMS[name];
  return param === undefined
    ? undefined
    : ({ params }: { params?: RouteParams }) => String(params?.[param]);
}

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
      getId={getIdentifier(name)}
    />
  ));
