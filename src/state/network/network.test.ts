import { refresh, setConnection } from '#/platform/__mocks__/@react-native-community/netinfo';
import { setOs } from '#/platform/os';
import { navigate } from '#/routing/navigate';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { getToasts, isConnectionToastShown } from '../framework';
import { addMaintenanceToast } from '../framework/loading/apiErrors';
import { undefinedNetworkError } from '../framework/loading/globalFetchState';

import {
  ensureNetworkConnection,
  NETWORK_RESTORED,
  networkReconnectFormHandler,
  networkState,
} from './';

jest.mock('#/routing/navigate', () => ({
  ...jest.requireActual<object>('#/routing/navigate'),
  navigate: jest.fn(),
}));

const HEALTH_CHECK = 'GET /invest/api/health/check/v1';
/** What the phone says about its connection. */
const CONNECTED = { type: 'wifi', isConnected: true, isInternetReachable: true };
const UNKNOWN = { type: 'unknown', isConnected: false, isInternetReachable: false };

/** What the app's state says while the platform can be reached. */
const REACHABLE = { hasInternet: true, hasServerAccess: true };

const platform = useSandbox();
useLog();

afterEach(() => {
  setOs(undefined);
  setConnection(CONNECTED);
});

async function start() {
  const app = await startStore({});
  const state = () => networkState.selector(app.store.getState());
  const check = () => app.store.runSaga(ensureNetworkConnection);
  return { ...app, state, check };
}

const openedScreens = () => jest.mocked(navigate).mock.calls.map(([name]) => name);

describe('a check of the connection', () => {
  it('that succeeds ends an outage, and the app hears of it before the check is over', async () => {
    const { store, state, check, actions } = await start();
    store.dispatch(undefinedNetworkError(503, null));
    expect(state()).toEqual({ ...REACHABLE, hasServerAccess: false, cause: 'server_unavailable' });

    expect(await check()).toBe(true);
    expect(state()).toEqual(REACHABLE);
    const inOrder = [NETWORK_RESTORED, networkReconnectFormHandler.SUCCESS];
    expect(actions.map(({ type }) => type).filter((type) => inOrder.includes(type))).toEqual(
      inOrder,
    );
  });

  it.each([
    ['answers with an error', { status: 500 }],
    ['breaks the connection', { lose: 'answer' }],
    ['says that it is not well', { status: 200, body: { status: 'error' } }],
    ['gives an empty answer', { status: 200, body: '' }],
  ] as const)('fails without a message if the platform %s', async (_, how) => {
    const { store, state, check } = await start();
    platform.current.interfere(HEALTH_CHECK, how);
    expect(await check()).toBe(false);
    expect(state()).toEqual({ ...REACHABLE, cause: 'server_unavailable' });
    expect([getToasts(store.getState()), openedScreens()]).toEqual([[], []]);
  });

  it.each([
    ['gets no answer asks once more', { lose: 'request' }, { isUp: true, requests: 2 }],
    ['gets an error asks only once', { status: 503 }, { isUp: false, requests: 1 }],
    ['gets a refusal asks only once', { body: { status: 'error' } }, { isUp: false, requests: 1 }],
  ] as const)('that %s', async (_, how, expected) => {
    const { check } = await start();
    platform.current.interfere(HEALTH_CHECK, { ...how, times: 1 });
    const isUp = await check();
    expect({ isUp, requests: platform.current.requests.length }).toEqual(expected);
  });

  it('waits while the phone does not know its connection, but not for ever', async () => {
    const { state, check } = await start();
    setConnection(UNKNOWN);
    refresh.mockClear();
    refresh.mockResolvedValueOnce(UNKNOWN).mockResolvedValueOnce(UNKNOWN);
    refresh.mockResolvedValueOnce(CONNECTED);
    expect(await check()).toBe(true);
    expect(refresh).toHaveBeenCalledTimes(3);

    setConnection(UNKNOWN);
    refresh.mockClear();
    expect(await check()).toBe(false);
    expect(refresh).toHaveBeenCalledTimes(6);
    expect(state().cause).toBe('offline');
    expect(platform.current.requests).toHaveLength(1);
  });

  it.each([
    ['android', 'offline'],
    ['ios', 'server_unavailable'],
  ] as const)(
    'that fails behind the sign-in page of a hotel names as the cause on %s: %s',
    async (system, cause) => {
      setOs(system);
      setConnection({ isInternetReachable: false });
      const { state, check } = await start();
      platform.current.interfere(HEALTH_CHECK, { lose: 'request' });
      expect(await check()).toBe(false);
      expect(state()).toEqual({ ...REACHABLE, cause });
    },
  );

  it('fails if the phone fails to answer', async () => {
    const { state, check } = await start();
    refresh.mockRejectedValueOnce(new Error('no service'));
    expect(await check()).toBe(false);
    expect(state()).toEqual(REACHABLE);
  });
});

let now = Date.now();

it.each([
  {
    name: 'up after five errors in five seconds',
    statuses: [500, 500, 500, 504, 500],
    secondsBetween: 1,
    isUp: true,
  },
  {
    name: 'down after six errors in six seconds',
    statuses: [500, 500, 500, 504, 500, 500],
    secondsBetween: 1,
    isUp: false,
  },
  {
    name: 'up after six errors, of which the first was 30 seconds ago',
    statuses: [500, 500, 500, 500, 500, 500],
    secondsBetween: 6,
    isUp: true,
  },
  {
    name: 'up after six errors between which the clock was set back',
    statuses: [500, 500, 500, 500, 500, 500],
    secondsBetween: -10,
    isUp: true,
  },
  {
    name: 'down after a single error of the gateway before it',
    statuses: [502],
    secondsBetween: 1,
    isUp: false,
  },
  {
    name: 'up after a single such error, if the screen still shows the data',
    statuses: [502],
    isUnasked: true,
    secondsBetween: 1,
    isUp: true,
  },
])('the platform counts as $name', async ({ statuses, isUnasked, secondsBetween, isUp }) => {
  const { store, state } = await start();
  // An hour later, the errors of the test before no longer count.
  now += 3_600_000;
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  for (const status of statuses) {
    store.dispatch({ ...undefinedNetworkError(status, null), isUnasked });
    now += secondsBetween * 1000;
  }
  expect(state().hasServerAccess).toBe(isUp);
  expect(openedScreens()).toEqual(isUp ? [] : ['Network']);
});

describe('a phone', () => {
  it.each([
    ['offline without a connection', 'ios', { isConnected: false }, false],
    ['offline if it knows nothing of its connection', 'ios', UNKNOWN, false],
    ['online with any connection', 'ios', { isInternetReachable: false }, true],
    ['online on Android behind a VPN', 'android', { isInternetReachable: false }, true],
    ['online on Android by satellite', 'android', { ...UNKNOWN, isInternetReachable: true }, true],
  ] as const)('is %s', async (_, system, connection, hasInternet) => {
    setOs(system);
    const { state } = await start();
    setConnection(connection);
    expect(state().hasInternet).toBe(hasInternet);
    expect(openedScreens()).toEqual(hasInternet ? [] : ['Network']);
  });

  it('that is online again leaves the cause of the outage until a check has succeeded', async () => {
    const { state, check } = await start();
    setConnection({ isConnected: false });
    setConnection(CONNECTED);
    expect(state()).toEqual({ ...REACHABLE, cause: 'offline' });
    await check();
    expect(state()).toEqual(REACHABLE);
  });
});

it('the toast about a lost connection leaves once the platform answers a later request', async () => {
  const { store, check } = await start();
  const isShown = () => isConnectionToastShown(store.getState());
  let answer = () => {};
  platform.current.interfere(HEALTH_CHECK, {
    hold: new Promise<void>((resolve) => (answer = resolve)),
    times: 1,
  });
  const earlierCheck = check();
  await eventually(() => platform.current.requests.length === 1);
  store.dispatch(addMaintenanceToast());
  answer();
  // One answer out of many that were due doesn't mean that the failed request would now succeed.
  await earlierCheck;
  expect(isShown()).toBe(true);

  platform.current.interfere(HEALTH_CHECK, { status: 503, times: 1 });
  await check();
  expect(isShown()).toBe(true);
  await check();
  await eventually(() => !isShown());
});
