/*
 * Checks how access tokens are exchanged, shared, replaced and dropped, and what ends a session. A
 * test signs in through `signIn`, sends requests directly or through the two handlers below, and
 * counts what reached the sandbox. `interfere` changes the answers of one route, and `clock` moves
 * the time by which a token's age is measured. A held answer lets a test act while a request is
 * still under way.
 */
import { apiProfileInfo } from '#/api/profile';
import { hurry, hurryPauses, useClock } from '#test/clock';
import { startApp } from '#test/startApp';
import { answered, eventually, settled, useLog, useSandbox } from '#test/testStore';

import {
  getPersonalSharedSettings,
  infoHandler,
  sharedSettingsHandler,
  updatePersonalSharedSettings,
} from '../account';
import { assembleDuck, simpleApiHandler, simpleFormHandler } from '../framework';
import { getToasts } from '../framework/toasts';

import { getTokenData, LOGOUT_ACTION, logout, tokenHandler } from './';

const REFRESH = 'POST /invest/api/token/refresh/';
const PROFILE = 'GET /invest/api/profile/info';
const REVOKE = 'POST /invest/api/profile/notifications/revoke_device';

const platform = useSandbox();
const clock = useClock();
const log = useLog();

const profile = simpleApiHandler('tested', 'profile', apiProfileInfo);

/** Confirms the order below, which waits for the investor before it is sent. */
let confirm = () => {};
/**
 * Each submit replaces `confirm` with the resolver of its own promise. A test must therefore
 * submit first and confirm afterwards; an earlier call would reach the empty function.
 */
const order = simpleFormHandler('tested', 'order', apiProfileInfo, {
  onBeforeSubmit: (values) =>
    new Promise<typeof values>((resolve) => (confirm = () => resolve(values))),
});

/** Starts the app and signs in. The tokens aren't exchanged yet. */
async function signIn() {
  const app = await startApp(assembleDuck('tested', [profile, order]));
  const signInAgain = (accountId?: number) => {
    const tokens = platform.current.world.signIn(accountId);
    // Without a date a token never counts as young, so the next request has to exchange it.
    app.store.dispatch(tokenHandler.update({ ...tokens, createdDate: null }));
    return tokens;
  };
  return {
    ...app,
    signInAgain,
    firstTokens: signInAgain(),
    tokens: () => getTokenData(app.store.getState()),
  };
}

const requestsTo = (route: string) =>
  platform.current.requests.filter(({ method, path }) => `${method} ${path}` === route);

it('requests after a sign-in exchange the tokens first, once for all of them', async () => {
  const { firstTokens, tokens } = await signIn();
  // All ten find tokens without a date at the same moment. They must share one exchange instead of
  // each using up the refresh token.
  const answers = await Promise.all(Array.from({ length: 10 }, () => apiProfileInfo()));
  expect(answers.every((answer) => answer?.status === 'OK')).toBe(true);
  expect(requestsTo(REFRESH)).toHaveLength(1);
  expect(tokens().refresh).not.toBe(firstTokens.refresh);
});

// The first request makes exchange 1 and dates the token. An age of 210 seconds is still within
// `REUSE_AGE`, 211 is not, and a negative age counts as unknown, so the last two rows need
// exchange 2.
it.each([
  ['are still used after 210 seconds', 210, 1],
  ['are exchanged again after 211 seconds', 211, 2],
  ['are exchanged again if the clock was set back', -5, 2],
])('tokens %s', async (_, seconds, exchanges) => {
  await signIn();
  await apiProfileInfo();
  clock.pass(seconds);
  await apiProfileInfo();
  expect(requestsTo(REFRESH)).toHaveLength(exchanges);
});

it('an access token that expires on its way to the platform is replaced, without a sign-out', async () => {
  const { store, countOf, until } = await signIn();
  let arrive = () => {};
  platform.current.interfere(PROFILE, {
    status: 401,
    times: 1,
    hold: new Promise<void>((resolve) => (arrive = resolve)),
  });
  store.dispatch(profile.fetch());
  // The request must have left with its young token before the clock moves. Otherwise the token
  // would be exchanged before sending, and no 401 would have to be handled.
  await eventually(() => requestsTo(PROFILE).length === 1);
  clock.pass(400);
  arrive();
  await until(profile.ready);
  expect(requestsTo(PROFILE)).toHaveLength(2);
  expect(countOf(LOGOUT_ACTION)).toBe(0);
});

it('a token that the platform refuses, though it looks young, is exchanged before anything uses it again', async () => {
  hurryPauses();
  const { tokens } = await signIn();
  await apiProfileInfo();
  const refused = `Bearer ${tokens().access}`;
  platform.current.interfere(PROFILE, { status: 401, times: 3 });
  platform.current.interfere(REFRESH, { status: 500, times: 1 });
  const answers = await Promise.all([apiProfileInfo(), apiProfileInfo(), apiProfileInfo()]);
  expect(answers.map((answer) => answer?.status)).toEqual(['OK', 'OK', 'OK']);
  // One exchange belongs to the first request, one fails with 500 and one succeeds. After the
  // failure the refused token would still look young, had `giveUp` not set its date to long ago.
  expect(requestsTo(REFRESH)).toHaveLength(3);
  const senders = requestsTo(PROFILE).map(({ headers }) => headers.authorization);
  // Position 0 is the first request and 1 to 3 are the refused ones. From position 4 on, the
  // repeated requests must carry the new token.
  expect(senders.lastIndexOf(refused)).toBe(3);
});

it('a session ends if the platform refuses the new token, too', async () => {
  const { store, countOf, until } = await signIn();
  await apiProfileInfo();
  platform.current.interfere(PROFILE, { status: 401 });
  store.dispatch(profile.fetch());
  await until(() => countOf(LOGOUT_ACTION) > 0);
  // The first exchange came with the sign-in and the second after the refusal. When the new token
  // is refused as well, there is no third one.
  expect(requestsTo(REFRESH)).toHaveLength(2);
});

it('the exchange is repeated until it succeeds, and keeps the refresh token if no new one comes', async () => {
  hurryPauses();
  const { firstTokens, tokens } = await signIn();
  // The last of these comes first: the connection is lost, the platform fails, gives no text as a token, is busy.
  platform.current.interfere(REFRESH, { body: { access: 'new' } });
  platform.current.interfere(REFRESH, {
    body: { detail: `busy with ${firstTokens.refresh}` },
    times: 1,
  });
  platform.current.interfere(REFRESH, { body: { access: { token: 'new' } }, times: 1 });
  platform.current.interfere(REFRESH, { status: 500, times: 1 });
  platform.current.interfere(REFRESH, { lose: 'request', times: 1 });
  // The platform doesn't know the made-up token at the end, so that is exchanged once more.
  await apiProfileInfo().catch(() => {});
  // Four attempts fail, the fifth brings 'new', and one more follows once the platform has refused
  // that: 4 + 1 + 1 = 6.
  expect(requestsTo(REFRESH)).toHaveLength(6);
  // One of the answers above repeats the refresh token in its text, so a log that copied answers
  // would contain it.
  expect(JSON.stringify(log)).not.toContain(firstTokens.refresh);
  expect(tokens()).toMatchObject({ access: 'new', refresh: firstTokens.refresh });
});

it('the exchange gives up if the platform stays down, but signs nobody out', async () => {
  // If each attempt counts as `failed`, the pauses add up to 15 × 200 ms, plus 2000 ms after
  // attempts 4, 9 and 14: nine seconds at normal speed.
  hurryPauses();
  const { store, firstTokens, tokens, countOf, until } = await signIn();
  platform.current.interfere(REFRESH, { status: 503 });
  store.dispatch(profile.fetch());
  await until(profile.isError);
  expect(requestsTo(REFRESH)).toHaveLength(15);
  expect(getToasts(store.getState())[0]).toMatchObject({
    title: 'Ошибка подключения. Пожалуйста, повторите запрос позже.',
  });
  // `seekToken` returns undefined after its last attempt, which becomes an error. Null would mean
  // that the session has ended.
  expect(countOf(LOGOUT_ACTION)).toBe(0);
  expect(tokens().refresh).toBe(firstTokens.refresh);
});

it('tokens that arrive after the request has given up are still stored', async () => {
  hurry(30);
  const { tokens, firstTokens } = await signIn();
  let answer = () => {};
  platform.current.interfere(REFRESH, {
    body: { access: 'late', refresh: 'later' },
    hold: new Promise<void>((resolve) => (answer = resolve)),
  });
  // The first attempt fails after a while, so that the second one still has time left when the request gives up.
  platform.current.interfere(REFRESH, { status: 500, delay: 700, times: 1 });
  // The time limit ends the wait of `takeActualTokenSaga`, though attempts are left. The exchange
  // itself is still held and goes on without it.
  await expect(apiProfileInfo()).rejects.toMatchObject({ name: 'NetworkError' });
  expect(tokens().refresh).toBe(firstTokens.refresh);
  answer();
  // If the late answer were dropped, the store would keep a refresh token that the platform has
  // already replaced.
  await eventually(() => tokens().refresh === 'later');
});

it('a refused exchange signs the investor out once, however many requests needed it', async () => {
  const { store, tokens, countOf, until } = await signIn();
  platform.current.interfere(REFRESH, { status: 401 });
  store.dispatch(profile.fetch());
  store.dispatch(infoHandler.fetch());
  store.dispatch(order.submit({}));
  confirm();
  await until(() => countOf(LOGOUT_ACTION) > 0);
  // `until` stops at the first sign-out, so counting right there could miss a second one caused by
  // the other requests.
  await answered(requestsTo(REFRESH)[0]);
  expect(countOf(LOGOUT_ACTION)).toBe(1);
  expect(tokens().access).toBeNull();
});

describe('a new sign-in', () => {
  it('keeps its own tokens, however an exchange of the previous session ends', async () => {
    const { signInAgain, tokens } = await signIn();
    // The old exchange ends once with new tokens and once with a refusal. The first must not
    // overwrite the new investor's tokens, and the second must not sign that investor out.
    for (const outcome of [{}, { status: 401 }]) {
      let answer = () => {};
      const hold = new Promise<void>((resolve) => (answer = resolve));
      const undo = platform.current.interfere(REFRESH, { hold, ...outcome });
      const request = apiProfileInfo();
      await eventually(() => requestsTo(REFRESH).at(-1)?.status === undefined);
      const newTokens = signInAgain(2042);
      answer();
      // The waiting request belongs to the previous session. It has to fail, because going on
      // would send it with the tokens of the new account.
      await expect(request).rejects.toMatchObject({ name: 'SessionEndedError' });
      expect(tokens()).toMatchObject(newTokens);
      // Without this, the held answer of the first round would still be in force in the second.
      undo();
    }
  });

  it('calls off what the previous investor had begun, and tells nobody', async () => {
    const { store, signInAgain, countOf } = await signIn();
    store.dispatch(order.submit({}));
    signInAgain(2042);
    // The confirmation comes after the change of investor, so the order could still be sent if the
    // form hadn't been called off.
    confirm();
    // Nothing is expected to happen, so there is no state to wait for. The pause gives a wrongly
    // sent request time to show up.
    await settled(50);
    expect(requestsTo(PROFILE)).toHaveLength(0);
    expect(countOf(order.SUCCESS) + countOf(order.FAILED) + countOf(LOGOUT_ACTION)).toBe(0);
    // A form that still counted as submitting would be locked for the next investor.
    expect(order.formSubmitting(store.getState())).toBe(false);
  });
});

it('a sign-out clears the account, and keeps only its settings on this phone', async () => {
  const { store, until, tokens } = await signIn();
  store.dispatch(infoHandler.fetch());
  await until(infoHandler.ready);
  // One setting must survive the sign-out. The other has to become false, because the device is no
  // longer registered for this account.
  store.dispatch(
    updatePersonalSharedSettings({ isPriceChartClosed: true, device_token_registered: true }),
  );
  store.dispatch(sharedSettingsHandler.update({ push_notification_token: 'device' }));
  store.dispatch(logout());
  // The tokens are gone as soon as the dispatch returns, while the push token is cleared later and
  // has to be waited for.
  expect(tokens()).toEqual({ access: null, refresh: null, createdDate: null });
  expect(infoHandler.selector(store.getState())).toBeNull();
  await until((state) => !sharedSettingsHandler.selector(state).push_notification_token);
  expect(requestsTo(REVOKE)[0]?.body).toEqual({ device_token: 'device' });
  // The device is revoked after the tokens are dropped, so the request has to do without them.
  expect(requestsTo(REVOKE)[0]?.headers).not.toHaveProperty('authorization');
  expect(sharedSettingsHandler.selector(store.getState()).personal?.[1017]).toEqual({
    isPriceChartClosed: true,
    device_token_registered: false,
  });
  // The settings are kept under the account's number. With nobody signed in there is no number to
  // look up, and the result is empty.
  expect(getPersonalSharedSettings(store.getState())).toEqual({});
});
