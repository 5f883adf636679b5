import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { appStateHandler } from '#/state/app';
import { startStore } from '#test/testStore';

import { SmartPersonalLoaderScreen } from './SmartPersonalLoaderScreen';

const TEXTS = ['Загрузка', 'Попытка', 'К сожалению'];
const shownTexts = () =>
  TEXTS.filter((beginning) => screen.queryByText(new RegExp(`^${beginning}`)) !== null);

it('says more the longer the start takes', async () => {
  const { store } = await startStore({ PREFIX: 'tested' });
  jest.useFakeTimers();
  render(
    <Provider store={store}>
      <SmartPersonalLoaderScreen />
    </Provider>,
  );
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  const attempt = (loadingAttemptNumber: number) =>
    act(() => void store.dispatch(appStateHandler.update({ loadingAttemptNumber })));

  pass(249);
  expect(shownTexts()).toEqual([]);
  pass(1);
  expect(shownTexts()).toEqual(['Загрузка']);

  attempt(1);
  expect(shownTexts()).toEqual(['Загрузка']);
  attempt(2);
  screen.getByText('Попытка подключения: 2');

  // The first line is a random phrase by now, so only the other two texts are certain.
  pass(9750);
  expect(shownTexts()).toEqual(expect.arrayContaining(['Попытка', 'К сожалению']));
  jest.useRealTimers();
});
