import {
  createNavigatorFactory,
  NavigationContainer,
  NavigationRouteContext,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { Fragment, type ReactElement, type ReactNode } from 'react';

import { navigationRef } from '../src/navigation/navigate';

/** Works like the app's root. */
const RootRouter: typeof TabRouter = (options) =>
  TabRouter({ ...options, backBehavior: 'history' });

type Props = {
  /** With true, the app finds the screen that the notice about a lost connection covers. */
  isRoot?: boolean;
  children: ReactNode;
};

function Routes({ isRoot = false, children }: Props) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(
    isRoot ? (RootRouter as unknown as typeof StackRouter) : StackRouter,
    { children },
  );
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
export function Stack({
  screens,
  isRoot,
}: Omit<Props, 'children'> & { screens: Record<string, ReactElement> }) {
  return (
    <NavigationRouteContext value={undefined}>
      <NavigationContainer ref={navigationRef}>
        <Navigator isRoot={isRoot}>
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
