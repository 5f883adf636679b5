import { navigate } from '#/navigation/navigate';
import { refresh, setConnection } from '#/platform/__mocks__/@react-native-community/netinfo';
import { setOs } from '#/platform/os';
import { startStore, useLog, useSandbox } from '#test/testStore';

import { getToasts } from '../framework';
import { undefinedNetworkError } from '../framework/globalFetchState';

import {
  ensureNetworkConnection,
  NETWORK_RESTORED,
  networkReconnectFormHandler,
  networkState,
} from './';

jest.mock('#/navigation/navigate', () => ({ navigate: jest.fn() }));

const HEALTH = 'GET /invest/api/health/check/v1';
const CONNECTED = { type: 'wifi', isConnected: true, isInternetReachable: true };
const UNKNOWN = { type: 'unknown', isConnected: false, isInternetReachable: false };
const GOOD = { hasInternet: true, hasServerAccess: true };

const platform = useSandbox();
useLog();

beforeEach(() => jest.mocked(navigate).mockClear());

afterEach(() => {
  setOs(undefined);
  setConnection(CONNECTED);
});

async function start() {
  const app = await startStore({});
  const read = () => networkState.selector(app.store.getState());
  const check = () => app.store.runSaga(ensureNetworkConnection);
  return { ...app, read, check };
}

const opened = () => jest.mocked(navigate).mock.calls.map(([name]) => name);

describe('a check of the connection', () => {
  it('that goes well restores everything, and says so before it ends', async () => {
    const { store, read, check, actions } = await start();
    store.dispatch(undefinedNetworkError(503, null));
    expect(read()).toEqual({ ...GOOD, hasServerAccess: false, cause: 'server_unavailable' });

    expect(await check()).toBe(true);
    expect(read()).toEqual(GOOD);
    const ends = new Set([NETWORK_RESTORED, networkReconnectFormHandler.SUCCESS]);
    expect(actions.map(({ type }) => type).filter((type) => ends.has(type))).toEqual([...ends]);
  });

  it.each([
    ['an error', { status: 500 }],
    ['a lost connection', { lose: 'answer' }],
    ['a server that is not well', { status: 200, body: { status: 'error' } }],
    ['an empty answer', { status: 200, body: '' }],
  ] as const)('finds no server behind %s, and troubles nobody with it', async (_, how) => {
    const { store, read, check } = await start();
    platform.current.interfere(HEALTH, how);
    expect(await check()).toBe(false);
    expect(read()).toEqual({ ...GOOD, cause: 'server_unavailable' });
    expect([getToasts(store.getState()), opened()]).toEqual([[], []]);
  });

  it('waits for a phone that does not know yet, but not for ever', async () => {
    const { read, check } = await start();
    setConnection(UNKNOWN);
    refresh.mockClear();
    setTimeout(setConnection, 400, CONNECTED);
    expect(await check()).toBe(true);
    expect(refresh).toHaveBeenCalledTimes(3);

    setConnection(UNKNOWN);
    refresh.mockClear();
    expect(await check()).toBe(false);
    expect(refresh).toHaveBeenCalledTimes(6);
    expect(read().cause).toBe('offline');
    expect(platform.current.requests).toHaveLength(1);
  });

  it('ends also when the phone fails to answer', async () => {
    const { read, check } = await start();
    refresh.mockRejectedValueOnce(new Error('no service'));
    expect(await check()).toBe(false);
    expect(read()).toEqual(GOOD);
  });
});

let now = Date.now();

it.each([
  ['five errors', [500, 500, 500, 504, 500], 1, true],
  ['six errors', [500, 500, 500, 504, 500, 500], 1, false],
  ['six errors of which the first is 30 seconds old', [500, 500, 500, 500, 500, 500], 6, true],
  ['six errors while the clock is being set back', [500, 500, 500, 500, 500, 500], -10, true],
  ['one word of a gateway', [502], 1, false],
])('tells by %s whether the server is there', async (_, statuses, seconds, isThere) => {
  const { store, read } = await start();
  // Long after the errors of the test before.
  now += 3_600_000;
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  for (const status of statuses) {
    store.dispatch(undefinedNetworkError(status, null));
    now += seconds * 1000;
  }
  expect(read().hasServerAccess).toBe(isThere);
  expect(opened()).toEqual(isThere ? [] : ['Network']);
});

describe('a phone that loses its connection', () => {
  it.each([
    ['ios', { isConnected: false }, false],
    ['ios', { isInternetReachable: false }, true],
    ['ios', UNKNOWN, false],
    ['android', { isInternetReachable: false }, false],
  ] as const)('%s with %j has internet: %s', async (system, connection, hasInternet) => {
    setOs(system);
    const { read } = await start();
    setConnection(connection);
    expect(read().hasInternet).toBe(hasInternet);
    expect(opened()).toEqual(hasInternet ? [] : ['Network']);
  });

  it('keeps the cause until a check has gone well', async () => {
    const { read, check } = await start();
    setConnection({ isConnected: false });
    setConnection(CONNECTED);
    expect(read()).toEqual({ ...GOOD, cause: 'offline' });
    await check();
    expect(read()).toEqual(GOOD);
  });
});
