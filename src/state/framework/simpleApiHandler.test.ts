import { sendRequest } from '#/api/client/http';
import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import { registerTokenProvider } from '#/api/client/token';
import { settings } from '#/settings';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { assembleDuck } from './assembleDuck';
import { fetchAndSelectHandler, fetchUpdateAndSelectHandler } from './fetchAndSelect';
import { clearGlobalFetchStates, UNDEFINED_NETWORK_ERROR } from './globalFetchState';
import { REDIRECT_TO_LOGIN } from './router';
import { simpleApiHandler } from './simpleApiHandler';
import { getToasts } from './toasts';

type Info = { id: number; name: string };

const ROUTE = 'GET /invest/api/account/info';
const CONNECTION = 'Ошибка подключения. Пожалуйста, повторите запрос позже.';
const MAINTENANCE =
  'В данный момент ведутся технические работы. Пожалуйста, повторите запрос позже.';

const loadInfo = () => apiGetRequest<ApiResponse<Info>>('/account/info');
const info = simpleApiHandler('tested', 'info', loadInfo);
const guarded = simpleApiHandler('tested', 'guarded', loadInfo, {
  errorHandler: { skipAccessDeniedHandling: true },
});
const hurried = simpleApiHandler('tested', 'hurried', () =>
  apiGetRequest<ApiResponse<Info>>('/account/info', { timeout: 50 }),
);

const chat = simpleApiHandler('tested', 'chat', () =>
  sendRequest<ApiResponse>({
    method: 'GET',
    address: `${platform.current.address}/invest/api/account/info`,
  }),
);
/** Answers before anybody could have begun to wait. */
const prompt = simpleApiHandler('tested', 'prompt', function* answerAtOnce() {
  return { status: 'OK', data: 'here' };
});

const platform = useSandbox();
const log = useLog();

async function start() {
  const app = await startStore(assembleDuck('tested', [info, guarded, hurried, chat, prompt]));
  const { store, until } = app;
  const read = () => info.selector(store.getState());
  const settled = ({ isFetching }: Pick<typeof info, 'isFetching'> = info) =>
    until((state) => !isFetching(state));
  const toasts = () => getToasts(store.getState()).map(({ title }) => title);
  return { ...app, read, settled, toasts };
}

const seen = () => platform.current.requests.length;

it('loads once, again when forced, and anew after a global reset', async () => {
  const { store, read, settled, countOf } = await start();
  store.dispatch(info.fetch());
  store.dispatch(info.fetch());
  await settled();
  store.dispatch(info.fetch());
  expect(read()).toMatchObject({ id: expect.any(Number), name: expect.any(String) });
  expect([seen(), countOf('tq/tested/FETCH_DONE_INFO')]).toEqual([1, 1]);

  store.dispatch(info.fetchUpdate());
  expect([info.state(store.getState()), Boolean(read())]).toEqual(['fetching', true]);
  await settled();
  expect(seen()).toBe(2);

  store.dispatch(clearGlobalFetchStates());
  expect([info.state(store.getState()), read()]).toEqual(['new', null]);
});

const none = { toasts: [], redirects: 0, reports: 0, errors: 0 };

it.each([
  ['503', { status: 503 }, info, { ...none, toasts: [MAINTENANCE], reports: 1, errors: 1 }],
  ['400', { status: 400 }, info, { ...none, toasts: [MAINTENANCE], errors: 1 }],
  ['404', { status: 404 }, info, none],
  ['401', { status: 401 }, info, { ...none, redirects: 1 }],
  ['403', { status: 403 }, guarded, { ...none, errors: 1 }],
  ['a lost connection', { lose: 'answer' }, info, { ...none, toasts: [CONNECTION], errors: 1 }],
  ['a time-out', { delay: 60_000 }, hurried, { ...none, errors: 1 }],
] as const)(
  '%s leaves a failed resource, and does what it must',
  async (_, how, handler, effects) => {
    const { store, settled, toasts, countOf } = await start();
    platform.current.interfere(ROUTE, how);
    store.dispatch(handler.fetch());
    await settled(handler);
    const state = store.getState();
    expect([handler.isError(state), handler.ready(state)]).toEqual([true, false]);
    expect({
      toasts: toasts(),
      redirects: countOf(REDIRECT_TO_LOGIN),
      reports: countOf(UNDEFINED_NETWORK_ERROR),
      errors: log.filter(({ level }) => level === 'error').length,
    }).toEqual(effects);
  },
);

it("an outside service in trouble isn't taken for the platform", async () => {
  const { store, settled, toasts, countOf } = await start();
  platform.current.interfere(ROUTE, { status: 502 });
  settings.platformAddress = 'https://platform.example';
  store.dispatch(chat.fetch());
  await settled(chat);
  expect([toasts(), countOf(UNDEFINED_NETWORK_ERROR)]).toEqual([[MAINTENANCE], 0]);
});

it('without a token sends nothing and leads to sign-in once', async () => {
  const { store, settled, toasts, countOf } = await start();
  registerTokenProvider(async () => null);
  store.dispatch(info.fetch());
  await settled();
  expect(info.error(store.getState())).toBe('Access denied');
  expect([seen(), countOf(REDIRECT_TO_LOGIN), toasts()]).toEqual([0, 1, []]);
});

it('keeps an answer that says "error", and does not ask again by itself', async () => {
  const { store, settled } = await start();
  const undo = platform.current.interfere(ROUTE, {
    status: 200,
    body: { status: 'error', error: 'Счёт закрыт' },
  });
  store.dispatch(info.fetch());
  await settled();
  undo();
  store.dispatch(info.fetch());
  expect([info.error(store.getState()), info.state(store.getState()), seen()]).toEqual([
    'Счёт закрыт',
    'ready',
    1,
  ]);
});

describe('what comes late changes nothing', () => {
  it.each([
    ['an answer', {}],
    ['a refusal', { status: 401 }],
    ['a failure', { status: 500 }],
  ])('%s asked for before a reset', async (_, how) => {
    const { store, read, toasts, countOf } = await start();
    platform.current.interfere(ROUTE, { delay: 40, ...how });
    const waiting = store.runSaga(() => fetchUpdateAndSelectHandler(info));
    store.dispatch(clearGlobalFetchStates());
    await expect(waiting).rejects.toThrow('No response');
    expect([read(), info.state(store.getState())]).toEqual([null, 'new']);
    expect([toasts(), countOf(REDIRECT_TO_LOGIN)]).toEqual([[], 0]);
  });

  it('an older answer than the one stored', async () => {
    const { store, read, settled } = await start();
    platform.current.interfere(ROUTE, {
      delay: 100,
      times: 1,
      status: 200,
      body: { status: 'OK', data: { name: 'old' } },
    });
    store.dispatch(info.fetch());
    await eventually(() => seen() === 1);
    store.dispatch(info.fetchUpdate());
    await settled();
    await answered(platform.current.requests[0]);
    expect(read()).toMatchObject({ id: expect.any(Number) });
  });
});

describe('a task that waits for the data', () => {
  it('joins the fetch under way, and is given what is there', async () => {
    const { store, read } = await start();
    store.dispatch(info.fetch());
    const given = await store.runSaga(() => fetchAndSelectHandler(info));
    expect(given).toBe(read());
    await store.runSaga(() => fetchAndSelectHandler(info));
    expect(seen()).toBe(1);
  });

  it('misses no outcome that comes at once', async () => {
    const { store } = await start();
    expect(await store.runSaga(() => fetchUpdateAndSelectHandler(prompt))).toBe('here');
  });

  it('tries as often as it is told to', async () => {
    const { store } = await start();
    platform.current.interfere(ROUTE, { status: 500, times: 2 });
    const attempts: number[] = [];
    function* stateUpdater({ attemptNumber }: { attemptNumber: number }) {
      attempts.push(attemptNumber);
    }
    const options = { maxAttemptsCount: 3, delayBetweenAttemptsInMs: 5, stateUpdater };
    const given = await store.runSaga(() => fetchAndSelectHandler(info, options));
    expect(given).toMatchObject({ id: expect.any(Number) });
    expect(attempts).toEqual([0, 1, 2, 3]);

    platform.current.interfere(ROUTE, { status: 500 });
    await expect(
      store.runSaga(() => fetchUpdateAndSelectHandler(info, { ...options, maxAttemptsCount: 2 })),
    ).rejects.toThrow('status code 500');
  });
});
