import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { navigate, navigateBack } from '#/routing/navigate';
import { infoHandler } from '#/state/account';
import { getAccessToken, tokenHandler } from '#/state/auth';
import { profileEmailEditModalHandler } from '#/state/profile';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { EmailInputModal } from './EmailInputModal';

const platform = useSandbox();
useLog();

const field = () => screen.getByLabelText('Email');
const save = () => screen.getByRole('button', { name: 'Сохранить' });

/** Opens the window for an investor whose account has no e-mail address. */
async function open({ balance = 5000 } = {}) {
  const [account] = platform.current.world.accounts;
  account.info.email = '';
  account.contracts = [];
  account.money.free = balance;
  const app = await renderScreen(
    {},
    <>
      <Stack screens={{ home: <></>, Network: <></> }} />
      <EmailInputModal />
    </>,
  );
  const tokens = platform.current.world.signIn();
  app.dispatch(tokenHandler.update({ ...tokens, createdDate: null }));
  app.dispatch(infoHandler.fetch());
  await waitFor(() => expect(infoHandler.ready(app.store.getState())).toBe(true));
  app.dispatch(profileEmailEditModalHandler.open());
  return app;
}

it('welcomes investors without money, and tells the others that their address is missing', async () => {
  const { unmount } = await open({ balance: 0 });
  screen.getByText('Добро пожаловать в Tolvaro');
  expect(screen.queryByText(/Мы заметили/)).not.toBeOnTheScreen();
  unmount();
  await open();
  await screen.findByText('Укажите ваш E-mail');
  screen.getByText(/Мы заметили/);
});

it('stays open until an address is saved, which the whole app then knows', async () => {
  const { store } = await open();
  fireEvent.changeText(field(), '  ');
  expect(field().props.value).toBe('');
  expect(save()).toBeDisabled();
  fireEvent.changeText(field(), ' office@example.org ');
  fireEvent.press(save());
  await screen.findByText('Этот адрес уже занят');
  await waitFor(() => expect(save()).toBeEnabled());

  fireEvent.changeText(field(), 'marina@example.org');
  fireEvent(field(), 'submitEditing');
  await waitFor(() => expect(screen.queryByLabelText('Email')).not.toBeOnTheScreen());
  expect(platform.current.world.accounts[0].info.email).toBe('marina@example.org');
  // If the app didn't know the address, it would ask for it again after the next PIN.
  expect(infoHandler.selector(store.getState())?.email).toBe('marina@example.org');
});

it('lets the investor sign out', async () => {
  const { store } = await open();
  fireEvent.press(screen.getByText('Выйти'));
  await waitFor(() => expect(screen.queryByLabelText('Email')).not.toBeOnTheScreen());
  expect(getAccessToken(store.getState())).toBeNull();
});

it('hides while the connection is lost, and keeps what was typed', async () => {
  await open();
  fireEvent.changeText(field(), 'marina@');
  act(() => void navigate('Network'));
  expect(screen.queryByLabelText('Email')).not.toBeOnTheScreen();
  act(() => navigateBack());
  expect(field().props.value).toBe('marina@');
});
