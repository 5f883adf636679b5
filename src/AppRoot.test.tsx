import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BackHandler, Share } from 'react-native';
import { Provider } from 'react-redux';

import { useClock } from '#test/clock';
import { startApp } from '#test/startApp';
import { useLog, useSandbox } from '#test/testStore';

import { Wrapper } from './AppRoot';
import { share } from './platform/share';
import { appVersionDeprecatingModal } from './state/app_version';
import { performLoginWithTokens } from './state/auth_v2';

const platform = useSandbox();
useLog();
const clock = useClock();

/** Presses the phone's back button, and returns whether the app has dealt with it. Otherwise it would be left. */
let goBack: () => boolean;
beforeEach(() => {
  const listeners: Parameters<typeof BackHandler.addEventListener>[1][] = [];
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove: () => void listeners.splice(listeners.indexOf(listener), 1) };
  });
  goBack = () => listeners.some((listener) => listener({} as never));
});

/** Starts the app for a visitor. */
async function openApp() {
  const { store } = await startApp();
  render(
    <Provider store={store}>
      <Wrapper />
    </Provider>,
  );
  await screen.findByTestId('login-slides');
  return store;
}

it('while a PIN is chosen, there is nothing else to be seen, and the back button does not leave the app', async () => {
  const store = await openApp();
  const { access, refresh } = platform.current.world.signIn();
  void store.runSaga(() => performLoginWithTokens(access, refresh));
  await screen.findByText('Введите новый PIN-код');
  act(() => void store.dispatch(appVersionDeprecatingModal.open()));
  expect(screen.queryByText(/скоро устареет/, { includeHiddenElements: true })).toBeNull();
  expect(screen.queryByTestId('login-slides', { includeHiddenElements: true })).toBeNull();
  expect(goBack()).toBe(true);

  fireEvent.press(screen.getByRole('button', { name: 'Отмена' }));
  await screen.findByTestId('login-slides');
  screen.getByText(/скоро устареет/);
  expect(goBack()).toBe(false);
});

it('a touch on any screen shows that the list of apps to share with is gone', async () => {
  jest.spyOn(Share, 'share').mockReturnValue(new Promise(() => {}));
  await openApp();
  const isOver = jest.fn();
  await act(async () => void share({ message: 'Текст' }).then(isOver));
  clock.pass(10);
  expect(isOver).not.toHaveBeenCalled();
  fireEvent(screen.getByTestId('login-slides'), 'touchStart');
  await waitFor(() => expect(isOver).toHaveBeenCalled());
});
