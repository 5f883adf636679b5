import { phone, receive, tap } from '#/platform/__mocks__/expo-notifications';
import { onBothSystems } from '#test/onBothSystems';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { sharedSettingsHandler } from '../account/sharedSettingsHandler';
import { appStateHandler } from '../app';
import { APP_INITIALIZED, APP_SHUTDOWN } from '../app/commonActions';
import { notePresence } from '../app/presence';

import { handleRespondedNotification, pushNotificationStateHandler } from './';

const platform = useSandbox();
const log = useLog();

const FOLLOWED = 'tq/app_navigation/navigate_by_route';
const toScreen = (route_path: string) => ({
  action_type: 'route',
  route_type: 'screen',
  route_path,
});

beforeEach(() => {
  phone.token = 'token-1';
  notePresence('active');
});

const settled = () => new Promise((resolve) => setTimeout(resolve, 20));

async function start(registered?: string) {
  const app = await startStore({});
  const { dispatch, getState } = app.store;
  dispatch(sharedSettingsHandler.update({ push_notification_token: registered }));
  const begin = async () => {
    dispatch({ type: APP_INITIALIZED });
    await settled();
  };
  await begin();
  return {
    ...app,
    begin,
    /** Where the app was led so far. */
    places: () =>
      app.actions
        .filter(({ type }) => type === FOLLOWED)
        .map(({ value }) => (value as { routePath: string }).routePath),
    letIn: (fields: object = {}) =>
      dispatch(appStateHandler.update({ authorized: true, lock: false, ...fields })),
    waiting: () => pushNotificationStateHandler.selector(getState()),
  };
}

it('a notification tapped by an investor at work is followed at once', async () => {
  const { letIn, places, waiting } = await start();
  letIn();
  tap(toScreen('market?tab_id=requests'));
  await settled();
  expect(places()).toEqual(['market?tab_id=requests']);
  expect(waiting()).toEqual({});
});

it.each([
  ['behind the PIN', { authorized: false }, 'active'],
  ['while somebody finds out who is there', { lock: true }, 'active'],
  ['from outside', {}, 'background'],
] as const)('one tapped %s waits, and the last one counts', async (_, fields, presence) => {
  const { letIn, places, waiting, store } = await start();
  letIn(fields);
  notePresence(presence);
  tap(toScreen('portfolio'));
  tap(toScreen('market'));
  await settled();
  expect(places()).toEqual([]);

  store.dispatch(handleRespondedNotification());
  store.dispatch(handleRespondedNotification());
  await settled();
  expect(places()).toEqual(['market']);
  expect(waiting()).toEqual({});
});

it.each([
  ['nothing', undefined],
  ['another kind of action', { ...toScreen('market'), action_type: 'call' }],
  ['a route of an unknown kind', { ...toScreen('market'), route_type: 'file' }],
  ['a route without a path', { ...toScreen('market'), route_path: { length: 6 } }],
])('one that asks for %s is forgotten', async (_, data) => {
  const { letIn, places, waiting } = await start();
  letIn();
  tap(data);
  await settled();
  expect(places()).toEqual([]);
  expect(waiting()).toEqual({});
});

it('the one that opened the app is heard once, also when the phone hands it out again', async () => {
  tap(toScreen('analytics'), 'opener');
  const { begin, waiting, letIn, places, store } = await start();
  expect(waiting().lastRespondedNotificationPayload).toEqual(toScreen('analytics'));
  letIn();
  store.dispatch(handleRespondedNotification());
  await begin();
  tap(toScreen('analytics'), 'opener');
  await settled();
  expect(places()).toEqual(['analytics']);

  store.dispatch({ type: APP_SHUTDOWN });
  tap(toScreen('chat'));
  await settled();
  expect(places()).toEqual(['analytics']);
  await begin();
  expect(places()).toEqual(['analytics', 'chat']);
});

describe('the platform hears of a new token', () => {
  const UPDATE = '/update_device_token';
  const told = () =>
    platform.current.requests.filter(({ path }) => path.endsWith(UPDATE)).map(({ body }) => body);

  it('of a phone that it sends to', async () => {
    await start('token-0');
    await eventually(() => told().length > 0);
    expect(told()).toMatchObject([{ last_token: 'token-0', device_token: 'token-1' }]);
  });

  it.each([
    ['it knows the token', 'token-1', 'token-1'],
    ['it sends nothing there', undefined, 'token-1'],
    ['the phone has none', 'token-0', undefined],
  ])('but not when %s', async (_, registered, token) => {
    phone.token = token;
    const { letIn, places } = await start(registered);
    expect(told()).toEqual([]);
    expect(log.some(({ level }) => level === 'error')).toBe(!token);

    // Whatever came of it.
    letIn();
    tap(toScreen('home'));
    await settled();
    expect(places()).toEqual(['home']);
  });
});

onBothSystems((system) => {
  it('a notification that arrives while the app is in use is shown, unless it brings nothing but the number on the icon', async () => {
    const { store } = await startStore({});
    store.dispatch(appStateHandler.update({ initialized: true }));
    await settled();
    const seen = { shouldShowBanner: true, shouldShowList: true, shouldPlaySound: true };
    const unseen = { shouldShowBanner: false, shouldShowList: false, shouldPlaySound: false };
    expect(await receive('news', { badge: 9 })).toMatchObject(seen);
    expect(phone.badge).toBe(0);
    expect(await receive('@@tq/setBadgeCount', { badge: 4 })).toMatchObject(unseen);
    expect(phone.badge).toBe(4);
    expect(await receive('@@tq/setBadgeCount', {})).toMatchObject(unseen);
    expect(phone.badge).toBe(0);
    expect(Object.keys(phone.channels)).toEqual(system === 'android' ? ['default'] : []);
  });
});
