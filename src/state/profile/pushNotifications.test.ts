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

const ADD = 'POST /invest/api/profile/notifications/add_device';
const EDIT = 'POST /invest/api/profile/notifications/edit/v2';
const REVOKE = 'POST /invest/api/profile/notifications/revoke_device';
const DENIED = 'Необходимо разрешить приложению отправлять уведомления';
const UNREADABLE = 'Не удалось получить доступ к уведомлениям';

const platform = useSandbox();
useLog();

beforeEach(() => {
  jest.mocked(hasPushPermission).mockResolvedValue(true);
  jest.mocked(askPushPermission).mockReset().mockResolvedValue(false);
  jest.mocked(readPushToken).mockReset().mockResolvedValue('phone');
  jest.mocked(openPushSettings).mockReset();
  jest.mocked(showAlert).mockReset().mockResolvedValue(1);
});

/** An app whose investor is known, on a phone that may be registered already. */
async function signIn(push_notification_token?: string) {
  const { store, until, countOf } = await startStore({ PREFIX: 'tested' });
  store.dispatch(accountInfoHandler.fetch());
  await until(accountInfoHandler.ready);
  store.dispatch(sharedSettingsHandler.update({ push_notification_token }));
  const asked = () =>
    platform.current.requests
      .filter(({ path }) => path.includes('/profile/notifications/'))
      .map(({ method, path }) => `${method} ${path}`);
  return {
    store,
    until,
    asked,
    /** Submits, and waits for the outcome. */
    async run(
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

it('registers the phone, then switches notifications on, and off again', async () => {
  const { store, until, run, asked, toast, registration } = await signIn();
  expect(await run(togglePushNotifications(true))).toBe(true);
  expect(asked()).toEqual([ADD, EDIT]);
  expect(devices()).toEqual([device('phone')]);
  expect(registration()).toEqual({ token: 'phone', isRegistered: true });
  expect(toast()).toBe('Push-уведомления включены.');
  await until((state) => infoHandler.selector(state)?.push_notifications_enabled);

  store.dispatch(togglePushNotifications(false));
  await until((state) => infoHandler.selector(state)?.push_notifications_enabled === false);
  expect(asked()).toEqual([ADD, EDIT, EDIT]);
  expect(toast()).toBe('Push-уведомления отключены.');
  expect(registration()).toEqual({ token: 'phone', isRegistered: true });
});

it('asks a phone that is registered already for nothing', async () => {
  const { run } = await signIn('known');
  expect(await run(togglePushNotifications(true))).toBe(true);
  expect(devices()).toEqual([device('known')]);
  expect(readPushToken).not.toHaveBeenCalled();
});

it.each([
  [DENIED, () => jest.mocked(hasPushPermission).mockResolvedValue(false)],
  [UNREADABLE, () => jest.mocked(readPushToken).mockResolvedValue('')],
  [UNREADABLE, () => jest.mocked(readPushToken).mockRejectedValue(new Error('no service'))],
])('"%s": nothing is sent', async (message, arrange) => {
  arrange();
  const { store, run, asked, toast, registration } = await signIn();
  expect(await run(togglePushNotifications(true))).toBe(false);
  expect(asked()).toEqual([]);
  expect(toast()).toBe(message);
  expect(profilePushNotificationsHandler.formError(store.getState())).toBe(message);
  expect(registration().isRegistered).toBeUndefined();
  expect(jest.mocked(openPushSettings).mock.calls.length > 0).toBe(message === DENIED);
});

it.each([
  ['says why', { status: 'error', error: 'Слишком много устройств' }, 'Слишком много устройств'],
  ['says nothing', { status: 'error' }, expect.stringContaining('Непредвиденная ошибка')],
])('a platform that refuses the phone and %s ends the switch', async (_, body, message) => {
  platform.current.interfere(ADD, { body });
  const { run, asked, toast, registration } = await signIn();
  expect(await run(togglePushNotifications(true))).toBe(false);
  expect(asked()).toEqual([ADD]);
  expect(toast()).toEqual(message);
  expect(registration()).toEqual({ token: undefined, isRegistered: undefined });
});

it('tells the platform of a new token in place of the old one', async () => {
  const { run, registration } = await signIn('old');
  devices().push(device('old'));
  const renew = profilePushNotificationsUpdateToken.submit({ device_token: 'new' });
  expect(await run(renew, profilePushNotificationsUpdateToken)).toBe(true);
  expect(devices()).toEqual([device('new')]);
  expect(registration()).toEqual({ token: 'new', isRegistered: true });
});

it.each([
  ['accepted', undefined, {}],
  ['lost on the way', undefined, { lose: 'request' }],
  ['refused', 'known', { body: { status: 'error' } }],
] as const)('after a revoke that was %s, the phone knows the token %s', async (_, token, how) => {
  platform.current.interfere(REVOKE, how);
  const { store, run, registration } = await signIn('known');
  // Another account of the phone's: else it would seem registered again with the next one's token.
  store.dispatch(
    sharedSettingsHandler.update({ personal: { 2042: { device_token_registered: true } } }),
  );
  await run(profilePushNotificationsRevoke.submit({}), profilePushNotificationsRevoke);
  expect(registration().token).toBe(token);
  expect(getSharedSettings(store.getState()).personal?.[2042]).toEqual({
    device_token_registered: Boolean(token),
  });
});
