import {
  createNavigatorFactory,
  NavigationContainer,
  NavigationRouteContext,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { Fragment, type ReactElement, type ReactNode } from 'react';

import { navigationRef } from '../src/navigation/navigate';

function Routes({ children }: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, { children });
  return (
    <NavigationContent>
      {state.routes.map(({ key }) => (
        <Fragment key={key}>{descriptors[key]?.render()}</Fragment>
      ))}
    </NavigationContent>
  );
}

const { Navigator, Screen } = createNavigatorFactory(Routes)();

/**
 * The app's navigator with the first of these screens open. As on a phone, screens below the top one stay drawn. The
 * route that `renderScreen` gives ends here, because a navigator inside a route doesn't listen to `navigate`.
 */
export function Stack({ screens }: { screens: Record<string, ReactElement> }) {
  return (
    <NavigationRouteContext value={undefined}>
      <NavigationContainer ref={navigationRef}>
        <Navigator>
          {Object.entries(screens).map(([name, screen]) => (
            <Screen key={name} name={name}>
              {() => screen}
            </Screen>
          ))}
        </Navigator>
      </NavigationContainer>
    </NavigationRouteContext>
  );
}
