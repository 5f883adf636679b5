/*
 * Checks what happens when fetches of the same data overlap. The requests are promises that the
 * test settles by hand, so it can let answers arrive in either order, fail, or come after a global
 * reset. The same cases run against a single resource and against one item of a collection, since
 * both must follow the same rules. A last test covers debounced requests, where a newer call makes
 * an older one end without an answer.
 */
import type { ApiResponse } from '#/api/client/request';
import { withDebounce } from '#/api/client/withDebounce';
import { startStore, useLog } from '#test/testStore';

import { assembleDuck } from '../store/assembleDuck';
import type { StoreState } from '../store/types';

import { collectionApiHandler } from './collectionApiHandler';
import { fetchUpdateAndSelectFromCollection } from './fetchAndSelect';
import { clearGlobalFetchStates } from './globalFetchState';
import { simpleApiHandler } from './simpleApiHandler';

useLog();

type Answer = ApiResponse<string>;

/** The requests of a test. Each waits until the test answers it, or lets it fail. */
const requests: { answer: (answer: Answer) => void; fail: (error: Error) => void }[] = [];
// Empties the shared array in place, so that index 0 is the first request of the current test.
beforeEach(() => requests.splice(0));

const request = () =>
  new Promise<Answer>((answer, fail) => {
    requests.push({ answer, fail });
  });

const rate = simpleApiHandler('tested', 'rate', request);
const previews = collectionApiHandler('tested', 'previews', (_loan: number) => request());
/**
 * All loans share this one debounced function, so a call for one loan can replace the waiting call
 * for another.
 */
const searches = collectionApiHandler(
  'tested',
  'searches',
  withDebounce(async (loan: number) => ({ status: 'OK', data: `loan ${loan}` }), 10),
);
const duck = assembleDuck('tested', [rate, previews, searches]);

const LOAN = 7;

describe.each([
  {
    name: 'a resource',
    fetch: rate.fetchUpdate,
    isFetching: rate.isFetching,
    getData: rate.selector,
  },
  {
    name: 'an item of a collection',
    fetch: () => previews.fetchUpdate(LOAN),
    isFetching: (state: StoreState) => previews.internalSelector(state)[LOAN]?.fetching,
    getData: (state: StoreState) => previews.selector(state)[LOAN],
  },
])('$name that is loaded again before the answer has come', ({ fetch, isFetching, getData }) => {
  // Starts two forced fetches, optionally with an action between them, and returns a function that
  // settles the request with the given index. Without a price, that request fails.
  async function requestTwice(between?: { type: string }) {
    const { store } = await startStore(duck);
    store.dispatch(fetch());
    if (between) {
      store.dispatch(between);
    }
    store.dispatch(fetch());
    return async (index: number, price?: string) => {
      if (price) {
        requests[index]!.answer({ status: 'OK', data: price });
      } else {
        requests[index]!.fail(new Error('no connection'));
      }
      // A timer runs after the pending promise callbacks, so the handler has dealt with the answer
      // before the state is read.
      await new Promise((resolve) => setTimeout(resolve, 0));
      const state = store.getState();
      return [isFetching(state) ? 'waits' : 'done', getData(state)];
    };
  }

  it('waits for the latest answer', async () => {
    const answer = await requestTwice();
    // The older answer is already shown, but the fetch counts as running until the newer one is
    // in.
    expect(await answer(0, '98 %')).toEqual(['waits', '98 %']);
    expect(await answer(1, '99 %')).toEqual(['done', '99 %']);
  });

  it('no longer waits when the latest request has failed', async () => {
    const answer = await requestTwice();
    expect(await answer(0, '98 %')).toEqual(['waits', '98 %']);
    // The failure ends the waiting and leaves the price from the first answer in place.
    expect(await answer(1)).toEqual(['done', '98 %']);
  });

  it('drops an older answer that comes last', async () => {
    const answer = await requestTwice();
    expect(await answer(1, '99 %')).toEqual(['done', '99 %']);
    // Request 1 was sent later, so its price must survive the late answer to request 0.
    expect(await answer(0, '98 %')).toEqual(['done', '99 %']);
  });

  it('drops the answer to a request from before a global reset', async () => {
    // The reset falls between the two fetches. The answer to request 0 must not end the waiting
    // for request 1, which belongs to the time after it.
    const answer = await requestTwice(clearGlobalFetchStates());
    expect((await answer(0, '98 %'))[0]).toBe('waits');
    expect(await answer(1, '99 %')).toEqual(['done', '99 %']);
  });
});

it('an item whose delayed request was replaced by one for another item is not waited for any more', async () => {
  const { store, until } = await startStore(duck);
  const waiting = store.runSaga(() => fetchUpdateAndSelectFromCollection(searches, 1));
  // Comes within the 10 milliseconds of the debounce, so the request for item 1 is never sent. Its
  // run must still end, or the item would stay marked as fetching and the task would wait forever.
  store.dispatch(searches.fetchUpdate(2));
  await expect(waiting).rejects.toThrow('No response');
  expect(searches.internalSelector(store.getState())).toMatchObject({
    1: { fetching: false },
    2: { fetching: true },
  });

  // A newer request for the same item goes on in its place.
  store.dispatch(searches.fetchUpdate(2));
  await until((state) => searches.internalSelector(state)[2]?.fetching === false);
  // Item 1 has no entry, because a run without an answer changes only the fetch state.
  expect(searches.selector(store.getState())).toEqual({ 2: 'loan 2' });
});
