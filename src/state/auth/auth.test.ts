import { apiProfileInfo } from '#/api/profile';
import { hurry, useClock } from '#test/clock';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import {
  getPersonalSharedSettings,
  infoHandler,
  sharedSettingsHandler,
  updatePersonalSharedSettings,
} from '../account';
import { assembleDuck, simpleApiHandler, simpleFormHandler } from '../framework';
import { getToasts } from '../framework/toasts';

import { getTokenData, LOGOUT_ACTION, logout, tokenHandler } from './';
import { provideTokens } from './tokenProvider';

const REFRESH = 'POST /invest/api/token/refresh/';
const PROFILE = 'GET /invest/api/profile/info';
const REVOKE = 'POST /invest/api/profile/notifications/revoke_device';

const platform = useSandbox();
const clock = useClock();
useLog();
beforeEach(provideTokens);
afterEach(() => {
  globalThis.store = undefined;
});

const profile = simpleApiHandler('tested', 'profile', apiProfileInfo);
let confirm = () => {};
const order = simpleFormHandler('tested', 'order', apiProfileInfo, {
  // As a window does that waits for the investor.
  onBeforeSubmit: (values) =>
    new Promise<typeof values>((resolve) => (confirm = () => resolve(values))),
});

/** An app that somebody has just signed in to. */
async function signIn() {
  const app = await startStore(assembleDuck('tested', [profile, order]));
  globalThis.store = app.store;
  const enter = (accountId?: number) => {
    const tokens = platform.current.world.signIn(accountId);
    app.store.dispatch(tokenHandler.update({ ...tokens, createdDate: null }));
    return tokens;
  };
  return { ...app, first: enter(), enter, tokens: () => getTokenData(app.store.getState()) };
}

const asked = (route: string) =>
  platform.current.requests.filter(({ method, path }) => `${method} ${path}` === route);

it('exchanges the tokens first, and once for all who need them', async () => {
  const { first, tokens } = await signIn();
  const answers = await Promise.all(Array.from({ length: 10 }, () => apiProfileInfo()));
  expect(answers.every((answer) => answer?.status === 'OK')).toBe(true);
  expect(asked(REFRESH)).toHaveLength(1);
  expect(tokens().refresh).not.toBe(first.refresh);
});

it.each([
  ['after 210 s they still serve', 210, 1],
  ['after 211 s they are exchanged again', 211, 2],
  ['a clock that was set back tells nothing of their age', -5, 2],
])('%s', async (_, seconds, refreshes) => {
  await signIn();
  await apiProfileInfo();
  clock.pass(seconds);
  await apiProfileInfo();
  expect(asked(REFRESH)).toHaveLength(refreshes);
});

it('a token that grew old on its way is replaced, and signs nobody out', async () => {
  const { store, countOf, until } = await signIn();
  let arrive = () => {};
  platform.current.interfere(PROFILE, {
    status: 401,
    times: 1,
    hold: new Promise<void>((resolve) => (arrive = resolve)),
  });
  store.dispatch(profile.fetch());
  await eventually(() => asked(PROFILE).length === 1);
  clock.pass(400);
  arrive();
  await until(profile.ready);
  expect(asked(PROFILE)).toHaveLength(2);
  expect(countOf(LOGOUT_ACTION)).toBe(0);
});

it('keeps trying while the server gives no usable answer, and keeps a refresh token that is not replaced', async () => {
  hurry();
  const { first, tokens } = await signIn();
  platform.current.interfere(REFRESH, { body: { access: 'new' } });
  platform.current.interfere(REFRESH, { body: { detail: 'busy' }, times: 1 });
  platform.current.interfere(REFRESH, { status: 500, times: 1 });
  platform.current.interfere(REFRESH, { lose: 'request', times: 1 });
  await apiProfileInfo().catch(() => {});
  expect(asked(REFRESH)).toHaveLength(4);
  expect(tokens()).toMatchObject({ access: 'new', refresh: first.refresh });
});

it('gives up on a server that stays away, but signs nobody out', async () => {
  hurry();
  const { store, first, tokens, countOf, until } = await signIn();
  platform.current.interfere(REFRESH, { status: 503 });
  store.dispatch(profile.fetch());
  await until(profile.isError);
  // Fewer where the machine is slow: a minute is the other limit.
  expect(asked(REFRESH).length).toBeLessThanOrEqual(15);
  expect(asked(REFRESH).length).toBeGreaterThan(1);
  expect(getToasts(store.getState())[0]).toMatchObject({
    title: 'Ошибка подключения. Пожалуйста, повторите запрос позже.',
  });
  expect(countOf(LOGOUT_ACTION)).toBe(0);
  expect(tokens().refresh).toBe(first.refresh);
});

it('stores tokens that come when nobody waits for them any more', async () => {
  hurry(30);
  const { tokens, first } = await signIn();
  let answer = () => {};
  platform.current.interfere(REFRESH, {
    body: { access: 'late', refresh: 'later' },
    hold: new Promise<void>((resolve) => (answer = resolve)),
  });
  // The attempt that is under way at the end began late, and has time left.
  platform.current.interfere(REFRESH, { status: 500, delay: 700, times: 1 });
  await expect(apiProfileInfo()).rejects.toMatchObject({ name: 'NetworkError' });
  expect(tokens().refresh).toBe(first.refresh);
  answer();
  await eventually(() => tokens().refresh === 'later');
});

it('a refused refresh signs out once, however many asked', async () => {
  const { store, tokens, countOf, until } = await signIn();
  platform.current.interfere(REFRESH, { status: 401 });
  store.dispatch(profile.fetch());
  store.dispatch(infoHandler.fetch());
  store.dispatch(order.submit({}));
  confirm();
  await until(() => countOf(LOGOUT_ACTION) > 0);
  await answered(asked(REFRESH)[0]);
  expect(countOf(LOGOUT_ACTION)).toBe(1);
  expect(tokens().access).toBeNull();
});

describe('another sign-in meanwhile', () => {
  it('keeps its own tokens, whatever becomes of the exchange before it', async () => {
    const { enter, tokens } = await signIn();
    for (const outcome of [{}, { status: 401 }]) {
      let answer = () => {};
      const hold = new Promise<void>((resolve) => (answer = resolve));
      const undo = platform.current.interfere(REFRESH, { hold, ...outcome });
      const request = apiProfileInfo();
      await eventually(() => asked(REFRESH).at(-1)?.status === undefined);
      const second = enter(2042);
      answer();
      await expect(request).rejects.toMatchObject({ name: 'SessionEndedError' });
      expect(tokens()).toMatchObject(second);
      undo();
    }
  });

  it('sends nothing that the investor before had begun', async () => {
    const { store, enter, countOf } = await signIn();
    store.dispatch(order.submit({}));
    enter(2042);
    confirm();
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(asked(PROFILE)).toHaveLength(0);
    expect(countOf(order.SUCCESS) + countOf(order.FAILED) + countOf(LOGOUT_ACTION)).toBe(0);
    expect(order.formSubmitting(store.getState())).toBe(false);
  });
});

it('a sign-out leaves nothing of the account but what the phone keeps for it', async () => {
  const { store, until, tokens } = await signIn();
  store.dispatch(infoHandler.fetch());
  await until(infoHandler.ready);
  store.dispatch(
    updatePersonalSharedSettings({ isPriceChartClosed: true, device_token_registered: true }),
  );
  store.dispatch(sharedSettingsHandler.update({ push_notification_token: 'device' }));
  store.dispatch(logout());
  expect(tokens()).toEqual({ access: null, refresh: null, createdDate: null });
  expect(infoHandler.selector(store.getState())).toBeNull();
  await until((state) => !sharedSettingsHandler.selector(state).push_notification_token);
  expect(asked(REVOKE)[0]?.body).toEqual({ device_token: 'device' });
  expect(asked(REVOKE)[0]?.headers).not.toHaveProperty('authorization');
  expect(sharedSettingsHandler.selector(store.getState()).personal?.[1017]).toEqual({
    isPriceChartClosed: true,
    device_token_registered: false,
  });
  expect(getPersonalSharedSettings(store.getState())).toEqual({});
});
