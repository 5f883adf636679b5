import { Linking } from 'react-native';

import { showAlert } from '#/platform/alert';
import { hurryPauses } from '#test/clock';
import { startApp } from '#test/startApp';
import { eventually, settled, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from '../account';
import { appStateHandler } from '../app';
import { getTokenData, logout, tokenHandler } from '../auth';
import { getToasts, type StoreState } from '../framework';

jest.mock('#/platform/alert', () => ({ showAlert: jest.fn() }));

const platform = useSandbox();
const log = useLog();
beforeEach(() => hurryPauses(20));

/** What the investor presses when the app asks whether to follow the link. */
const answer = (button: 'Отмена' | 'Войти') =>
  jest.mocked(showAlert).mockResolvedValue(['Отмена', 'Войти'].indexOf(button));
const question = () => jest.mocked(showAlert).mock.lastCall?.[0].message;

const isSignedIn = (state: StoreState) => Boolean(getTokenData(state).access);

/** Starts the app on a phone that hands it a link to the first account. */
async function startByLink(tokens = platform.current.world.signIn()) {
  const address = `org.example.investor://login?access_token=${tokens.access}&refresh_token=${tokens.refresh}`;
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(address);
  const app = await startApp();
  app.store.dispatch(appStateHandler.update({ initialized: true }));
  return app;
}

it.each([
  ['a visitor', undefined, /аккаунт: Орлова Марина Сергеевна.\nВойти в него\?/],
  ['an investor', 2042, /аккаунт: Орлова Марина Сергеевна.\nВыйти из текущего аккаунта/],
  ['its own investor', 1017, /аккаунт: Орлова Марина Сергеевна.\nВы уже в нём/],
])('%s learns whose account the link opens, and may refuse', async (_, accountId, text) => {
  answer('Отмена');
  const { store, until } = await startByLink();
  const own = accountId ? platform.current.world.signIn(accountId) : { access: null };
  store.dispatch(tokenHandler.update({ ...own, createdDate: new Date().toISOString() }));
  if (accountId) {
    store.dispatch(infoHandler.fetch());
    await until(infoHandler.ready);
  }
  await eventually(() => question() !== undefined);
  expect(question()).toMatch(text);
  expect(getTokenData(store.getState())).toMatchObject(own);
});

it('a link that comes twice in a row is followed once', async () => {
  answer('Войти');
  const listen = jest.spyOn(Linking, 'addEventListener');
  const { until, store } = await startByLink();
  const [, open] = listen.mock.lastCall as unknown as [string, (event: { url: string }) => void];
  open({ url: (await Linking.getInitialURL())! });
  await until(infoHandler.ready);
  await settled(300);
  expect(showAlert).toHaveBeenCalledTimes(1);
  expect(isSignedIn(store.getState())).toBe(true);
});

it.each([
  ['has expired', () => 'too-old'],
  ['belongs to another account', () => platform.current.world.signIn(2042).access],
])('a link whose access token %s opens the account that it names', async (_, readAccess) => {
  answer('Войти');
  const { refresh } = platform.current.world.signIn();
  const { store, until } = await startByLink({ access: readAccess(), refresh });
  await until(infoHandler.ready);
  expect(question()).toMatch(/аккаунт: Орлова Марина Сергеевна/);
  expect(infoHandler.selector(store.getState())?.id).toBe(1017);
});

it('a link whose tokens are exchanged for an access token alone opens its account', async () => {
  answer('Войти');
  const { access, refresh } = platform.current.world.signIn();
  platform.current.interfere('POST /invest/api/token/refresh/', { body: { access }, times: 1 });
  const { store, until } = await startByLink({ access: 'too-old', refresh });
  await until(infoHandler.ready);
  expect(isSignedIn(store.getState())).toBe(true);
});

it('a link that the platform refuses changes nothing, and says so', async () => {
  const { store, until } = await startByLink({
    access: 'stolen-access',
    refresh: 'stolen-refresh',
  });
  const own = platform.current.world.signIn(2042);
  store.dispatch(tokenHandler.update(own));
  store.dispatch(appStateHandler.update({ authorized: true }));
  await until((state) =>
    getToasts(state).some(({ title }) => title === 'Не удалось войти по ссылке'),
  );
  expect(showAlert).not.toHaveBeenCalled();
  expect(getTokenData(store.getState())).toMatchObject(own);
  expect(JSON.stringify(log)).not.toContain('stolen');
});

it('a link that the platform refuses says so even while the PIN is asked for', async () => {
  const { store } = await startByLink({ access: 'stolen-access', refresh: 'stolen-refresh' });
  // Somebody is signed in, but hasn't been let in yet.
  store.dispatch(tokenHandler.update(platform.current.world.signIn(2042)));
  await eventually(() => jest.mocked(showAlert).mock.calls.length > 0);
  expect(showAlert).toHaveBeenCalledWith({ title: 'Не удалось войти по ссылке' });
});

it.each(['Войти', 'Отмена'] as const)(
  'after "%s", the link that opened the app is not followed again if the phone hands it out once more',
  async (button) => {
    answer(button);
    const link = platform.current.world.signIn();
    const firstLaunch = await startByLink(link);
    await eventually(() => question() !== undefined);
    await firstLaunch.until((state) => isSignedIn(state) === (button === 'Войти'));
    firstLaunch.store.dispatch(logout());

    const { store } = await startByLink(link);
    // Two seconds are twice the time after which a link is followed.
    await settled(2000);
    expect(showAlert).toHaveBeenCalledTimes(1);
    expect(isSignedIn(store.getState())).toBe(false);
    expect(getToasts(store.getState())).toEqual([]);
  },
);
