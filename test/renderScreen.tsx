import { NavigationRouteContext } from '@react-navigation/native';
import { act, configure, render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';

import type { Duck } from '../src/state/framework/types';

import { startStore } from './testStore';

// The default of one second is too short for a busy machine.
configure({ asyncUtilTimeout: 10_000 });

/**
 * Draws a part of the app over the real store, as if on a route with these parameters. `duck` is one more state module
 * for the test; with `{}` there are the app's own.
 */
export async function renderScreen(duck: Duck, screen: ReactElement, params: object = {}) {
  const app = await startStore(duck);
  const wrap = (element: ReactElement, route = params) => (
    <Provider store={app.store}>
      <NavigationRouteContext value={{ key: 'tested', name: 'tested', params: route }}>
        {element}
      </NavigationRouteContext>
    </Provider>
  );
  const drawn = render(wrap(screen));
  return {
    ...app,
    ...drawn,
    redraw: (element: ReactElement, route?: object) => drawn.rerender(wrap(element, route)),
    /** Dispatches an action and waits until the screen has been redrawn. */
    dispatch: (action: Parameters<typeof app.store.dispatch>[0]) =>
      act(() => void app.store.dispatch(action)),
  };
}
