import { isOpenInPrivate, navigateToPrivate } from '#/navigation/navigate';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { accountFeaturesHandler, savePersonalSettings, sharedSettingsHandler } from '../account';
import { AppRouteType } from '../app_navigation';
import { tokenHandler } from '../auth/tokenHandler';
import type { StoreState } from '../framework';
import { NETWORK_RESTORED } from '../network';
import { profileEmailEditModalHandler } from '../profile';
import {
  featuredPushNotificationsClose,
  notificationsModalHandler,
  pushNotificationStateHandler,
} from '../push_notifications';
import { welcomeTestModalHandler } from '../tests';

import { appStateHandler } from './';

jest.mock('#/navigation/navigate', () => ({
  navigate: jest.fn(),
  navigateBack: jest.fn(),
  navigateToPrivate: jest.fn(),
  navigateByName: jest.fn(),
  isOpenInPrivate: jest.fn(),
  isNavigationCorrect: () => true,
  navigatorReady: async () => {},
  navigationRef: { current: null },
}));

const platform = useSandbox();
useLog();
beforeEach(() => jest.mocked(navigateToPrivate).mockClear());

const REVIEW = 'tq/account/app_review_reminder';
const ROUTE = 'tq/app_navigation/navigate_by_route';
const DONE = { push_notifications_recommended: true };

const isEmailAsked = (state: StoreState) => profileEmailEditModalHandler.isOpen(state) === true;
const isPushOffered = (state: StoreState) => notificationsModalHandler.isOpen(state) === true;
const isTestOpen = (state: StoreState) => welcomeTestModalHandler.isOpen(state) === true;
const isWelcomed = (state: StoreState) => appStateHandler.selector(state).isWelcomed;

/** Somebody who was here a moment ago: the app lets them in again each time the network is back. */
async function start(settings: Parameters<typeof savePersonalSettings>[0] = {}) {
  const app = await startStore({});
  const { dispatch } = app.store;
  dispatch(tokenHandler.update(platform.current.world.signIn()));
  dispatch(sharedSettingsHandler.update({ personal: { 1017: settings } }));
  dispatch(appStateHandler.update({ lastSuccessTime: new Date().toISOString() }));
  return { ...app, letIn: () => dispatch({ type: NETWORK_RESTORED }) };
}

const account = () => platform.current.world.accounts[0];

it('asks a new investor for everything once, one thing after the other', async () => {
  account().info.email = '';
  account().stage = 31;
  account().onboarding.recommended_strategy = null;
  const { store, letIn, until, countOf } = await start();
  letIn();
  await until(isPushOffered);
  expect(isEmailAsked(store.getState())).toBe(true);
  expect(isTestOpen(store.getState())).toBe(false);

  store.dispatch(featuredPushNotificationsClose());
  store.dispatch(notificationsModalHandler.close());
  await until(isTestOpen);
  await eventually(() => countOf(REVIEW) === 1);

  letIn();
  await eventually(() => countOf(REVIEW) === 2);
  expect(countOf(notificationsModalHandler.OPEN)).toBe(1);
  expect(navigateToPrivate).not.toHaveBeenCalled();
});

it("an answer isn't asked for again, when the app was left before it came", async () => {
  const { store, letIn, until, countOf } = await start();
  letIn();
  await until(isPushOffered);
  letIn();
  expect(isWelcomed(store.getState())).toBe(false);
  store.dispatch(featuredPushNotificationsClose());
  await eventually(() => countOf(REVIEW) === 1);
  expect(countOf(notificationsModalHandler.OPEN)).toBe(1);
  await until(isWelcomed);
});

it.each([
  ['a route', { action_type: 'route', route_type: AppRouteType.SCREEN, route_path: 'market' }, 1],
  ['nowhere', undefined, 0],
] as const)('a tapped notification that leads to %s', async (_, payload, places) => {
  const { store, letIn, countOf, until } = await start();
  store.dispatch(
    pushNotificationStateHandler.update({
      lastRespondedNotification: {
        notification: { date: 1, request: { identifier: '1', content: {} } },
      },
      lastRespondedNotificationPayload: payload,
    }),
  );
  letIn();
  await until((state) => !pushNotificationStateHandler.selector(state).lastRespondedNotification);
  if (!places) {
    await until(isPushOffered);
  }
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(countOf(ROUTE)).toBe(places);
  expect(isPushOffered(store.getState())).toBe(!places);
});

const FIRST = 'onboarding--wizard-first--mobile';
const LATER = { welcome_test_open_next_time: Date.now() + 3_600_000 };

it.each([
  { stage: 11, features: [FIRST], leads: 'to the identification' },
  { stage: 21, features: [FIRST], leads: 'to the identification' },
  { stage: 31, features: [FIRST], leads: 'to the welcome test' },
  { stage: 21, features: [], leads: 'to the welcome test' },
  { stage: 21, features: [], strategy: 'balanced', leads: 'nowhere' },
  { stage: 31, features: [], settings: LATER, leads: 'nowhere' },
  { stage: 11, features: [], leads: 'nowhere' },
])('%j', async (given) => {
  const { stage, features, strategy = null, settings, leads } = given;
  Object.assign(account(), { stage, features });
  account().onboarding.recommended_strategy = strategy;
  const { store, letIn, until, countOf } = await start({ ...DONE, ...settings });
  letIn();
  await until(isWelcomed);
  const isLed = jest.mocked(navigateToPrivate).mock.calls.length > 0;
  expect([isLed, isTestOpen(store.getState()), countOf(REVIEW)]).toEqual(
    {
      'to the identification': [true, false, 0],
      'to the welcome test': [false, true, 1],
      nowhere: [false, false, 1],
    }[leads],
  );
});

it('whoever has opened something over the identification keeps it', async () => {
  Object.assign(account(), { stage: 11, features: [FIRST] });
  jest.mocked(isOpenInPrivate).mockReturnValueOnce(true);
  const { letIn, until, countOf } = await start(DONE);
  letIn();
  await until(accountFeaturesHandler.ready);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(navigateToPrivate).not.toHaveBeenCalled();
  expect(countOf(REVIEW)).toBe(0);
});
