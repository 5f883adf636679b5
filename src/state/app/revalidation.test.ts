import * as keychain from 'expo-secure-store';

import { spoilUsualKey } from '#/platform/__mocks__/expo-secure-store';
import type { LifecycleState } from '#/platform/lifecycle';
import { setOs } from '#/platform/os';
import { readEntry, writeEntry } from '#/platform/secureEntries';
import { navigate } from '#/routing/navigate';
import { settings } from '#/settings';
import { useClock } from '#test/clock';
import { startApp } from '#test/startApp';
import { eventually, settled, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from '../account';
import { accountSwitchHandler, CHANGE_ACCOUNT_ACTION, getTokenData, logout } from '../auth';
import { performLoginWithTokens } from '../auth_v2';
import {
  CLEAR_FETCH_STATE,
  clearGlobalFetchStates,
  getToasts,
  type StoreState,
} from '../framework';
import type { EntryStorage } from '../framework/store/persistence';
import { ensureNetworkConnection, networkState, NetworkStateCause } from '../network';
import {
  closePinCodeDialog,
  closeSetupPinCodeAction,
  countPinFailures,
  PINCODE_SUCCESS,
  pinCodeFormHandler,
  pinCodeHandler,
  pinCodeModalHandler,
  pinCodeSetupModalHandler,
  successPinCodeDialog,
  successSetupPinCodeAction,
} from '../pin-code';
import { pushNotificationStateHandler } from '../push_notifications';

import {
  appStateHandler,
  disableAuthRevalidation,
  initAppSagaHandler,
  releaseAppSagaHandler,
} from './';
import { buildPinCodeModalTitle } from './pinCode';
import { revalidateAuthorization } from './revalidation';

jest.mock('#/routing/navigate', () => ({
  ...jest.requireActual<object>('#/routing/navigate'),
  navigate: jest.fn(),
  navigateBack: jest.fn(),
  navigatorReady: async () => {},
  navigationRef: { current: null },
  restartPrivate: () => {},
}));

/** Reports to the app that it is in use, covered by a system sheet, or in the background. */
let mockReport: (state: LifecycleState) => void;
jest.mock('#/platform/lifecycle', () => ({
  watchLifecycle: (tell: typeof mockReport) => {
    mockReport = tell;
    return () => {};
  },
}));

const HEALTH_CHECK = 'GET /invest/api/health/check/v1';
const ACCOUNT_INFO = 'GET /invest/api/account/info';

/** This phone has a PIN for the first account, and none for the second. */
const ACCOUNT = 1017;
const SECOND_ACCOUNT = 2042;
const PIN_ENTRY = `tq.secure.${ACCOUNT}.pin-code`;
const FAILURES_ENTRY = `tq.secure.${ACCOUNT}.pin-code-failures`;
const SECOND_PIN_ENTRY = `tq.secure.${SECOND_ACCOUNT}.pin-code`;
const STORED_PIN = '{"code":"8642"}';

const platform = useSandbox();
const clock = useClock();
const log = useLog();
const tokens: string[] = [];
const { pinSkipAccountId } = settings;

beforeEach(async () => {
  await writeEntry(PIN_ENTRY, STORED_PIN);
  await writeEntry(FAILURES_ENTRY, '0');
});
afterEach(() => {
  settings.pinSkipAccountId = pinSkipAccountId;
});

const isLetIn = (state: StoreState) => {
  const { authorized, authenticated, lock } = appStateHandler.selector(state);
  return authorized && authenticated && !lock;
};
const isSignedOut = (state: StoreState) =>
  !getTokenData(state).access && appStateHandler.selector(state).authenticated;
const isPinAsked = (state: StoreState) => pinCodeModalHandler.selector(state).isOpen;
const isNewPinAsked = (state: StoreState) => pinCodeSetupModalHandler.selector(state).isOpen;

/** The app has dealt with the investor's return, and no longer counts them as away. */
const isReturnOver = (state: StoreState) =>
  appStateHandler.selector(state).lastSleepTime === undefined;

/** What the app's state says while neither the account nor any other screen is shown. */
const ALL_HIDDEN = { authorized: false, authenticated: false };

const isHiding = (value: unknown) =>
  Object.entries(value as object).some(
    ([field, shown]) => Object.hasOwn(ALL_HIDDEN, field) && shown === false,
  );

/** Starts the app and signs in. The PIN is still to be entered. */
async function signIn(accountId?: number, storage?: EntryStorage) {
  const app = await startApp({}, storage);
  const { store, until } = app;
  const signInAgain = (id?: number) => {
    const { access, refresh } = platform.current.world.signIn(id);
    tokens.push(access, refresh);
    return store.runSaga(() => performLoginWithTokens(access, refresh));
  };
  store.dispatch(initAppSagaHandler.action());
  await until(isSignedOut);
  await signInAgain(accountId);
  return {
    ...app,
    signInAgain,
    state: () => appStateHandler.selector(store.getState()),
    isAskingForPin: () => isPinAsked(store.getState()),
    async enterPin() {
      await until(isPinAsked);
      store.dispatch(successPinCodeDialog());
      await until(isLetIn);
    },
    checkConnection: () => store.runSaga(ensureNetworkConnection),
    /** Does what Android does when it draws the app anew in the same process. */
    redraw() {
      store.dispatch(releaseAppSagaHandler.action());
      store.dispatch(initAppSagaHandler.action());
    },
  };
}

/** Starts the app, signs in and enters the PIN. */
async function unlock() {
  const app = await signIn();
  await app.enterPin();
  // Entering the PIN clears the account's data, and they are loaded again.
  await app.until(infoHandler.ready);
  return app;
}

const leave = () => mockReport('background');
const comeBack = () => mockReport('active');

function leaveFor(seconds: number) {
  mockReport('inactive');
  leave();
  clock.pass(seconds);
  comeBack();
}

/** Takes the platform down, and returns a function that brings it back. */
const breakConnection = () => platform.current.interfere(HEALTH_CHECK, { status: 503 });
const networkNotice = () =>
  eventually(() => jest.mocked(navigate).mock.lastCall?.[0] === 'Network');

function expectNoSecretInLog() {
  const text = JSON.stringify(log);
  expect(tokens.filter((token) => text.includes(token))).toEqual([]);
  expect(text).not.toMatch(/\b8642\b/);
}

describe('an investor who comes back', () => {
  it.each([
    { name: 'after 59 seconds sees the same data', seconds: 59, resets: 0 },
    { name: 'after 61 seconds gets fresh data', seconds: 61, resets: 1 },
    { name: 'after 599 seconds gets fresh data', seconds: 599, resets: 1 },
  ])('$name, and needs no PIN', async ({ seconds, resets }) => {
    const { until, state, countOf, isAskingForPin } = await unlock();
    const expected = countOf(CLEAR_FETCH_STATE) + resets;
    leaveFor(seconds);
    expect(state().authorized).toBe(true);
    await until(isReturnOver);
    await until(isLetIn);
    // The data are cleared a moment after the screens have appeared.
    await eventually(() => countOf(CLEAR_FETCH_STATE) >= expected);
    await settled(150);
    expect(countOf(CLEAR_FETCH_STATE)).toBe(expected);
    expect(isAskingForPin()).toBe(false);
  });

  it.each([
    { name: 'after ten minutes', seconds: 600 },
    { name: 'with the clock set back by an hour', seconds: -3600 },
  ])('$name sees nothing of the account before the PIN is entered', async ({ seconds }) => {
    const { until, state, enterPin } = await unlock();
    leaveFor(seconds);
    expect(state()).toMatchObject(ALL_HIDDEN);
    await until(isPinAsked);

    // A second, short absence is no way around the PIN.
    leaveFor(5);
    await settled(50);
    expect(state()).toMatchObject(ALL_HIDDEN);
    await enterPin();
  });

  it('within ten minutes needs no PIN, even if they had left again during the check', async () => {
    const { until, state, isAskingForPin } = await unlock();
    leaveFor(30);
    leave();
    const lastLetIn = state().lastSuccessTime;
    await until((now) => appStateHandler.selector(now).lastSuccessTime !== lastLetIn);

    clock.pass(30);
    comeBack();
    await until(isReturnOver);
    expect(state().authorized).toBe(true);
    expect(isAskingForPin()).toBe(false);
  });

  it('to an app that Android has drawn anew has to enter the PIN', async () => {
    const { until, state, enterPin, isAskingForPin, redraw } = await signIn();
    await until(isPinAsked);
    leave();
    redraw();
    // The new start isn't ready for the PIN yet. If the window stayed open, the PIN would be entered in vain.
    expect(isAskingForPin()).toBe(false);
    await enterPin();

    // The redrawn app still notices when the investor leaves.
    leave();
    clock.pass(700);
    comeBack();
    await enterPin();

    leave();
    clock.pass(700);
    breakConnection();
    redraw();
    expect(state().authorized).toBe(false);
    await networkNotice();
    expect(state()).toMatchObject({ authorized: false, authenticated: true });
  });

  it('after five minutes, but without a connection, needs no PIN once it is back', async () => {
    const { until, state, checkConnection } = await unlock();
    const restoreConnection = breakConnection();
    leaveFor(300);
    await networkNotice();
    restoreConnection();
    await checkConnection();
    await until(isReturnOver);
    expect(state().authorized).toBe(true);
  });

  it('after a long time without a connection has to enter the PIN once it is back', async () => {
    const { until, state, checkConnection } = await unlock();
    const restoreConnection = breakConnection();
    leaveFor(700);
    await networkNotice();
    expect(state()).toMatchObject({ authorized: false, authenticated: true, lock: false });
    restoreConnection();
    await checkConnection();
    await until(isPinAsked);
  });

  it('from a system sheet or a system dialog of the app is not checked', async () => {
    const { state, store } = await unlock();
    const requestsBefore = platform.current.requests.length;
    mockReport('inactive');
    clock.pass(900);
    comeBack();

    // Two absences of less than ten minutes don't add up to a long one.
    store.dispatch(disableAuthRevalidation(true));
    leaveFor(500);
    clock.pass(500);
    leaveFor(5);
    expect(state()).toMatchObject({ authorized: true, lock: false });
    expect(platform.current.requests).toHaveLength(requestsBefore);
  });

  it('from a system dialog by tapping a notification sees at once what it leads to', async () => {
    const { store } = await unlock();
    store.dispatch(disableAuthRevalidation(true));
    leave();
    const notification = { date: 1, request: { identifier: '1', content: {} } };
    store.dispatch(
      pushNotificationStateHandler.update({ lastRespondedNotification: { notification } }),
    );
    comeBack();
    expect(pushNotificationStateHandler.selector(store.getState())).toEqual({});
  });

  it('to a system dialog that was left open for long has to enter the PIN', async () => {
    const { until, state, store } = await unlock();
    store.dispatch(disableAuthRevalidation(true));
    leaveFor(700);
    expect(state().authorized).toBe(false);
    await until(isPinAsked);
  });
});

it('an investor who loses only the connection goes on where they were, without the PIN', async () => {
  const { until, state, checkConnection, actions, countOf } = await unlock();
  clock.pass(3600);
  const restoreConnection = breakConnection();
  expect(await checkConnection()).toBe(false);
  restoreConnection();

  const { length } = actions;
  const resets = countOf(CLEAR_FETCH_STATE);
  const lastLetIn = state().lastSuccessTime;
  await checkConnection();
  await until((now) => appStateHandler.selector(now).lastSuccessTime !== lastLetIn);
  // If the screens were hidden even for a moment, everything open and half typed would be gone.
  const hidings = actions
    .slice(length)
    .filter(({ type, value }) => type === appStateHandler.UPDATE_ACTION && isHiding(value));
  expect(hidings).toEqual([]);
  expect(countOf(CLEAR_FETCH_STATE)).toBe(resets);
});

it('a connection that comes back while the investor is away lets nobody in without the PIN', async () => {
  const { until, checkConnection, state } = await unlock();
  leave();
  clock.pass(3600);
  await checkConnection();
  await until(isPinAsked);
  expect(state()).toMatchObject(ALL_HIDDEN);
});

it('an investor whose connection breaks while the PIN is asked for learns so right after it', async () => {
  const { store, until, enterPin } = await signIn();
  await until(isPinAsked);
  breakConnection();
  store.dispatch(networkState.update({ hasInternet: false, cause: NetworkStateCause.Offline }));
  // There was no navigator yet.
  jest.mocked(navigate).mockClear();
  await enterPin();
  await networkNotice();
  expect(navigate).toHaveBeenLastCalledWith('Network');
});

describe('a change of account', () => {
  const changeAccount = accountSwitchHandler.submit({ investor_id: SECOND_ACCOUNT });

  it('unlocks the new account, which the same PIN then protects', async () => {
    await writeEntry(SECOND_PIN_ENTRY, '{"code":"1111"}');
    await writeEntry(`${SECOND_PIN_ENTRY}-failures`, '5');
    const { store, countOf, until } = await unlock();
    // Right after a return, the data of the current account are being loaded again.
    store.dispatch(clearGlobalFetchStates());
    store.dispatch(changeAccount);
    await until(() => countOf(CHANGE_ACCOUNT_ACTION) > 0);
    expect(await readEntry(SECOND_PIN_ENTRY)).toBe(STORED_PIN);
    expect(await readEntry(`${SECOND_PIN_ENTRY}-failures`)).toBe('0');
  });

  it('fails if the phone cannot protect the new account', async () => {
    const { store, until } = await unlock();
    const { access } = getTokenData(store.getState());
    jest.spyOn(keychain, 'setItemAsync').mockRejectedValue(new Error('It is busy'));
    store.dispatch(changeAccount);
    await until((state) => getToasts(state).length > 0);
    expect(getToasts(store.getState())[0]?.title).toBe('Ошибка переключения аккаунта');
    expect(getTokenData(store.getState()).access).toBe(access);
  });

  it('that is answered while the PIN is asked for asks for it again', async () => {
    const { store, until, countOf, enterPin } = await unlock();
    let answer = () => {};
    const hold = new Promise<void>((resolve) => (answer = resolve));
    platform.current.interfere('POST /invest/api/auth/switch', { hold });
    store.dispatch(changeAccount);
    leaveFor(700);
    await until(isPinAsked);
    answer();
    await until(() => countOf(CHANGE_ACCOUNT_ACTION) > 0);
    await enterPin();
    await until(infoHandler.ready);
    expect(infoHandler.selector(store.getState())?.id).toBe(SECOND_ACCOUNT);
  });
});

describe('a sign-out', () => {
  it.each([
    { place: 'in the PIN window', signOut: closePinCodeDialog },
    { place: 'on another screen', signOut: logout },
  ])('$place closes the account, and the next one needs a PIN of its own', async ({ signOut }) => {
    const { until, store, signInAgain, state, isAskingForPin } = await signIn();
    await until(isPinAsked);
    store.dispatch(signOut());
    await until(isSignedOut);
    expect(isAskingForPin()).toBe(false);

    await signInAgain(SECOND_ACCOUNT);
    await until(isNewPinAsked);
    store.dispatch(closeSetupPinCodeAction());
    await until(isSignedOut);
    expect(state()).toMatchObject({ authorized: false, lock: false });
    expect(isNewPinAsked(store.getState())).toBe(false);
  });

  it('makes the PIN necessary again, however soon the investor returns', async () => {
    const { until, store, signInAgain } = await unlock();
    store.dispatch(logout());
    await signInAgain();
    await until(isPinAsked);
    expect(isLetIn(store.getState())).toBe(false);
  });

  it('stops a check that is waiting for the platform, so that nobody is let in', async () => {
    const { until, store, state, isAskingForPin } = await unlock();
    let answer = () => {};
    const hold = new Promise<void>((resolve) => (answer = resolve));
    platform.current.interfere(ACCOUNT_INFO, { hold });
    leaveFor(30);
    await eventually(() => platform.current.requests.at(-1)?.path.endsWith('/info') ?? false);
    store.dispatch(logout());
    answer();
    await settled(50);
    expect(state().authorized).toBe(false);
    expect(isAskingForPin()).toBe(false);
    await until(isSignedOut);
  });
});

describe('an account', () => {
  it('without a PIN gets one that the investor chooses, and the phone keeps it', async () => {
    const { until, store, countOf } = await signIn(SECOND_ACCOUNT);
    await until(isNewPinAsked);
    store.dispatch(pinCodeFormHandler.submit({ code: '8642' }));
    await until(() => countOf(pinCodeFormHandler.SUCCESS) > 0);
    store.dispatch(successSetupPinCodeAction());
    await until(isLetIn);
    expect(await readEntry(SECOND_PIN_ENTRY)).toBe(STORED_PIN);
    expectNoSecretInLog();
  });

  it('without a valid id lets nobody choose a new PIN for it', async () => {
    const undo = platform.current.interfere(ACCOUNT_INFO, {
      body: { status: 'OK', data: { id: 0 } },
    });
    const { store, until } = await signIn();
    await networkNotice();
    expect(isNewPinAsked(store.getState())).toBe(false);
    undo();
    void store.runSaga(() => revalidateAuthorization());
    await until(isPinAsked);
  });

  it('that the settings free from the PIN is opened without one', async () => {
    settings.pinSkipAccountId = ACCOUNT;
    const { until, countOf } = await signIn();
    await until(isLetIn);
    expect(countOf(PINCODE_SUCCESS)).toBe(0);
  });

  it.each([
    { problem: 'was entered wrongly five times', entry: STORED_PIN, failures: '5' },
    { problem: "can't be read", entry: '{"code":"8642"', failures: '0' },
  ])('whose PIN $problem gets a new one after a sign-in, not before', async (stored) => {
    const { until, store, signInAgain } = await unlock();
    await writeEntry(PIN_ENTRY, stored.entry);
    await writeEntry(FAILURES_ENTRY, stored.failures);
    leaveFor(700);
    await until((state) => isSignedOut(state) || isPinAsked(state));
    expect(await readEntry(PIN_ENTRY)).toBe(stored.entry);
    store.dispatch(logout());
    await until(isSignedOut);

    await signInAgain();
    await until(isNewPinAsked);
    expect(await readEntry(PIN_ENTRY)).toBeNull();
    expect(await readEntry(FAILURES_ENTRY)).toBeNull();
    expectNoSecretInLog();
  });
});

describe('an Android phone that has spoilt its key for secrets', () => {
  beforeEach(() => setOs('android'));
  afterEach(() => setOs(undefined));

  it.each([
    { state: 'that removes entries', isFull: false },
    { state: 'that is too full for that', isFull: true },
  ])('takes a new PIN after a sign-in, and asks for it later, on a disk $state', async (disk) => {
    const storage = { readEntry, writeEntry };
    await writeEntry('secure', '{"data":{"access":"old","refresh":"old"}}');
    spoilUsualKey();
    if (disk.isFull) {
      jest.spyOn(keychain, 'deleteItemAsync').mockRejectedValue(new Error('The disk is full'));
    }
    const { until, store, countOf, persistor } = await signIn(ACCOUNT, storage);
    await until(isNewPinAsked);
    store.dispatch(pinCodeFormHandler.submit({ code: '1357' }));
    await until(() => countOf(pinCodeFormHandler.SUCCESS) > 0);
    store.dispatch(successSetupPinCodeAction());
    await until(isLetIn);
    await persistor.flush();

    const next = await startApp({}, storage);
    next.store.dispatch(initAppSagaHandler.action());
    await next.until(isPinAsked);
    expect(pinCodeHandler.selector(next.store.getState())?.code).toBe('1357');
    expectNoSecretInLog();
  });
});

it('the number of wrong entries is stored, so that a restart gives no new attempts', async () => {
  const { until, store } = await signIn();
  await until(isPinAsked);
  store.dispatch(countPinFailures(3));
  expect(await readEntry(FAILURES_ENTRY)).toBe('3');
});

it.each([
  ['a person by the given name', 'Орлова Марина Сергеевна', 'Добро пожаловать, Марина'],
  ['a person with a single name by that', 'Марина', 'Добро пожаловать, Марина'],
  ['a company by its name', 'ООО «Тихая гавань»', 'Добро пожаловать, ООО «Тихая гавань»'],
  ['a sole trader by the whole name', 'ИП Орлова Марина', 'Добро пожаловать, ИП Орлова Марина'],
  ['an unknown investor without a name', undefined, 'Добро пожаловать'],
])('the PIN window greets %s', (_, name, title) => {
  expect(buildPinCodeModalTitle(name ? { name } : undefined)).toBe(title);
});
