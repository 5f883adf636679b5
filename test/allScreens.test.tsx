import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { SCREEN_PATHS } from '../scripts/screenPaths';
import { Navigator } from '../src/navigation/Navigator';
import { navigateByAppRoute } from '../src/state/app_navigation';

import { eventually, settled, startStore, useLog, useSandbox } from './testStore';

const platform = useSandbox();
const log = useLog();

/** Lets the app take in all answers. */
async function settle() {
  await settled(10);
  await eventually(() => platform.current.requests.every(({ status }) => status !== undefined));
  await settled(10);
}

// With the other ways to spoil an answer, nothing is loaded, and so nothing is drawn.
it.each(['newer values', 'null in lists', 'empty members'] as const)(
  'no screen fails to draw answers with %s',
  async (malformed) => {
    const { store } = await startStore({});
    platform.current.interfere('*', { malformed });
    render(
      <Provider store={store}>
        <Navigator authorized />
      </Provider>,
    );
    const faults: unknown[] = [];
    for (const routePath of SCREEN_PATHS) {
      act(() => void store.dispatch(navigateByAppRoute({ routeType: 'screen', routePath })));
      await act(settle);
      const lines = log.splice(0).filter(({ message }) => /failed to draw/.test(message));
      faults.push(...lines.map(({ details }) => `${routePath}: ${String(details[0])}`));
    }
    expect(faults).toEqual([]);
  },
  // It draws some seventy screens, which takes two minutes if the machine has a lot else to do.
  300_000,
);
