import { NavigationRouteContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import type { ReactTestInstance } from 'react-test-renderer';

import type { Duck } from '../src/state/framework/store/types';

import { startStore } from './testStore';

/**
 * What a failed expectation says of an element. Otherwise it would print all that is drawn. That takes a quarter of a
 * second at each attempt of `waitFor`, in which the app can do nothing, and on a busy machine the time was up before the
 * data had come.
 */
function describeElement(this: ReactTestInstance) {
  const { testID, accessibilityLabel, children } = this.props;
  return { testID, accessibilityLabel, text: typeof children === 'string' ? children : undefined };
}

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
  Object.assign(Object.getPrototypeOf(drawn.UNSAFE_root) as object, { toJSON: describeElement });
  return {
    ...app,
    ...drawn,
    redraw: (element: ReactElement, route?: object) => drawn.rerender(wrap(element, route)),
    /** Dispatches an action and waits until the screen has been redrawn. */
    dispatch: (action: Parameters<typeof app.store.dispatch>[0]) =>
      act(() => void app.store.dispatch(action)),
  };
}
