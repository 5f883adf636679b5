import { setConnection } from '#/platform/__mocks__/@react-native-community/netinfo';
import { hasPushPermission, readPushToken } from '#/platform/notifications';
import { hurryPauses } from '#test/clock';
import { startApp } from '#test/startApp';
import { eventually, memoryStorage, settled, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from '../account';
import { logout, tokenHandler } from '../auth';
import { ensureNetworkConnection } from '../network';

import {
  profilePushNotificationsHandler,
  profilePushNotificationsUpdateToken,
  togglePushNotifications,
} from './';

jest.mock('#/platform/notifications');
jest.mock('#/platform/device', () => ({ deviceName: () => 'Телефон' }));

const ADD = 'POST /invest/api/profile/notifications/add_device';
const UPDATE = 'POST /invest/api/profile/notifications/update_device_token';
const SWITCH = 'POST /invest/api/profile/notifications/edit/v2';
const REVOKE = 'POST /invest/api/profile/notifications/revoke_device';
const MARINA = 1017;
const COMPANY = 2042;

const platform = useSandbox();
useLog();

beforeEach(() => {
  jest.mocked(hasPushPermission).mockResolvedValue(true);
  jest.mocked(readPushToken).mockResolvedValue('phone');
});

/** The accounts whose notifications the platform sends to this phone. */
const receivers = () => platform.current.world.pushDevices.map(({ account_id }) => account_id);

const answeredTo = (route: string) =>
  platform.current.requests.filter(
    ({ method, path, status }) => `${method} ${path}` === route && status !== undefined,
  ).length;

/** A phone whose storage outlives the app. */
function takePhone() {
  const storage = memoryStorage();
  return {
    storage,
    async start() {
      const { store, until, countOf } = await startApp({}, storage);
      return {
        async signIn(accountId: number) {
          store.dispatch(tokenHandler.update(platform.current.world.signIn(accountId)));
          store.dispatch(infoHandler.fetchUpdate());
          await until((state) => infoHandler.selector(state)?.id === accountId);
        },
        allowPushes: () => store.dispatch(togglePushNotifications(true)),
        countAllowed: () => countOf(profilePushNotificationsHandler.SUCCESS),
        renewToken: () =>
          store.dispatch(profilePushNotificationsUpdateToken.submit({ device_token: 'renewed' })),
        countFailed: () =>
          countOf(profilePushNotificationsHandler.FAILED) +
          countOf(profilePushNotificationsUpdateToken.FAILED),
        signOut: () => store.dispatch(logout()),
        /** What the app does at its start, and whenever the connection is back. */
        checkConnection: () => store.runSaga(ensureNetworkConnection),
        loadAccount: () => store.dispatch(infoHandler.fetchUpdate()),
      };
    },
  };
}

/** Signs an investor with notifications out while the platform deals with that in an unusual way. */
async function signOutWhile(how: Parameters<typeof platform.current.interfere>[1]) {
  const phone = takePhone();
  const app = await phone.start();
  await app.signIn(MARINA);
  app.allowPushes();
  await eventually(() => app.countAllowed() === 1);
  const undo = platform.current.interfere(REVOKE, how);
  app.signOut();
  await eventually(() => platform.current.requests.some(({ path }) => path.includes('revoke')));
  await settled(150);
  undo();
  return { ...phone, app };
}

it.each([
  ['can not be reached', { lose: 'request' }],
  ['is down', { status: 502 }],
  ['blocks the request', { status: 403 }],
  ['gets the request too slowly', { status: 408 }],
  ['gets too many requests', { status: 429 }],
] as const)(
  'a phone that is signed out while the platform %s gets no notifications after its next start',
  async (_, how) => {
    const { start, storage } = await signOutWhile(how);
    expect(receivers()).toEqual([MARINA]);
    const isNoted = () =>
      storage.entries.get('push_withdrawal')?.includes('"device_token":"phone"') === true;
    await eventually(isNoted);

    const nextStart = await start();
    await nextStart.checkConnection();
    await eventually(() => receivers().length === 0 && !isNoted());
    const sent = answeredTo(REVOKE);
    await nextStart.checkConnection();
    await settled(150);
    expect(answeredTo(REVOKE)).toBe(sent);
  },
);

it('an investor whose tokens could not be read at one start gets notifications again from the next one on', async () => {
  const { start, storage } = takePhone();
  const app = await start();
  await app.signIn(MARINA);
  app.allowPushes();
  await eventually(() => app.countAllowed() === 1);
  const { readEntry } = storage;
  storage.readEntry = (name) =>
    name === 'secure' ? Promise.reject(new Error('The keystore is busy')) : readEntry(name);
  // This is what the start does if nobody is signed in.
  (await start()).signOut();
  await eventually(() => receivers().length === 0);
  await settled(150);

  storage.readEntry = readEntry;
  (await start()).loadAccount();
  await eventually(() => receivers().length > 0);
  expect(receivers()).toEqual([MARINA]);
});

describe('a sign-out stops notifications that the app was never told of', () => {
  /** Signs an investor in, whose request for notifications fails in the given way. */
  async function signInAndFail(
    route: string,
    how: Parameters<typeof platform.current.interfere>[1],
  ) {
    const app = await takePhone().start();
    await app.signIn(MARINA);
    if (route === UPDATE) {
      app.allowPushes();
      await eventually(() => app.countAllowed() === 1);
    }
    platform.current.interfere(route, { ...how, times: 1 });
    (route === UPDATE ? app.renewToken : app.allowPushes)();
    await eventually(() => app.countFailed() === 1);
    return app;
  }

  it.each([
    ['the phone was registered, but the answer got lost', ADD, { lose: 'answer' }],
    ['the phone was registered, but the switch refused', SWITCH, { status: 400, body: {} }],
    ['the answer to a new token got lost', UPDATE, { lose: 'answer' }],
  ] as const)('because %s', async (_, route, how) => {
    const app = await signInAndFail(route, how);
    expect(receivers()).toEqual([MARINA]);
    app.signOut();
    await eventually(() => receivers().length === 0);
    await settled(150);
    expect(receivers()).toEqual([]);
  });

  it('because the platform was still registering the phone, though the next investor is there by then', async () => {
    const app = await signInAndFail(ADD, { lose: 'request' });
    hurryPauses(10);
    app.signOut();
    await eventually(() => answeredTo(REVOKE) === 1);
    await app.signIn(COMPANY);
    await app.checkConnection();
    await eventually(() => answeredTo(REVOKE) === 2);
    const device = { account_id: MARINA, device_token: 'phone', device_name: 'Телефон' };
    platform.current.world.pushDevices.push(device);
    expect(receivers()).toEqual([MARINA]);
    await eventually(() => receivers().length === 0);
  });

  it('but asks for nothing if the platform has refused the phone', async () => {
    const app = await signInAndFail(ADD, { body: { status: 'error' } });
    app.signOut();
    await settled(150);
    expect(answeredTo(REVOKE)).toBe(0);
  });
});

it('a phone that is signed out offline gets no notifications once it is online again', async () => {
  setConnection({ isConnected: false });
  await signOutWhile({ lose: 'request' });
  expect(receivers()).toEqual([MARINA]);
  setConnection({ isConnected: true });
  await eventually(() => receivers().length === 0);
  expect(answeredTo(REVOKE)).toBe(1);
});

it('a sign-out that the platform refuses to take notice of is not repeated', async () => {
  const { app } = await signOutWhile({ status: 404 });
  await app.checkConnection();
  await settled(150);
  expect(answeredTo(REVOKE)).toBe(1);
});

describe('whoever has signed in since keeps their notifications when the sign-out is made up for', () => {
  it('if they have registered the phone before', async () => {
    const { app } = await signOutWhile({ lose: 'request' });
    await app.signIn(COMPANY);
    app.allowPushes();
    await eventually(() => receivers().length === 2 && app.countAllowed() === 2);
    await app.checkConnection();
    await eventually(() => answeredTo(ADD) === 3);
    expect(receivers()).toEqual([COMPANY]);
  });

  it('if they are just registering it', async () => {
    const { app } = await signOutWhile({ lose: 'request' });
    await app.signIn(COMPANY);
    let answer = () => {};
    const hold = new Promise<void>((resolve) => (answer = resolve));
    platform.current.interfere(ADD, { hold, times: 1 });
    app.allowPushes();
    await eventually(() => receivers().length === 2);
    await app.checkConnection();
    await eventually(() => receivers().length === 0);
    await settled(150);
    answer();
    await eventually(() => receivers().length === 1);
    expect(receivers()).toEqual([COMPANY]);
  });

  it('even if the app ends before it has registered the phone again', async () => {
    const { app, start } = await signOutWhile({ lose: 'request' });
    await app.signIn(COMPANY);
    app.allowPushes();
    await eventually(() => receivers().length === 2 && app.countAllowed() === 2);
    const undo = platform.current.interfere(ADD, { lose: 'request' });
    await app.checkConnection();
    await eventually(() => receivers().length === 0);
    await settled(150);
    undo();
    const nextStart = await start();
    nextStart.loadAccount();
    await eventually(() => receivers().length === 1);
    expect(receivers()).toEqual([COMPANY]);
  });
});

it('who wants no notifications gets none when the sign-out is made up for', async () => {
  const { app } = await signOutWhile({ lose: 'request' });
  await app.signIn(COMPANY);
  await app.checkConnection();
  await eventually(() => receivers().length === 0);
  await settled(150);
  expect(receivers()).toEqual([]);
});
