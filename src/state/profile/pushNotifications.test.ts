import { showAlert } from '#/platform/alert';
import {
  askPushPermission,
  hasPushPermission,
  openPushSettings,
  readPushToken,
} from '#/platform/notifications';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import {
  getPersonalSharedSettings,
  getSharedSettings,
  infoHandler as accountInfoHandler,
  sharedSettingsHandler,
} from '../account';
import { getToasts } from '../framework';

import {
  infoHandler,
  profilePushNotificationsHandler,
  profilePushNotificationsRevoke,
  profilePushNotificationsUpdateToken,
  togglePushNotifications,
} from './';

jest.mock('#/platform/notifications');
jest.mock('#/platform/alert', () => ({ showAlert: jest.fn() }));
jest.mock('#/platform/device', () => ({ deviceName: () => 'Телефон Марины' }));

const ADD_DEVICE = 'POST /invest/api/profile/notifications/add_device';
const SWITCH = 'POST /invest/api/profile/notifications/edit/v2';
const REVOKE_DEVICE = 'POST /invest/api/profile/notifications/revoke_device';
const DENIED = 'Необходимо разрешить приложению отправлять уведомления';
const UNREADABLE = 'Не удалось получить доступ к уведомлениям';

const platform = useSandbox();
const log = useLog();

beforeEach(() => {
  jest.mocked(hasPushPermission).mockResolvedValue(true);
  jest.mocked(askPushPermission).mockReset().mockResolvedValue(false);
  jest.mocked(readPushToken).mockReset().mockResolvedValue('phone');
  jest.mocked(openPushSettings).mockReset();
  jest.mocked(showAlert).mockReset().mockResolvedValue(1);
});

/** Starts the app of an investor who is signed in. With a token, the platform already sends notifications to it. */
async function startSignedIn(push_notification_token?: string) {
  const { store, until, countOf } = await startStore({ PREFIX: 'tested' });
  store.dispatch(accountInfoHandler.fetch());
  await until(accountInfoHandler.ready);
  store.dispatch(sharedSettingsHandler.update({ push_notification_token }));
  const requests = () =>
    platform.current.requests
      .filter(({ path }) => path.includes('/profile/notifications/'))
      .map(({ method, path }) => `${method} ${path}`);
  return {
    store,
    until,
    countOf,
    requests,
    /** Submits a form, waits until it is done, and returns whether it succeeded. */
    async submit(
      action: { type: string },
      handler: { SUCCESS: string; FAILED: string } = profilePushNotificationsHandler,
    ) {
      store.dispatch(action);
      await eventually(() => countOf(handler.SUCCESS) + countOf(handler.FAILED) === 1);
      return countOf(handler.SUCCESS) === 1;
    },
    toast: () => getToasts(store.getState()).at(-1)?.title,
    registration: () => ({
      token: getSharedSettings(store.getState()).push_notification_token,
      isRegistered: getPersonalSharedSettings(store.getState()).device_token_registered,
    }),
  };
}

const devices = () => platform.current.world.pushDevices;
const device = (device_token: string) => ({
  account_id: 1017,
  device_token,
  device_name: 'Телефон Марины',
});

it('notifications are switched on after the phone was registered, and off again', async () => {
  const { store, until, submit, requests, toast, registration } = await startSignedIn();
  expect(await submit(togglePushNotifications(true))).toBe(true);
  expect(requests()).toEqual([ADD_DEVICE, SWITCH]);
  expect(devices()).toEqual([device('phone')]);
  expect(registration()).toEqual({ token: 'phone', isRegistered: true });
  expect(toast()).toBe('Push-уведомления включены.');
  await until((state) => infoHandler.selector(state)?.push_notifications_enabled);

  store.dispatch(togglePushNotifications(false));
  await until((state) => infoHandler.selector(state)?.push_notifications_enabled === false);
  expect(requests()).toEqual([ADD_DEVICE, SWITCH, SWITCH]);
  expect(toast()).toBe('Push-уведомления отключены.');
  expect(registration()).toEqual({ token: 'phone', isRegistered: true });
});

it('a registered phone is not asked for its token again', async () => {
  const { submit } = await startSignedIn('known');
  expect(await submit(togglePushNotifications(true))).toBe(true);
  expect(devices()).toEqual([device('known')]);
  expect(readPushToken).not.toHaveBeenCalled();
});

it('a registered phone asks for the permission again if it has been lost', async () => {
  jest.mocked(hasPushPermission).mockResolvedValue(false);
  const { submit, requests, toast } = await startSignedIn('known');
  expect(await submit(togglePushNotifications(true))).toBe(false);
  expect(askPushPermission).toHaveBeenCalledTimes(1);
  expect([requests(), toast()]).toEqual([[], DENIED]);
});

it.each([
  {
    name: 'that forbids notifications',
    arrange: () => jest.mocked(hasPushPermission).mockResolvedValue(false),
    message: DENIED,
  },
  {
    name: 'without a token',
    arrange: () => jest.mocked(readPushToken).mockResolvedValue(''),
    message: UNREADABLE,
  },
  {
    name: 'that fails to get a token',
    arrange: () => jest.mocked(readPushToken).mockRejectedValue(new Error('no service')),
    message: UNREADABLE,
  },
])('a phone $name is not registered, and the investor learns why', async ({ arrange, message }) => {
  arrange();
  const { store, submit, requests, toast, registration } = await startSignedIn();
  expect(await submit(togglePushNotifications(true))).toBe(false);
  expect(requests()).toEqual([]);
  expect(toast()).toBe(message);
  expect(profilePushNotificationsHandler.formError(store.getState())).toBe(message);
  expect(registration().isRegistered).toBeUndefined();
  expect(jest.mocked(openPushSettings).mock.calls.length > 0).toBe(message === DENIED);
  // The investor may forbid notifications: that is no error of the app.
  const failures = log.filter((line) => line.level === 'error' && line.message.includes('FORM'));
  expect(failures).toHaveLength(message === DENIED ? 0 : 1);
});

it.each([
  ['says why', { status: 'error', error: 'Слишком много устройств' }, 'Слишком много устройств'],
  ['says nothing', { status: 'error' }, expect.stringContaining('Непредвиденная ошибка')],
])('notifications stay off if the platform refuses the phone and %s', async (_, body, message) => {
  platform.current.interfere(ADD_DEVICE, { body });
  const { submit, requests, toast, registration } = await startSignedIn();
  expect(await submit(togglePushNotifications(true))).toBe(false);
  expect(requests()).toEqual([ADD_DEVICE]);
  expect(toast()).toEqual(message);
  expect(registration()).toEqual({ token: undefined, isRegistered: undefined });
});

it('a new token of the phone replaces the old one on the platform', async () => {
  const { submit, registration } = await startSignedIn('old');
  devices().push(device('old'));
  const renew = profilePushNotificationsUpdateToken.submit({ device_token: 'new' });
  expect(await submit(renew, profilePushNotificationsUpdateToken)).toBe(true);
  expect(devices()).toEqual([device('new')]);
  expect(registration()).toEqual({ token: 'new', isRegistered: true });
});

const LOST = { lose: 'request' } as const;
const REFUSED = { body: { status: 'error' } };

it.each([
  { name: 'forgets its token once the platform has done so', how: {}, isKept: false },
  { name: "forgets its token if the platform can't be reached", how: LOST, isKept: false },
  { name: 'keeps its token if the platform does so', how: REFUSED, isKept: true },
])('a phone that is to get no more notifications $name', async ({ how, isKept }) => {
  platform.current.interfere(REVOKE_DEVICE, how);
  const { store, submit, registration } = await startSignedIn('known');
  // Another account on this phone uses the same token, and must not count as registered either.
  store.dispatch(
    sharedSettingsHandler.update({ personal: { 2042: { device_token_registered: true } } }),
  );
  await submit(profilePushNotificationsRevoke.submit({}), profilePushNotificationsRevoke);
  expect(registration().token).toBe(isKept ? 'known' : undefined);
  expect(getSharedSettings(store.getState()).personal?.[2042]).toEqual({
    device_token_registered: isKept,
  });
});

it.each([
  ['the phone for the first time', undefined],
  ['the phone once more', true],
])('who registers %s after a sign-out keeps that when its answer comes', async (_, before) => {
  let answer = () => {};
  platform.current.interfere(REVOKE_DEVICE, {
    hold: new Promise<void>((resolve) => (answer = resolve)),
  });
  const { store, submit, countOf, registration } = await startSignedIn('known');
  // As after the sign-out of another account: this one is signed in by now.
  store.dispatch(
    sharedSettingsHandler.update({ personal: { 1017: { device_token_registered: before } } }),
  );
  store.dispatch(profilePushNotificationsRevoke.submit({}));
  await eventually(() => platform.current.requests.some(({ path }) => /revoke/.test(path)));
  expect(registration().isRegistered).toBeFalsy();
  await submit(togglePushNotifications(true));
  answer();
  await eventually(() => countOf(profilePushNotificationsRevoke.SUCCESS) === 1);
  expect(devices()).toEqual([device('known')]);
  expect(registration()).toEqual({ token: 'known', isRegistered: true });
});
