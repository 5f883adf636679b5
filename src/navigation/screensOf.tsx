import { createNavigatorFactory } from '@react-navigation/native';
import { Fragment, type ComponentType } from 'react';

import { PlainScreen } from './PlainScreen';
import type { RouteName } from './routes';
import type { ScreenProps } from './screen';

/** How a navigator gets a screen; it has to be the same one each time. */
type GetScreen = () => ComponentType<never>;

// Navigators look for elements of this type, whichever of them it was made for.
export const { Screen } = createNavigatorFactory(Fragment)() as {
  Screen: ComponentType<{ name: string; getComponent: GetScreen }>;
};

/**
 * The routes of a navigator, of which the first opens first, and their screens as far as they are built. A screen is
 * required when its route is first shown, so that nobody waits for those that they don't open.
 */
export const screensOf = <Name extends RouteName>(
  routes: Readonly<Record<Name, unknown>>,
  screens: { readonly [Key in Name]?: () => ComponentType<ScreenProps<Key>> } = {},
) =>
  (Object.keys(routes) as Name[]).map((name) => (
    <Screen
      key={name}
      name={name}
      getComponent={(screens[name] as GetScreen | undefined) ?? (() => PlainScreen)}
    />
  ));
