import { navigate, navigatorReady } from '#/routing/navigate';
import { startApp } from '#test/startApp';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { tokenHandler } from '../auth';
import { performLoginWithTokens } from '../auth_v2';
import { ensureNetworkConnection } from '../network';

import { APP_INITIALIZED, appStateHandler, initAppSagaHandler } from './';

jest.mock('#/routing/navigate', () => ({
  ...jest.requireActual<object>('#/routing/navigate'),
  navigate: jest.fn(),
  navigatorReady: jest.fn(),
}));

const HEALTH_CHECK = 'GET /invest/api/health/check/v1';
const VERSIONS = 'GET /invest/api/public/app/version';

const platform = useSandbox();
useLog();

/** Starts the app for an investor who is signed in. There is no navigator before `mountNavigator` is called. */
async function launch() {
  let mountNavigator = () => {};
  jest
    .mocked(navigatorReady)
    .mockReturnValue(new Promise((resolve) => (mountNavigator = () => resolve())));
  const firstScreen = new Promise<unknown>((resolve) =>
    jest.mocked(navigate).mockReset().mockImplementation(resolve),
  );
  const app = await startApp();
  app.store.dispatch(tokenHandler.update(platform.current.world.signIn()));
  app.store.dispatch(initAppSagaHandler.action());
  await app.until((state) => appStateHandler.selector(state).initialized);
  const isSignedIn = () => tokenHandler.selector(app.store.getState()).access !== null;
  return { ...app, mountNavigator, firstScreen, isSignedIn };
}

it('an investor learns that the platform is down as soon as there is a navigator', async () => {
  platform.current.interfere(HEALTH_CHECK, { status: 500 });
  const { mountNavigator, firstScreen, countOf, store } = await launch();
  expect(navigate).not.toHaveBeenCalled();
  mountNavigator();
  expect(await firstScreen).toBe('Network');
  expect(appStateHandler.selector(store.getState())).toMatchObject({
    authenticated: true,
    authorized: false,
    lock: false,
  });
  expect(countOf(APP_INITIALIZED)).toBe(0);
});

it('an investor hears nothing of an outage that is over before there is a navigator', async () => {
  platform.current.interfere(HEALTH_CHECK, { status: 500, times: 1 });
  const { mountNavigator, store } = await launch();
  await store.runSaga(ensureNetworkConnection);
  mountNavigator();
  await eventually(() =>
    platform.current.requests.some(({ path, status }) => status && VERSIONS.endsWith(path)),
  );
  expect(navigate).not.toHaveBeenCalledWith('Network');
});

it.each([
  { when: 'at the start', isServerDown: false },
  { when: 'once the platform is back', isServerDown: true },
])(
  'an investor whose version is too old is signed out $when, and again after every sign-in',
  async ({ isServerDown }) => {
    platform.current.world.versions.min_supported = '99.0.0';
    if (isServerDown) {
      platform.current.interfere(HEALTH_CHECK, { status: 500, times: 1 });
    }
    const { mountNavigator, firstScreen, isSignedIn, store, countOf } = await launch();
    mountNavigator();
    if (isServerDown) {
      await firstScreen;
      await store.runSaga(ensureNetworkConnection);
    }
    await eventually(() => jest.mocked(navigate).mock.lastCall?.[0] === 'AppNotSupported');
    expect(isSignedIn()).toBe(false);
    expect(countOf(APP_INITIALIZED)).toBe(0);

    // A link can sign in without any screen.
    await store.runSaga(() => performLoginWithTokens('a', 'r'));
    await eventually(() => !isSignedIn());
  },
);

it('the app starts even if the platform fails to say which versions it supports', async () => {
  platform.current.interfere(VERSIONS, { status: 500 });
  const { store, countOf, until } = await launch();
  await until(() => countOf(APP_INITIALIZED) === 1);
  expect(appStateHandler.selector(store.getState()).initialized).toBe(true);
});
