import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { settings } from '#/settings';
import { accountFeaturesHandler, accountHandler } from '#/state/account';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { ADMIN_IDS } from './ProfileActions';
import { ProfileScreen } from './ProfileScreen';

const platform = useSandbox();
useLog();

const row = (name: string) => screen.queryByRole('button', { name });

it.each([
  { features: [], isShown: true },
  { features: ['bonus-menu'], isShown: false },
])('the bonus rows are shown, unless the account has a menu for them', async (example) => {
  platform.current.world.accounts[0].features = example.features;
  const { store } = await renderScreen({}, <ProfileScreen />);
  // All rows are there before anything has been loaded.
  expect(row('Бонусная программа')).toBeOnTheScreen();
  await waitFor(() => expect(accountFeaturesHandler.ready(store.getState())).toBe(true));
  await waitFor(() => expect(Boolean(row('Бонусная программа'))).toBe(example.isShown));
  expect(Boolean(row('Друзьям'))).toBe(example.isShown);
  expect(row('Выход')).toBeOnTheScreen();
});

it.each([
  { who: 'without a limit', qualification: { passed: false, limit: 0 }, text: undefined },
  {
    who: 'with a limit',
    qualification: { passed: false, limit: 600_000, limit_left: 100_000 },
    text: '500 000,00 ₽ /\n600 000,00 ₽',
  },
  {
    who: 'with an untouched limit of unknown rest',
    qualification: { passed: false, limit: 600_000 },
    text: '600 000,00 ₽ /\n600 000,00 ₽',
  },
  { who: 'who is qualified', qualification: { passed: true, limit: 600_000 }, text: undefined },
])('the menu says of an investor $who: $text', async ({ qualification, text }) => {
  const { store, dispatch } = await renderScreen({}, <ProfileScreen />);
  await waitFor(() => expect(accountHandler.ready(store.getState())).toBe(true));
  dispatch(accountHandler.update({ data: { status: { qualification } } as never }));
  const shown = screen.queryByText(/₽/)?.props.children as string | undefined;
  expect(shown?.replaceAll('\u00a0', ' ')).toBe(text);
});

it('nothing goes on turning beside the qualification after a failed load', async () => {
  platform.current.interfere('GET /invest/api/account/details', { status: 404 });
  await renderScreen({}, <ProfileScreen />);
  expect(screen.queryAllByLabelText('Загрузка')).not.toHaveLength(0);
  await waitFor(() => expect(screen.queryAllByLabelText('Загрузка')).toHaveLength(0));
});

it('the menu says how much of the limit is used, though the data of the investor got lost', async () => {
  const qualification = { passed: false, limit: 600_000, limit_left: 100_000 };
  platform.current.interfere('GET /invest/api/account/details', {
    body: { status: 'OK', data: { status: { qualification } } },
  });
  platform.current.interfere('GET /invest/api/account/info', { lose: 'request' });
  await renderScreen({}, <ProfileScreen />);
  expect(await screen.findByText(/^500.000,00.₽/)).toBeOnTheScreen();
});

it('in production, only administrators see the tools for testers', async () => {
  const admins = ADMIN_IDS as number[];
  settings.environment = 'production';
  try {
    const { unmount } = await renderScreen({}, <ProfileScreen />);
    await screen.findByText('PREMIUM');
    expect(row('Debug')).toBeNull();
    unmount();
    admins.push(1017);
    await renderScreen({}, <ProfileScreen />);
    await screen.findByText('Debug section');
  } finally {
    settings.environment = 'stage';
    admins.length = 0;
  }
});

it('a tester makes the app offer notifications again', async () => {
  await renderScreen({}, <ProfileScreen />);
  await screen.findByText('PREMIUM');
  fireEvent.press(row('Reset featured push-notifications')!);
  expect(await screen.findByText(/"push_notifications_recommended":false/)).toBeOnTheScreen();
});
