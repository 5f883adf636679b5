/*
 * Checks how the app treats tapped and arriving notifications, a changed push token and a new
 * installation, with a mock in place of the phone's notification package. `tap` and `receive` act
 * for the phone, whose token, permission and badge are in `phone`. `start` dispatches
 * `APP_INITIALIZED`, which starts the subscription; a tap then either opens its route at once or
 * waits in the store for `handleRespondedNotification`. The phone and the investor's presence are
 * outside the store, so they are set again before each test.
 */
import { Paths } from 'expo-file-system';
import * as notifications from 'expo-notifications';
import { Alert } from 'react-native';

import { isFollowed, phone, receive, tap } from '#/platform/__mocks__/expo-notifications';
import { isFirstRun } from '#/platform/installMark';
import { onBothSystems } from '#test/onBothSystems';
import { eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { sharedSettingsHandler } from '../account/sharedSettingsHandler';
import { appStateHandler } from '../app';
import { APP_INITIALIZED, APP_SHUTDOWN } from '../app/commonActions';
import { notePresence } from '../app/presence';
import { getToasts } from '../framework/toasts';
import { ensureNetworkConnection } from '../network';
import { togglePushNotifications } from '../profile';

import { handleRespondedNotification, pushNotificationStateHandler } from './';
import * as presentation from './presentation';

const platform = useSandbox();
const log = useLog();

/**
 * Counting actions of this type shows how many routes were really opened.
 */
const OPEN_ROUTE = 'tq/app_navigation/navigate_by_route';
const toScreen = (route_path: string) => ({
  action_type: 'route',
  route_type: 'screen',
  route_path,
});

beforeEach(() => {
  phone.token = 'token-1';
  phone.isAllowed = true;
  notePresence('active');
  // Marks this installation as one that has run before.
  isFirstRun();
});

/** Starts the app. With a token, the platform already sends notifications to it. */
async function start(registeredToken?: string) {
  const app = await startStore({});
  const { dispatch, getState } = app.store;
  // The token has to be in the settings before `APP_INITIALIZED` starts the tracking that looks
  // for a change.
  dispatch(sharedSettingsHandler.update({ push_notification_token: registeredToken }));
  /** Reports that the app has started, which also happens when Android draws it anew. */
  const initialize = async () => {
    // Dispatched a second time, this ends the running subscription and begins a new one, because
    // `followPushes` races against the same action.
    dispatch({ type: APP_INITIALIZED });
    // Taps are followed only after the check for a new installation and a wait of up to a second
    // for the token.
    await eventually(isFollowed);
    await settled();
  };
  await initialize();
  return {
    ...app,
    initialize,
    /** Waits until so many routes were opened, and for any that shouldn't be. Returns them all. */
    async openedRoutes(count: number) {
      // With a count of 0 this wait ends at once, and the pause after it gives an unwanted route
      // time to appear.
      await eventually(() => app.countOf(OPEN_ROUTE) >= count);
      await settled();
      return app.actions
        .filter(({ type }) => type === OPEN_ROUTE)
        .map(({ value }) => (value as { routePath: string }).routePath);
    },
    // Lets the investor in fully unless `fields` says otherwise: `{ lock: true }` leaves them
    // signed in but locked.
    letIn: (fields: object = {}) =>
      dispatch(appStateHandler.update({ authorized: true, lock: false, ...fields })),
    waitingNotification: () => pushNotificationStateHandler.selector(getState()),
  };
}

it('a notification is opened at once if the investor is using their account', async () => {
  const { letIn, openedRoutes, waitingNotification } = await start();
  letIn();
  tap(toScreen('market?tab_id=requests'));
  expect(await openedRoutes(1)).toEqual(['market?tab_id=requests']);
  // An empty object means that nothing waits any more.
  expect(waitingNotification()).toEqual({});
});

it.each([
  ['before the PIN is entered', { authorized: false }, 'active'],
  ['while the app checks who holds the phone', { lock: true }, 'active'],
  ['while the app is in the background', {}, 'background'],
] as const)(
  'a notification that is tapped %s waits, and only the latest is opened',
  async (_, fields, presence) => {
    const { letIn, openedRoutes, waitingNotification, store } = await start();
    // Each case leaves exactly one condition of `isInvestorHere` unmet, so either the store or the
    // presence alone must hold the notification back.
    letIn(fields);
    notePresence(presence);
    tap(toScreen('portfolio'));
    // The store has room for one notification, so this tap replaces the one before.
    tap(toScreen('market'));
    expect(await openedRoutes(0)).toEqual([]);

    store.dispatch(handleRespondedNotification());
    // The first action clears the notification before opening it, so the second finds no payload
    // and opens nothing.
    store.dispatch(handleRespondedNotification());
    expect(await openedRoutes(1)).toEqual(['market']);
    expect(waitingNotification()).toEqual({});
  },
);

// `isPayload` rejects all of these, so they are stored without a payload. The last path is an
// object with a length, which a check of the length alone would accept.
it.each([
  ['no action', undefined],
  ['an unknown action', { ...toScreen('market'), action_type: 'call' }],
  ['an unknown kind of route', { ...toScreen('market'), route_type: 'file' }],
  ['a screen that this version lacks', toScreen('gifts?id=5')],
  ['a screen, but not its loan,', toScreen('company?tab_id=dom')],
  ['a route without a path', { ...toScreen('market'), route_path: { length: 6 } }],
])('a notification with %s opens nothing', async (_, data) => {
  const { letIn, openedRoutes, waitingNotification } = await start();
  letIn();
  tap(data);
  expect(await openedRoutes(0)).toEqual([]);
  // A notification that leads nowhere is cleared as well, or it would stay in the store.
  expect(waitingNotification()).toEqual({});
});

it('the notification that opened the app is opened once, even if the phone hands it out again', async () => {
  // The tap comes before the app starts, as when a notification launches it.
  tap(toScreen('analytics'), 'opener');
  const { initialize, waitingNotification, letIn, openedRoutes, store } = await start();
  await eventually(() => waitingNotification().lastRespondedNotification !== undefined);
  expect(waitingNotification().lastRespondedNotificationPayload).toEqual(toScreen('analytics'));
  letIn();
  store.dispatch(handleRespondedNotification());
  await initialize();
  // Repeats the notification from the beginning of the test; the entry that `takeResponse` wrote
  // for it makes the app skip it.
  tap(toScreen('analytics'), 'opener');
  expect(await openedRoutes(1)).toEqual(['analytics']);

  // While the app is shut down, a notification waits for its next start.
  store.dispatch({ type: APP_SHUTDOWN });
  // `APP_SHUTDOWN` has ended the subscription, so this tap is taken only after the next
  // `initialize`.
  tap(toScreen('chat'));
  expect(await openedRoutes(1)).toEqual(['analytics']);
  await initialize();
  expect(await openedRoutes(2)).toEqual(['analytics', 'chat']);
});

it('an iPhone on which the app was installed anew counts as one without notifications', async () => {
  const { store, initialize } = await start('token-1');
  const settings = () => sharedSettingsHandler.selector(store.getState());
  const on = { device_token_registered: true, push_notifications_recommended: true };
  store.dispatch(sharedSettingsHandler.update({ personal: { 2042: on } }));
  // A restart without a new installation must leave the settings as they are; this is the
  // comparison for the second half.
  await initialize();
  expect(settings()).toMatchObject({ push_notification_token: 'token-1', personal: { 2042: on } });

  // Emptying the documents folder removes the mark of an earlier run, so the next start counts as
  // the first.
  Paths.document.list().forEach((entry) => entry.delete());
  await initialize();
  const off = { device_token_registered: false, push_notifications_recommended: false };
  expect(settings()).toMatchObject({ push_notification_token: undefined, personal: { 2042: off } });

  // The phone has kept its token. Whoever allows notifications next must not get those of this account.
  const { pushDevices } = platform.current.world;
  // Registers the phone's token with the platform, so that its withdrawal can be seen as an empty
  // list.
  pushDevices.push({ account_id: 2042, device_token: 'token-1', device_name: 'iPhone' });
  await store.runSaga(ensureNetworkConnection);
  await eventually(() => platform.current.world.pushDevices.length === 0);
});

it('an iPhone that refuses to ask for the permission again leads to its settings', async () => {
  phone.isAllowed = false;
  // The request for permission fails with an error here instead of returning a refusal, and the
  // investor must still be led on.
  jest
    .spyOn(notifications, 'requestPermissionsAsync')
    .mockRejectedValue(new Error('Notifications are not allowed for this application'));
  const offer = jest.spyOn(Alert, 'alert').mockReturnValue();
  const { store } = await start();
  store.dispatch(togglePushNotifications(true));
  await eventually(() => getToasts(store.getState()).length > 0);
  expect(getToasts(store.getState())[0]?.title).toMatch(/^Необходимо разрешить/);
  expect(offer).toHaveBeenCalledTimes(1);
});

describe('the platform is told about a new push token', () => {
  // Returns the bodies of the requests that report a changed token, and an empty list if none was
  // sent.
  const tokenChanges = () =>
    platform.current.requests
      .filter(({ path }) => path.endsWith('/update_device_token'))
      .map(({ body }) => body);

  it('if it sends notifications to the old one', async () => {
    await start('token-0');
    await eventually(() => tokenChanges().length > 0);
    expect(tokenChanges()).toMatchObject([{ last_token: 'token-0', device_token: 'token-1' }]);
  });

  it.each([
    { name: 'it knows the token', registeredToken: 'token-1', token: 'token-1' },
    { name: 'it sends no notifications', registeredToken: undefined, token: 'token-1' },
    { name: 'the phone has no token', registeredToken: 'token-0', token: undefined },
  ])('but not if $name', async ({ registeredToken, token }) => {
    phone.token = token;
    const { letIn, openedRoutes } = await start(registeredToken);
    expect(tokenChanges()).toEqual([]);
    // Only the case without a phone token may log an error; for the others `!token` is false.
    expect(log.some(({ level }) => level === 'error')).toBe(!token);

    // Tapped notifications are opened in any case.
    letIn();
    // `follow` goes on to the taps whether the tracking of the token ends or takes too long.
    tap(toScreen('home'));
    expect(await openedRoutes(1)).toEqual(['home']);
  });
});

onBothSystems((system) => {
  it('a notification that arrives while the app is in use is shown, unless it only sets the number on the icon', async () => {
    const prepared = jest.spyOn(presentation, 'preparePresentation');
    const { store } = await startStore({});
    // `rootSaga` waits for this flag before it calls `preparePresentation`.
    store.dispatch(appStateHandler.update({ initialized: true }));
    await eventually(() => prepared.mock.results.length > 0);
    // The call alone isn't enough: the Android channel is created asynchronously, and the last
    // check needs it.
    await prepared.mock.results[0]?.value;
    const shown = { shouldShowBanner: true, shouldShowList: true, shouldPlaySound: true };
    const hidden = { shouldShowBanner: false, shouldShowList: false, shouldPlaySound: false };
    expect(await receive('news', { badge: 9 })).toMatchObject(shown);
    // `present` leaves the icon alone for an ordinary notification and only returns that a badge
    // may be shown, so the mock's number stays 0 despite the 9.
    expect(phone.badge).toBe(0);
    expect(await receive('@@tq/setBadgeCount', { badge: 4 })).toMatchObject(hidden);
    expect(phone.badge).toBe(4);
    // Without a number in its content, `content.badge ?? 0` gives 0, which removes the 4 set
    // before.
    expect(await receive('@@tq/setBadgeCount', {})).toMatchObject(hidden);
    expect(phone.badge).toBe(0);
    expect(Object.keys(phone.channels)).toEqual(system === 'android' ? ['default'] : []);
  });
});
