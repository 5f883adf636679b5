/*
 * Runs handlers made by `simpleApiHandler` in a store against a sandbox platform, and checks what
 * they store, how many requests they send and what else a failure sets off. A test calls `start`
 * for a store of its own, sets a fault on the route, dispatches a fetch, waits until the handler
 * is idle and then compares state, toasts and action counts. The handlers are shared between the
 * tests, while their data are read from the store. A fault has to be set before the fetch that it
 * is to hit.
 */
import { sendRequest } from '#/api/client/http';
import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import { registerTokenProvider } from '#/api/client/token';
import { settings } from '#/settings';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { REDIRECT_TO_LOGIN } from '../router';
import { assembleDuck } from '../store/assembleDuck';
import { getToasts } from '../toasts';

import { fetchAndSelectHandler, fetchUpdateAndSelectHandler } from './fetchAndSelect';
import { clearGlobalFetchStates, UNDEFINED_NETWORK_ERROR } from './globalFetchState';
import { simpleApiHandler } from './simpleApiHandler';

type Info = { id: number; name: string };

/**
 * The handlers that send a request all use this route, so one fault hits whichever of them a test
 * picks. `loadInfo` gives the path without `/invest/api`, while `chat` writes it out because it
 * passes a whole address.
 */
const ROUTE = 'GET /invest/api/account/info';
/**
 * Compared literally with the titles of toasts, so a new wording has to be entered here as well.
 */
const CONNECTION = 'Ошибка подключения. Пожалуйста, повторите запрос позже.';
const MAINTENANCE =
  'В данный момент ведутся технические работы. Пожалуйста, повторите запрос позже.';

const loadInfo = () => apiGetRequest<ApiResponse<Info>>('/account/info');
const info = simpleApiHandler('tested', 'info', loadInfo);
/**
 * `selectResult` returns an object even without data, namely `{ owner: undefined }`. The test
 * about a refusal depends on this.
 */
const wrapped = simpleApiHandler('tested', 'wrapped', loadInfo, {
  selectResult: ({ data }) => ({ owner: data?.name }),
});
const guarded = simpleApiHandler('tested', 'guarded', loadInfo, {
  errorHandler: { skipAccessDeniedHandling: true },
});
/**
 * Gives up after 50 ms, so the case with a delay of 60 000 ms ends quickly and without an answer.
 */
const hurried = simpleApiHandler('tested', 'hurried', () =>
  apiGetRequest<ApiResponse<Info>>('/account/info', { timeout: 50 }),
);

/** Always asks the sandbox, which stands for an outside service once the platform has another address. */
const chat = simpleApiHandler('tested', 'chat', () =>
  sendRequest<ApiResponse>({
    method: 'GET',
    address: `${platform.current.address}/invest/api/account/info`,
  }),
);
/** Gets its data at once, without a request. */
const immediate = simpleApiHandler('tested', 'immediate', function* answerAtOnce() {
  return { status: 'OK', data: 'here' };
});

/**
 * May stand below `chat`, which reads `platform.current` only when it sends its request.
 */
const platform = useSandbox();
const log = useLog();

async function start() {
  const app = await startStore(
    assembleDuck('tested', [info, wrapped, guarded, hurried, chat, immediate]),
  );
  const { store, until } = app;
  const read = () => info.selector(store.getState());
  // Call it after the dispatch: a handler that hasn't begun is idle too, and the wait would end at
  // once. It needs `isFetching` alone, so it takes handlers with any type of data.
  const untilIdle = ({ isFetching }: Pick<typeof info, 'isFetching'> = info) =>
    until((state) => !isFetching(state));
  const toasts = () => getToasts(store.getState()).map(({ title }) => title);
  return { ...app, read, untilIdle, toasts };
}

const requestCount = () => platform.current.requests.length;

it('a resource is loaded once, again by `fetchUpdate`, and is empty after a global reset', async () => {
  const { store, read, untilIdle, countOf } = await start();
  store.dispatch(info.fetch());
  // Joins the running request, while the third `fetch` below finds stored data. Neither sends
  // anything, so both counts stay at 1.
  store.dispatch(info.fetch());
  await untilIdle();
  store.dispatch(info.fetch());
  expect(read()).toMatchObject({ id: expect.any(Number), name: expect.any(String) });
  expect([requestCount(), countOf('tq/tested/FETCH_DONE_INFO')]).toEqual([1, 1]);

  store.dispatch(info.fetchUpdate());
  // Read without waiting: the state changes during the dispatch, and the old data stay readable
  // while new ones load.
  expect([info.state(store.getState()), Boolean(read())]).toEqual(['fetching', true]);
  await untilIdle();
  expect(requestCount()).toBe(2);

  store.dispatch(clearGlobalFetchStates());
  expect([info.state(store.getState()), read()]).toEqual(['new', null]);
});

/**
 * The cases spread this and name only what differs. As `toEqual` compares all four fields, a case
 * also proves that the other effects are absent.
 */
const nothing = { toasts: [], signIns: 0, serverErrors: 0, loggedErrors: 0 };

describe('a load that fails', () => {
  // Every case ends in an error without data; they differ in who learns of it. With 503, for
  // example, there is one toast and one server error, with 400 the same toast but no server error.
  // A 401 leads to the sign-in for `info`, but only to a toast for `chat`.
  it.each([
    {
      name: 'with an answer of 503 leads to a toast, and counts as a server error',
      fault: { status: 503 },
      handler: info,
      effects: { ...nothing, toasts: [MAINTENANCE], serverErrors: 1, loggedErrors: 1 },
    },
    {
      name: 'with an answer of 400 leads to a toast',
      fault: { status: 400 },
      handler: info,
      effects: { ...nothing, toasts: [MAINTENANCE], loggedErrors: 1 },
    },
    {
      name: 'with an answer of 404 leads to nothing',
      fault: { status: 404 },
      handler: info,
      effects: nothing,
    },
    {
      name: 'with an answer of 401 leads to the sign-in',
      fault: { status: 401 },
      handler: info,
      effects: { ...nothing, signIns: 1 },
    },
    {
      name: 'with an answer of 401 to a request without a token ends no session',
      fault: { status: 401 },
      handler: chat,
      effects: { ...nothing, toasts: [MAINTENANCE], loggedErrors: 1 },
    },
    {
      name: 'with an answer of 403 is only logged with `skipAccessDeniedHandling`',
      fault: { status: 403 },
      handler: guarded,
      effects: { ...nothing, loggedErrors: 1 },
    },
    {
      name: 'with a lost connection leads to a toast of its own',
      fault: { lose: 'answer' },
      handler: info,
      effects: { ...nothing, toasts: [CONNECTION], loggedErrors: 1 },
    },
    {
      name: 'without an answer is only logged',
      fault: { delay: 60_000 },
      handler: hurried,
      effects: { ...nothing, loggedErrors: 1 },
    },
  ] as const)('$name', async ({ fault, handler, effects }) => {
    const { store, untilIdle, toasts, countOf } = await start();
    platform.current.interfere(ROUTE, fault);
    store.dispatch(handler.fetch());
    await untilIdle(handler);
    const state = store.getState();
    expect([handler.isError(state), handler.ready(state)]).toEqual([true, false]);
    expect({
      toasts: toasts(),
      signIns: countOf(REDIRECT_TO_LOGIN),
      serverErrors: countOf(UNDEFINED_NETWORK_ERROR),
      loggedErrors: log.filter(({ level }) => level === 'error').length,
    }).toEqual(effects);
  });
});

it('a failure of an outside service does not count as a server error of the platform', async () => {
  const { store, untilIdle, toasts, countOf } = await start();
  platform.current.interfere(ROUTE, { status: 502 });
  // `chat` still reaches the sandbox, because it builds its address from `platform.current`. Only
  // the comparison with the platform's address now turns out differently, so the 502 shows a toast
  // but isn't counted.
  settings.platformAddress = 'https://platform.example';
  store.dispatch(chat.fetch());
  await untilIdle(chat);
  expect([toasts(), countOf(UNDEFINED_NETWORK_ERROR)]).toEqual([[MAINTENANCE], 0]);
});

it('the toast about a lost connection closes as soon as the platform answers', async () => {
  const { store, untilIdle, toasts } = await start();
  // Looks at the render state, because a closed toast is still in the list.
  const stages = () => getToasts(store.getState()).map(({ renderState }) => renderState);
  platform.current.interfere(ROUTE, { lose: 'request', times: 1 });
  store.dispatch(info.fetch());
  await untilIdle();
  expect(toasts()).toEqual([CONNECTION]);
  // After a lost connection, a plain `fetch` sends a new request. `times: 1` has used up the
  // fault, so this one is answered.
  store.dispatch(info.fetch());
  await untilIdle();
  await answered(platform.current.requests.at(-1));
  expect(stages()).toEqual(['closed']);
});

it('without an access token, nothing is sent and the investor is led to the sign-in once', async () => {
  const { store, untilIdle, toasts, countOf } = await start();
  registerTokenProvider(async () => null);
  store.dispatch(info.fetch());
  await untilIdle();
  expect(info.error(store.getState())).toBe('Access denied');
  expect([requestCount(), countOf(REDIRECT_TO_LOGIN), toasts()]).toEqual([0, 1, []]);
});

it('an answer with an error is kept, and `fetch` does not request it again', async () => {
  const { store, untilIdle } = await start();
  const undo = platform.current.interfere(ROUTE, {
    status: 200,
    body: { status: 'error', error: 'Счёт закрыт' },
  });
  store.dispatch(info.fetch());
  await untilIdle();
  // Without the fault, a second request would bring good data. The kept error and the count of 1
  // thus show that none was sent.
  undo();
  store.dispatch(info.fetch());
  expect([info.error(store.getState()), info.state(store.getState()), requestCount()]).toEqual([
    'Счёт закрыт',
    'ready',
    1,
  ]);
});

it('a refusal brings no data, even if `selectResult` would make a record of it', async () => {
  const { store, untilIdle } = await start();
  platform.current.interfere(ROUTE, { body: { status: 'error', error: 'Счёт закрыт' } });
  store.dispatch(wrapped.fetch());
  await untilIdle(wrapped);
  const state = store.getState();
  expect([wrapped.selector(state), wrapped.refusal(state)]).toEqual([null, 'Счёт закрыт']);
});

describe('a late answer is dropped', () => {
  it.each([
    ['has data', {}],
    ['refuses access', { status: 401 }],
    ['reports a server error', { status: 500 }],
  ])('when it %s and comes after a global reset', async (_, fault) => {
    const { store, read, toasts, countOf } = await start();
    platform.current.interfere(ROUTE, { delay: 40, ...fault });
    // Not awaited here, since the reset has to come while the answer is still held back for 40 ms.
    const waiting = store.runSaga(() => fetchUpdateAndSelectHandler(info));
    store.dispatch(clearGlobalFetchStates());
    await expect(waiting).rejects.toThrow('No response');
    expect([read(), info.state(store.getState())]).toEqual([null, 'new']);
    expect([toasts(), countOf(REDIRECT_TO_LOGIN)]).toEqual([[], 0]);
  });

  it('when a later request was answered first', async () => {
    const { store, read, untilIdle } = await start();
    platform.current.interfere(ROUTE, {
      delay: 100,
      times: 1,
      status: 200,
      body: { status: 'OK', data: { name: 'old' } },
    });
    store.dispatch(info.fetch());
    // The fault holds for one request only. Without this wait, the second request might be the one
    // that gets the delayed answer.
    await eventually(() => requestCount() === 1);
    store.dispatch(info.fetchUpdate());
    await untilIdle();
    // Only now has the late answer gone out. Its data have no `id`, so a numeric `id` shows that
    // they didn't replace the newer ones.
    await answered(platform.current.requests[0]);
    expect(read()).toMatchObject({ id: expect.any(Number) });
  });
});

describe('a task that waits for the data', () => {
  it('shares a running fetch, and gets stored data without a request', async () => {
    const { store, read } = await start();
    store.dispatch(info.fetch());
    const given = await store.runSaga(() => fetchAndSelectHandler(info));
    // `toBe` demands the very object in the store, not an equal copy.
    expect(given).toBe(read());
    await store.runSaga(() => fetchAndSelectHandler(info));
    expect(requestCount()).toBe(1);
  });

  it('gets data that arrive at once', async () => {
    const { store } = await start();
    expect(await store.runSaga(() => fetchUpdateAndSelectHandler(immediate))).toBe('here');
  });

  it('tries as often as `maxAttemptsCount` says, then throws the error', async () => {
    const { store } = await start();
    platform.current.interfere(ROUTE, { status: 500, times: 2 });
    const attempts: number[] = [];
    function* stateUpdater({ attemptNumber }: { attemptNumber: number }) {
      attempts.push(attemptNumber);
    }
    const options = { maxAttemptsCount: 3, delayBetweenAttemptsInMs: 5, stateUpdater };
    const given = await store.runSaga(() => fetchAndSelectHandler(info, options));
    expect(given).toMatchObject({ id: expect.any(Number) });
    // Two failures and a success make three attempts, but the updater runs four times, beginning
    // with 0.
    expect(attempts).toEqual([0, 1, 2, 3]);

    // Without `times` the fault lasts, so both attempts fail. `fetchUpdateAndSelectHandler` is
    // needed because data are stored by now, and `fetchAndSelectHandler` would return them without
    // a request.
    platform.current.interfere(ROUTE, { status: 500 });
    await expect(
      store.runSaga(() => fetchUpdateAndSelectHandler(info, { ...options, maxAttemptsCount: 2 })),
    ).rejects.toThrow('status code 500');
  });
});
