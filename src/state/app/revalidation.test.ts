import { navigate } from '#/navigation/navigate';
import type { LifecycleState } from '#/platform/lifecycle';
import { readEntry, writeEntry } from '#/platform/secureEntries';
import { settings } from '#/settings';
import { useClock } from '#test/clock';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from '../account';
import { getTokenData, logout } from '../auth';
import { provideTokens } from '../auth/tokenProvider';
import { performLoginWithTokens } from '../auth_v2';
import { CLEAR_FETCH_STATE, type StoreState } from '../framework';
import { ensureNetworkConnection } from '../network';
import {
  closePinCodeDialog,
  closeSetupPinCodeAction,
  countPinFailures,
  PINCODE_SUCCESS,
  pinCodeFormHandler,
  pinCodeModalHandler,
  pinCodeSetupModalHandler,
  successPinCodeDialog,
  successSetupPinCodeAction,
} from '../pin-code';
import { pushNotificationStateHandler } from '../push_notifications';

import { appStateHandler, initAppSagaHandler, releaseAppSagaHandler } from './';
import { buildPinCodeModalTitle } from './pinCode';

jest.mock('#/navigation/navigate', () => ({
  navigate: jest.fn(),
  navigateBack: jest.fn(),
  navigatorReady: async () => {},
  navigationRef: { current: null },
}));

let mockTell: (state: LifecycleState) => void;
jest.mock('#/platform/lifecycle', () => ({
  watchLifecycle: (tell: typeof mockTell) => {
    mockTell = tell;
    return () => {};
  },
}));

const HEALTH = 'GET /invest/api/health/check/v1';
const INFO = 'GET /invest/api/account/info';
const PIN = 'tq.secure.1017.pin-code';
const FAILURES = 'tq.secure.1017.pin-code-failures';

const platform = useSandbox();
const clock = useClock();
const lines = useLog();
const secrets: string[] = [];

beforeEach(async () => {
  provideTokens();
  jest.mocked(navigate).mockClear();
  await writeEntry(PIN, '{"code":"8642"}');
  await writeEntry(FAILURES, '0');
});

const isIn = (state: StoreState) => {
  const { authorized, authenticated, lock } = appStateHandler.selector(state);
  return authorized && authenticated && !lock;
};
const isOut = (state: StoreState) =>
  !getTokenData(state).access && appStateHandler.selector(state).authenticated;
const isPinAsked = (state: StoreState) => pinCodeModalHandler.selector(state).isOpen;
const isPinChosen = (state: StoreState) => pinCodeSetupModalHandler.selector(state).isOpen;

async function signIn(accountId?: number) {
  const app = await startStore({});
  globalThis.store = app.store;
  const enter = (id?: number) => {
    const { access, refresh } = platform.current.world.signIn(id);
    secrets.push(access, refresh);
    return app.store.runSaga(() => performLoginWithTokens(access, refresh));
  };
  app.store.dispatch(initAppSagaHandler.action());
  await app.until(isOut);
  await enter(accountId);
  return { ...app, enter, state: () => appStateHandler.selector(app.store.getState()) };
}

/** An app that has been unlocked. */
async function unlock() {
  const app = await signIn();
  await app.until(isPinAsked);
  app.store.dispatch(successPinCodeDialog());
  // It is loaded once more then.
  await app.until((state) => isIn(state) && infoHandler.ready(state));
  return app;
}

function expectNoSecretIn(log: typeof lines) {
  const text = JSON.stringify(log);
  expect(secrets.filter((secret) => text.includes(secret))).toEqual([]);
  expect(text).not.toMatch(/\b8642\b/);
}

function leaveFor(seconds: number) {
  mockTell('inactive');
  mockTell('background');
  clock.pass(seconds);
  mockTell('active');
}

afterEach(() => {
  globalThis.store = undefined;
  settings.pinSkipAccountId = 7603;
});

describe('who comes back', () => {
  it.each([
    ['after 59 s', 59, 0],
    ['after 61 s', 61, 1],
    ['after 599 s', 599, 1],
  ])('%s is in, and sees nothing old', async (_, seconds, resets) => {
    const { until, state, countOf } = await unlock();
    const before = countOf(CLEAR_FETCH_STATE);
    leaveFor(seconds);
    expect(state().authorized).toBe(true);
    await until((now) => appStateHandler.selector(now).lastSleepTime === undefined);
    await until(isIn);
    await new Promise((resolve) => setTimeout(resolve, 150));
    expect(countOf(CLEAR_FETCH_STATE) - before).toBe(resets);
    expect(isPinAsked(globalThis.store!.getState())).toBe(false);
  });

  it.each([
    ['after ten minutes', 600],
    ['with the clock set back', -3600],
  ])('%s finds the account out of sight at once, and is asked for the PIN', async (_, seconds) => {
    const { until, state, store } = await unlock();
    leaveFor(seconds);
    expect(state()).toMatchObject({ authorized: false, authenticated: false });
    await until(isPinAsked);

    // Leaving once more is no way around it.
    leaveFor(5);
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(state()).toMatchObject({ authorized: false, authenticated: false });
    store.dispatch(successPinCodeDialog());
    await until(isIn);
  });

  it('within ten minutes is in, though they left again before the app had let them in', async () => {
    const { until, state, store } = await unlock();
    leaveFor(30);
    mockTell('background');
    const before = state().lastSuccessTime;
    await until((now) => appStateHandler.selector(now).lastSuccessTime !== before);
    clock.pass(30);
    mockTell('active');
    await until((now) => appStateHandler.selector(now).lastSleepTime === undefined);
    expect(state().authorized).toBe(true);
    expect(isPinAsked(store.getState())).toBe(false);
  });

  it('to an app that Android has drawn anew meanwhile finds it locked', async () => {
    const { until, state, store } = await signIn();
    const drawAnew = () => {
      store.dispatch(releaseAppSagaHandler.action());
      store.dispatch(initAppSagaHandler.action());
    };
    await until(isPinAsked);
    mockTell('background');
    drawAnew();
    // What is entered before somebody waits for it would be lost.
    expect(isPinAsked(store.getState())).toBe(false);
    await until(isPinAsked);
    store.dispatch(successPinCodeDialog());
    await until(isIn);

    mockTell('background');
    clock.pass(700);
    mockTell('active');
    await until(isPinAsked);
    store.dispatch(successPinCodeDialog());
    await until(isIn);

    mockTell('background');
    clock.pass(700);
    platform.current.interfere(HEALTH, { status: 503 });
    drawAnew();
    expect(state().authorized).toBe(false);
    await eventually(() => jest.mocked(navigate).mock.lastCall?.[0] === 'Network');
    expect(state()).toMatchObject({ authorized: false, authenticated: true });
  });

  it('soon, but without a connection, goes on as soon as there is one', async () => {
    const { until, store, state } = await unlock();
    const undo = platform.current.interfere(HEALTH, { status: 503 });
    leaveFor(300);
    await eventually(() => jest.mocked(navigate).mock.lastCall?.[0] === 'Network');
    undo();
    await store.runSaga(ensureNetworkConnection);
    await until((now) => appStateHandler.selector(now).lastSleepTime === undefined);
    expect(state().authorized).toBe(true);
  });

  it('without a connection waits for it outside, and is then asked for the PIN', async () => {
    const { until, state, store } = await unlock();
    const undo = platform.current.interfere(HEALTH, { status: 503 });
    leaveFor(700);
    await eventually(() => jest.mocked(navigate).mock.lastCall?.[0] === 'Network');
    expect(state()).toMatchObject({ authorized: false, authenticated: true, lock: false });
    undo();
    await store.runSaga(ensureNetworkConnection);
    await until(isPinAsked);
  });

  it('from a system sheet, or a dialog of the app, has not been away', async () => {
    const { state, store, until } = await unlock();
    const asked = platform.current.requests.length;
    mockTell('inactive');
    clock.pass(900);
    mockTell('active');
    store.dispatch(appStateHandler.update({ disableAuthRevalidation: true }));
    leaveFor(500);
    clock.pass(500);
    leaveFor(5);
    expect(state()).toMatchObject({ authorized: true, lock: false });
    expect(platform.current.requests).toHaveLength(asked);

    // A notification has brought them back, which is followed now or never.
    mockTell('background');
    store.dispatch(
      pushNotificationStateHandler.update({
        lastRespondedNotification: {
          notification: { date: 1, request: { identifier: '1', content: {} } },
        },
      }),
    );
    mockTell('active');
    expect(pushNotificationStateHandler.selector(store.getState())).toEqual({});

    // A phone left lying with the dialog open.
    leaveFor(700);
    expect(state().authorized).toBe(false);
    await until(isPinAsked);
  });
});

it('lets in without a question within 15 s, and no later', async () => {
  const { until, store, state } = await unlock();
  await store.runSaga(ensureNetworkConnection);
  expect(state().authorized).toBe(true);
  await until(isIn);
  clock.pass(15);
  await store.runSaga(ensureNetworkConnection);
  await until(isPinAsked);
});

describe('a sign-out', () => {
  it.each([
    ['by the window that asks for the PIN', closePinCodeDialog],
    ['from elsewhere', logout],
  ])('%s ends everything, and the next account is asked for its own PIN', async (_, leave) => {
    const { until, store, enter, state } = await signIn();
    await until(isPinAsked);
    store.dispatch(leave());
    await until(isOut);
    expect(isPinAsked(store.getState())).toBe(false);

    await enter(2042);
    await until(isPinChosen);
    store.dispatch(closeSetupPinCodeAction());
    await until(isOut);
    expect(state()).toMatchObject({ authorized: false, lock: false });
    expect(isPinChosen(store.getState())).toBe(false);
  });

  it('passes no trust on', async () => {
    const { until, store, enter } = await unlock();
    store.dispatch(logout());
    await enter();
    await until(isPinAsked);
    expect(isIn(store.getState())).toBe(false);
  });

  it('while the account is being loaded lets nobody in afterwards', async () => {
    const { until, store } = await unlock();
    let answer = () => {};
    platform.current.interfere(INFO, { hold: new Promise<void>((resolve) => (answer = resolve)) });
    leaveFor(30);
    await eventually(() => platform.current.requests.at(-1)?.path.endsWith('/info') ?? false);
    store.dispatch(logout());
    answer();
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(appStateHandler.selector(store.getState()).authorized).toBe(false);
    expect(isPinAsked(store.getState())).toBe(false);
    await until(isOut);
  });
});

describe('an account', () => {
  it('without a PIN gets one, which is kept', async () => {
    const { until, store } = await signIn(2042);
    await until(isPinChosen);
    store.dispatch(pinCodeFormHandler.submit({ code: '8642' }));
    store.dispatch(successSetupPinCodeAction());
    await until(isIn);
    expect(await readEntry('tq.secure.2042.pin-code')).toBe('{"code":"8642"}');
    expectNoSecretIn(lines);
  });

  it('that the build names needs none', async () => {
    settings.pinSkipAccountId = 1017;
    const { until, countOf } = await signIn();
    await until(isIn);
    expect(countOf(PINCODE_SUCCESS)).toBe(0);
  });

  it.each([
    ['was entered wrongly too often', '{"code":"8642"}', '5'],
    ['cannot be read', '{"code":"8642"', '0'],
  ])('whose PIN %s is shut until its owner signs in again', async (_, text, failures) => {
    const { until, store, enter } = await unlock();
    await writeEntry(PIN, text);
    await writeEntry(FAILURES, failures);
    leaveFor(700);
    await until((state) => isOut(state) || isPinAsked(state));
    expect(await readEntry(PIN)).toBe(text);
    store.dispatch(logout());
    await until(isOut);

    await enter();
    await until(isPinChosen);
    expect(await readEntry(PIN)).toBeNull();
    expect(await readEntry(FAILURES)).toBeNull();
    expectNoSecretIn(lines);
  });
});

it('counts wrong entries through restarts', async () => {
  const { until, store } = await signIn();
  await until(isPinAsked);
  store.dispatch(countPinFailures(3));
  // Read in turn, after the write that is under way.
  expect(await readEntry(FAILURES)).toBe('3');
});

it.each([
  [undefined, 'Добро пожаловать'],
  ['Орлова Марина Сергеевна', 'Добро пожаловать, Марина'],
  ['Марина', 'Добро пожаловать, Марина'],
  ['ООО «Тихая гавань»', 'Добро пожаловать, ООО «Тихая гавань»'],
  ['ИП Орлова Марина', 'Добро пожаловать, ИП Орлова Марина'],
])('greets %s', (name, title) => {
  expect(buildPinCodeModalTitle(name ? { name } : undefined)).toBe(title);
});
