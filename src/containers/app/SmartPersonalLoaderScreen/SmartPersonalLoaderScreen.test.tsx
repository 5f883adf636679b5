import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { appStateHandler } from '#/state/app';
import { startStore } from '#test/testStore';

import { SmartPersonalLoaderScreen } from './SmartPersonalLoaderScreen';

it('tells more the longer the start takes', async () => {
  const { store } = await startStore({ PREFIX: 'tested' });
  jest.useFakeTimers();
  render(
    <Provider store={store}>
      <SmartPersonalLoaderScreen />
    </Provider>,
  );
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  const shown = () =>
    ['Загрузка', 'Попытка', 'К сожалению'].map(
      (text) => screen.queryByText(new RegExp(`^${text}`)) !== null,
    );

  pass(249);
  expect(shown()).toEqual([false, false, false]);
  pass(1);
  expect(shown()).toEqual([true, false, false]);
  act(() => void store.dispatch(appStateHandler.update({ loadingAttemptNumber: 1 })));
  expect(shown()).toEqual([true, false, false]);
  act(() => void store.dispatch(appStateHandler.update({ loadingAttemptNumber: 2 })));
  screen.getByText('Попытка подключения: 2');
  pass(9750);
  expect(shown().slice(1)).toEqual([true, true]);
  jest.useRealTimers();
});
