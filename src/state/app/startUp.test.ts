import { navigate, navigatorReady } from '#/navigation/navigate';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { tokenHandler } from '../auth';
import { performLoginWithTokens } from '../auth_v2';
import { ensureNetworkConnection } from '../network';

import { APP_INITIALIZED, appStateHandler, initAppSagaHandler } from './';

jest.mock('#/navigation/navigate', () => ({ navigate: jest.fn(), navigatorReady: jest.fn() }));

const HEALTH = 'GET /invest/api/health/check/v1';
const VERSION = 'GET /invest/api/public/app/version';

const platform = useSandbox();
useLog();

/** Starts the app; its navigator is there once `draw` was called. */
async function launch() {
  let draw = () => {};
  jest.mocked(navigatorReady).mockReturnValue(new Promise((resolve) => (draw = () => resolve())));
  const opened = new Promise<unknown>((resolve) =>
    jest.mocked(navigate).mockReset().mockImplementation(resolve),
  );
  const app = await startStore({ PREFIX: 'tested' });
  app.store.dispatch(tokenHandler.update({ access: 'a', refresh: 'r' }));
  app.store.dispatch(initAppSagaHandler.action());
  await app.until((state) => appStateHandler.selector(state).initialized);
  return { ...app, draw, opened };
}

it('a start without the server waits for a navigator to say so', async () => {
  platform.current.interfere(HEALTH, { status: 500 });
  const { draw, opened, countOf, store } = await launch();
  expect(navigate).not.toHaveBeenCalled();
  draw();
  expect(await opened).toBe('Network');
  expect(appStateHandler.selector(store.getState())).toMatchObject({
    authenticated: true,
    authorized: false,
    lock: false,
  });
  expect(countOf(APP_INITIALIZED)).toBe(0);
});

it('a server that is back before the navigator is there leaves nothing to tell', async () => {
  platform.current.interfere(HEALTH, { status: 500, times: 1 });
  const { draw, store } = await launch();
  await store.runSaga(ensureNetworkConnection);
  draw();
  await eventually(() =>
    platform.current.requests.some(({ path, status }) => status && VERSION.endsWith(path)),
  );
  expect(navigate).not.toHaveBeenCalledWith('Network');
});

it.each([
  ['a start', 0],
  ['a retry after a failed start', 1],
])('%s finds a version that is too old, and signs out', async (_, failures) => {
  platform.current.world.versions.min_supported = '99.0.0';
  if (failures) {
    platform.current.interfere(HEALTH, { status: 500, times: failures });
  }
  const { draw, store, countOf } = await launch();
  draw();
  if (failures) {
    await eventually(() => jest.mocked(navigate).mock.calls.length > 0);
    await store.runSaga(ensureNetworkConnection);
  }
  await eventually(() => jest.mocked(navigate).mock.lastCall?.[0] === 'AppNotSupported');
  expect(tokenHandler.selector(store.getState()).access).toBeNull();
  expect(countOf(APP_INITIALIZED)).toBe(0);

  // As by a link, which needs no screen.
  await store.runSaga(() => performLoginWithTokens('a', 'r'));
  await eventually(() => !tokenHandler.selector(store.getState()).access);
});

it('a platform that cannot tell its versions keeps nobody out', async () => {
  platform.current.interfere(VERSION, { status: 500 });
  const { store, countOf, until } = await launch();
  await until(() => countOf(APP_INITIALIZED) === 1);
  expect(appStateHandler.selector(store.getState()).initialized).toBe(true);
});
