import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { AccountsScreen } from './AccountsScreen';

const platform = useSandbox();
useLog();

const MARINA = 'Орлова Марина Сергеевна (Активен)';
const KIRILL = 'ИП Белов Кирилл Андреевич';
const OTHERS = ['ID 2042', KIRILL, 'Громова Вера Ильинична'];

/** The names on the buttons that can be pressed now. */
const selectableAccounts = () =>
  screen
    .getAllByRole('button', { disabled: false })
    .flatMap((button) => button.findAllByType('Text' as never))
    .map(({ props }) => props.children as string);

it('offers all accounts but the current one, and none while a change is under way', async () => {
  const { world } = platform.current;
  // The platform has no name for this account.
  Object.assign(world.accounts[1].info, { name: null });
  world.accounts.splice(4);
  await renderScreen({}, <AccountsScreen />);
  await screen.findByText(MARINA);
  expect(selectableAccounts()).toEqual(OTHERS);

  const error = 'Этот аккаунт временно недоступен';
  platform.current.interfere('POST /invest/api/auth/switch', {
    delay: 30,
    body: { status: 'error', error },
  });
  const { length } = platform.current.requests;
  // The second press comes before the screen is drawn again.
  act(() => [KIRILL, 'ID 2042'].forEach((name) => fireEvent.press(screen.getByText(name))));
  await waitFor(() => expect(screen.queryAllByRole('button', { disabled: false }).length).toBe(0));
  expect(screen.getByRole('button', { busy: true })).toHaveTextContent(KIRILL);
  await screen.findByText(error);
  expect(selectableAccounts()).toEqual(OTHERS);
  const changes = platform.current.requests.slice(length).filter(({ path }) => /switch/.test(path));
  expect(changes).toHaveLength(1);
});
