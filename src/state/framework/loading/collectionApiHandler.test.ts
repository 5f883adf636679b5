/*
 * These tests drive a collection handler inside a started store, with the sandbox platform
 * answering its requests. Actions go in through `dispatch`, or through a task that fetches one
 * item and rejects with the error text when the fetch fails. The results are then read back from
 * two places that change separately: the items themselves and the fetch state of each key. Several
 * tests depend on that separation, because a failed or refused load changes the fetch state and
 * leaves the items alone.
 */
import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import { startStore, useLog, useSandbox } from '#test/testStore';

import { assembleDuck } from '../store/assembleDuck';

import { collectionApiHandler } from './collectionApiHandler';
import { fetchUpdateAndSelectFromCollection } from './fetchAndSelect';
import { clearGlobalFetchStates } from './globalFetchState';

type Details = { schedule: { id: number }[]; note?: string };

const details = collectionApiHandler(
  'tested',
  'DETAILS',
  (id: number | string) => apiGetRequest<ApiResponse<Details>>(`/portfolio/loans/${id}/details`),
  { stateKey: 'loan_details' },
);

const platform = useSandbox();
useLog();

async function start() {
  const app = await startStore(assembleDuck('tested', [details]));
  const { store, until } = app;
  const [first, second] = platform.current.world.accounts[0].contracts.map(({ id }) => id);
  const ids = { first: first!, second: second! };
  // Forces a request even if the item is there. The default options allow one attempt, so a
  // failure rejects at once instead of waiting for a retry.
  const load = (id: number) => store.runSaga(() => fetchUpdateAndSelectFromCollection(details, id));
  // `items` shows only what is in `data`. Items from before a global reset are kept in `last`, and
  // so don't appear here.
  const state = () => ({
    items: Object.keys(details.selector(store.getState())).map(Number),
    fetches: details.internalSelector(store.getState()),
  });
  const untilReady = (id: number) => until((tree) => details.internalSelector(tree)[id]?.ready);
  return { ...app, ids, load, state, untilReady };
}

it('a number and the same number as a text are the same key, whose item is loaded once', async () => {
  const { store, ids, untilReady, state } = await start();
  store.dispatch(details.fetch(ids.first));
  store.dispatch(details.fetch(String(ids.first)));
  store.dispatch(details.fetch(ids.second));
  await Promise.all([untilReady(ids.first), untilReady(ids.second)]);
  // By now the item is there, so this fetch sends nothing, just as the one with the text key
  // joined the running request: four fetches, two requests.
  store.dispatch(details.fetch(ids.first));
  expect(new Set(state().items)).toEqual(new Set([ids.first, ids.second]));
  expect(platform.current.requests).toHaveLength(2);
});

it('an answer without data removes its own item, but not if the platform refuses to give the item', async () => {
  const { ids, load, state } = await start();
  await load(ids.first);
  await load(ids.second);
  const route = `GET /invest/api/portfolio/loans/${ids.first}/details`;
  platform.current.interfere(route, { body: { status: 'error', error: 'Занято' }, times: 1 });
  await expect(load(ids.first)).rejects.toThrow('Занято');
  expect(state().items).toEqual([ids.first, ids.second]);
  expect(state().fetches[ids.first]).toMatchObject({ ready: true, error: 'Занято' });

  // An answer that isn't an error but has no data reaches `replaceItem` with `undefined`, which
  // removes the key.
  platform.current.interfere(route, { body: { status: 'OK' } });
  await load(ids.first);
  expect(state().items).toEqual([ids.second]);
});

it('an item whose load has failed is loaded by the next `fetch`', async () => {
  const { store, ids, load, state, untilReady } = await start();
  platform.current.interfere('GET /invest/api/portfolio/loans/{id}/details', {
    status: 500,
    times: 1,
  });
  await expect(load(ids.first)).rejects.toThrow('500');
  expect(state().fetches[ids.first]).toMatchObject({ fetching: false });
  // A failed request leaves `ready` unset, unlike a refusal, so a fetch without force asks again.
  store.dispatch(details.fetch(ids.first));
  await untilReady(ids.first);
  expect(state().items).toEqual([ids.first]);
});

it('a global reset removes all items, and drops answers that are still to come', async () => {
  const { store, ids, load, state } = await start();
  await load(ids.first);
  const waiting = load(ids.second);
  // The reset empties `internal` while the second request is still open. Its run then ends without
  // writing any state, and only the FETCH_ERROR action tells the waiting task.
  store.dispatch(clearGlobalFetchStates());
  await expect(waiting).rejects.toThrow('No response');
  expect(state()).toEqual({ items: [], fetches: {} });
});

it('`partialUpdate` changes some fields of an item, also of one that a global reset has made old, or adds the item', async () => {
  const { store, ids } = await start();
  store.dispatch(details.partialUpdate(ids.first, { note: 'a' }));
  store.dispatch(details.partialUpdate(ids.first, { schedule: [] }));
  // Without fields the reducer returns the record as it is.
  store.dispatch(details.partialUpdate(ids.first));
  const item = () => details.selector(store.getState())[ids.first];
  expect(item()).toEqual({ note: 'a', schedule: [] });
  store.dispatch(clearGlobalFetchStates());
  // The reset has moved the item to `last`. `changeItem` takes the missing `schedule` from there,
  // so the item doesn't shrink to its note.
  store.dispatch(details.partialUpdate(ids.first, { note: 'b' }));
  expect(item()).toEqual({ note: 'b', schedule: [] });
});
