import type { AutoInvestStrategyType } from '#/api/app';
import { isOpenInPrivate, navigateToPrivate } from '#/routing/navigate';
import { windowCalm } from '#/utils/calm';
import { startApp } from '#test/startApp';
import { eventually, settled, useLog, useSandbox } from '#test/testStore';

import { accountFeaturesHandler, savePersonalSettings, sharedSettingsHandler } from '../account';
import { AppRouteType, navigateByAppRoute } from '../app_navigation';
import { appVersionDeprecatingModal } from '../app_version';
import { tokenHandler } from '../auth/tokenHandler';
import { AUTH_LOGIN } from '../auth_v2';
import type { StoreState } from '../framework';
import { NETWORK_RESTORED } from '../network';
import { profileEmailEditModalHandler } from '../profile';
import {
  featuredPushNotificationsClose,
  handleRespondedNotification,
  notificationsModalHandler,
  pushNotificationStateHandler,
  type PushNotificationPayload,
} from '../push_notifications';
import { welcomeTestModalHandler } from '../tests';

import { appStateHandler } from './';

jest.mock('#/routing/navigate', () => ({
  ...jest.requireActual<object>('#/routing/navigate'),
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

const REVIEW_REMINDER = 'tq/account/app_review_reminder';
const OPEN_ROUTE = 'tq/app_navigation/navigate_by_route';

const isUpdateAdvised = (state: StoreState) => appVersionDeprecatingModal.isOpen(state) === true;
const isEmailAsked = (state: StoreState) => profileEmailEditModalHandler.isOpen(state) === true;
const arePushesOffered = (state: StoreState) => notificationsModalHandler.isOpen(state) === true;
const isTestOpen = (state: StoreState) => welcomeTestModalHandler.isOpen(state) === true;
const isWelcomed = (state: StoreState) => appStateHandler.selector(state).isWelcomed;

type PersonalSettings = Parameters<typeof savePersonalSettings>[0];

/** Starts the app for an investor who needs no PIN, because they were let in a moment ago. */
async function start(settings: PersonalSettings = {}) {
  const app = await startApp();
  const { dispatch } = app.store;
  dispatch(tokenHandler.update(platform.current.world.signIn()));
  dispatch(sharedSettingsHandler.update({ personal: { 1017: settings } }));
  dispatch(appStateHandler.update({ lastSuccessTime: new Date().toISOString() }));
  /** Lets the investor in, as happens after a sign-in and at each return to the app. */
  const letIn = () => dispatch({ type: AUTH_LOGIN });
  return { ...app, letIn };
}

const account = () => platform.current.world.accounts[0];

/** The platform's numbers for the stages of the identification, in their order. */
const PASSPORT = 11;
const AGREEMENT = 21;
const STATUS = 31;

/** The feature by which the platform makes an investor complete the identification before anything else. */
const IDENTIFICATION_FIRST = 'onboarding--wizard-first--mobile';

/** The investor has already answered the offer of notifications. */
const ANSWERED: PersonalSettings = { push_notifications_recommended: true };

it('a new investor is asked for one thing after the other, and only once', async () => {
  account().info.email = '';
  account().stage = STATUS;
  account().onboarding.recommended_strategy = null;
  const { store, letIn, until, countOf } = await start();
  letIn();
  await until(arePushesOffered);
  expect(isEmailAsked(store.getState())).toBe(true);
  expect(isTestOpen(store.getState())).toBe(false);

  store.dispatch(featuredPushNotificationsClose());
  store.dispatch(notificationsModalHandler.close());
  await until(isTestOpen);
  await eventually(() => countOf(REVIEW_REMINDER) === 1);

  letIn();
  await eventually(() => countOf(REVIEW_REMINDER) === 2);
  expect(countOf(notificationsModalHandler.OPEN)).toBe(1);
  expect(navigateToPrivate).not.toHaveBeenCalled();
});

it('an investor who is let in again while a question is open can still answer it', async () => {
  const { store, letIn, until, countOf } = await start();
  letIn();
  await until(arePushesOffered);
  letIn();
  expect(isWelcomed(store.getState())).toBe(false);
  store.dispatch(featuredPushNotificationsClose());
  await eventually(() => countOf(REVIEW_REMINDER) === 1);
  expect(countOf(notificationsModalHandler.OPEN)).toBe(1);
  await until(isWelcomed);
});

it('the start goes on if a link closes the offer of notifications, which is made again later', async () => {
  const { store, letIn, until } = await start();
  letIn();
  await until(arePushesOffered);
  store.dispatch(navigateByAppRoute({ routeType: AppRouteType.SCREEN, routePath: 'market' }));
  await until(isWelcomed);
  expect(arePushesOffered(store.getState())).toBe(false);
  letIn();
  await until(arePushesOffered);
});

it('an investor who has answered while the app waited to ask is not asked once more', async () => {
  account().info.email = '';
  const { store, letIn, until, countOf } = await start(ANSWERED);
  letIn();
  await until(isEmailAsked);
  await eventually(() => countOf(REVIEW_REMINDER) === 1);
  // They look up their address in another app, and come back to the open question.
  const close = windowCalm.disturb();
  letIn();
  await settled(100);
  store.dispatch(profileEmailEditModalHandler.submit({ email: 'anna@example.ru' }));
  await until((state) => !isEmailAsked(state));
  close();
  await eventually(() => countOf(REVIEW_REMINDER) === 2);
  expect(countOf(profileEmailEditModalHandler.OPEN)).toBe(1);
});

it('an investor whose connection is back is asked for nothing again', async () => {
  Object.assign(account(), { stage: PASSPORT, features: [IDENTIFICATION_FIRST] });
  const { store, letIn, until } = await start(ANSWERED);
  letIn();
  await until(isWelcomed);
  expect(navigateToPrivate).toHaveBeenCalledTimes(1);

  const lastLetIn = appStateHandler.selector(store.getState()).lastSuccessTime;
  store.dispatch({ type: NETWORK_RESTORED });
  await until((state) => appStateHandler.selector(state).lastSuccessTime !== lastLetIn);
  await settled(100);
  expect(navigateToPrivate).toHaveBeenCalledTimes(1);
});

describe('a tapped notification', () => {
  const TO_MARKET: PushNotificationPayload = {
    action_type: 'route',
    route_type: AppRouteType.SCREEN,
    route_path: 'market',
  };
  const tapped = (payload?: PushNotificationPayload) =>
    pushNotificationStateHandler.update({
      lastRespondedNotification: {
        notification: { date: 1, request: { identifier: '1', content: {} } },
      },
      lastRespondedNotificationPayload: payload,
    });

  /** Lets in an investor who has tapped a notification, and waits until the app has dealt with it. */
  async function letInBy(payload?: PushNotificationPayload) {
    const app = await start();
    app.store.dispatch(tapped(payload));
    app.letIn();
    await app.until(
      (state) => !pushNotificationStateHandler.selector(state).lastRespondedNotification,
    );
    return app;
  }

  it('leads to its screen, and the investor is asked for nothing', async () => {
    const { store, countOf } = await letInBy(TO_MARKET);
    await eventually(() => countOf(OPEN_ROUTE) > 0);
    await settled(100);
    expect(countOf(OPEN_ROUTE)).toBe(1);
    expect(arePushesOffered(store.getState())).toBe(false);
  });

  let closeWindow = () => {};
  afterEach(() => closeWindow());

  it.each([
    {
      who: 'whose version is soon out of date',
      prepare: () => (platform.current.world.versions.deprecating = '99.0.0'),
      isAsked: isUpdateAdvised,
    },
    {
      who: 'without an e-mail address',
      prepare: () => (account().info.email = ''),
      isAsked: isEmailAsked,
    },
  ])('waits for no window at home of an investor $who', async ({ prepare, isAsked }) => {
    prepare();
    closeWindow = windowCalm.disturb();
    const { store, letIn, until, countOf } = await letInBy(TO_MARKET);
    await until(isWelcomed);
    expect(countOf(OPEN_ROUTE)).toBe(1);
    closeWindow();
    await eventually(windowCalm.isCalm);
    await settled(100);
    expect(isAsked(store.getState())).toBe(false);

    letIn();
    await until(isAsked);
  });

  it('ends the start if it comes while the investor is asked for something', async () => {
    Object.assign(account(), { stage: PASSPORT, features: [IDENTIFICATION_FIRST] });
    const { store, letIn, until } = await start();
    letIn();
    await until(arePushesOffered);
    store.dispatch(tapped(TO_MARKET));
    store.dispatch(handleRespondedNotification());
    await until(isWelcomed);
    await settled(100);
    expect(arePushesOffered(store.getState())).toBe(false);
    // The identification would cover what the notification has opened.
    expect(navigateToPrivate).not.toHaveBeenCalled();
  });

  it('covers the identification, though the phone reports its tap only after the investor was let in', async () => {
    Object.assign(account(), { stage: PASSPORT, features: [IDENTIFICATION_FIRST] });
    const { store, letIn, until } = await start(ANSWERED);
    const lastSleepTime = new Date(Date.now() - 90_000).toISOString();
    store.dispatch(
      appStateHandler.update({ lastSuccessTime: undefined, lastAuthorized: true, lastSleepTime }),
    );
    letIn();
    await until((state) => appStateHandler.selector(state).authorized);
    store.dispatch(tapped(TO_MARKET));
    store.dispatch(handleRespondedNotification());
    await until(isWelcomed);
    await settled(100);
    expect(navigateToPrivate).not.toHaveBeenCalled();
  });

  it('that leads nowhere keeps no question back', async () => {
    const { store, countOf, until } = await letInBy();
    await until(arePushesOffered);
    await settled(100);
    expect(countOf(OPEN_ROUTE)).toBe(0);
    expect(arePushesOffered(store.getState())).toBe(true);
  });
});

const IN_AN_HOUR = Date.now() + 3_600_000;

const OUTCOMES = {
  'the identification': { isIdentificationOpen: true, isWelcomeTestOpen: false, reminders: 0 },
  'the welcome test': { isIdentificationOpen: false, isWelcomeTestOpen: true, reminders: 1 },
  nothing: { isIdentificationOpen: false, isWelcomeTestOpen: false, reminders: 1 },
};

type Case = {
  who: string;
  stage: number;
  isIdentifiedFirst?: boolean;
  strategy?: AutoInvestStrategyType;
  settings?: PersonalSettings;
  sees: keyof typeof OUTCOMES;
};

it.each<Case>([
  {
    who: 'who must be identified first, and has just begun',
    stage: PASSPORT,
    isIdentifiedFirst: true,
    sees: 'the identification',
  },
  {
    who: 'who must be identified first, and lacks the agreement',
    stage: AGREEMENT,
    isIdentifiedFirst: true,
    sees: 'the identification',
  },
  {
    who: 'who had to be identified first, and has signed the agreement',
    stage: STATUS,
    isIdentifiedFirst: true,
    sees: 'the welcome test',
  },
  {
    who: 'who can be identified later, and has come to the agreement',
    stage: AGREEMENT,
    sees: 'the welcome test',
  },
  {
    who: 'who can be identified later, and has just begun',
    stage: PASSPORT,
    sees: 'nothing',
  },
  {
    who: 'who has taken the welcome test',
    stage: AGREEMENT,
    strategy: 'balanced',
    sees: 'nothing',
  },
  {
    who: 'who has put the welcome test off',
    stage: STATUS,
    settings: { welcome_test_open_next_time: IN_AN_HOUR },
    sees: 'nothing',
  },
])('an investor $who sees $sees', async (given) => {
  const { stage, isIdentifiedFirst, strategy = null, settings, sees } = given;
  Object.assign(account(), { stage, features: isIdentifiedFirst ? [IDENTIFICATION_FIRST] : [] });
  account().onboarding.recommended_strategy = strategy;
  const { store, letIn, until, countOf } = await start({ ...ANSWERED, ...settings });
  letIn();
  await until(isWelcomed);
  expect({
    isIdentificationOpen: jest.mocked(navigateToPrivate).mock.calls.length > 0,
    isWelcomeTestOpen: isTestOpen(store.getState()),
    reminders: countOf(REVIEW_REMINDER),
  }).toEqual(OUTCOMES[sees]);
});

it('the identification is not opened again over what the investor has opened on top of it', async () => {
  Object.assign(account(), { stage: PASSPORT, features: [IDENTIFICATION_FIRST] });
  jest.mocked(isOpenInPrivate).mockReturnValueOnce(true);
  const { letIn, until, countOf } = await start(ANSWERED);
  letIn();
  await until(accountFeaturesHandler.ready);
  await settled(50);
  expect(navigateToPrivate).not.toHaveBeenCalled();
  expect(countOf(REVIEW_REMINDER)).toBe(0);
});
