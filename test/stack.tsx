import {
  createNavigatorFactory,
  NavigationContainer,
  NavigationRouteContext,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { Fragment, type ReactElement, type ReactNode } from 'react';

import { navigationRef } from '../src/routing/navigate';

type Props = { children: ReactNode };
type Drawn = Pick<
  ReturnType<typeof useNavigationBuilder>,
  'state' | 'descriptors' | 'NavigationContent'
>;

const drawAll = ({ state, descriptors, NavigationContent }: Drawn) => (
  <NavigationContent>
    {state.routes.map(({ key }) => (
      <Fragment key={key}>{descriptors[key]?.render()}</Fragment>
    ))}
  </NavigationContent>
);

const Routes = ({ children }: Props) => drawAll(useNavigationBuilder(StackRouter, { children }));

/** As the app's root navigator, it knows which route a notice has covered. */
const Root = ({ children }: Props) =>
  drawAll(useNavigationBuilder(TabRouter, { children, backBehavior: 'history' }));

const stack = createNavigatorFactory(Routes)();
const root = createNavigatorFactory(Root)();

/**
 * The app's navigator with the first of these screens open. As on a phone, screens below the top one stay drawn. The
 * notice about a lost connection, if it is among them, covers them all. The route that `renderScreen` gives ends here,
 * because a navigator inside a route doesn't listen to `navigate`.
 */
export function Stack({ screens }: { screens: Record<string, ReactElement> }) {
  const { Network, ...others } = screens;
  const content = (
    <stack.Navigator>
      {Object.entries(others).map(([name, screen]) => (
        <stack.Screen key={name} name={name}>
          {() => screen}
        </stack.Screen>
      ))}
    </stack.Navigator>
  );
  return (
    <NavigationRouteContext value={undefined}>
      <NavigationContainer ref={navigationRef} navigationInChildEnabled>
        {Network ? (
          <root.Navigator>
            <root.Screen name="Private">{() => content}</root.Screen>
            <root.Screen name="Network">{() => Network}</root.Screen>
          </root.Navigator>
        ) : (
          content
        )}
      </NavigationContainer>
    </NavigationRouteContext>
  );
}
