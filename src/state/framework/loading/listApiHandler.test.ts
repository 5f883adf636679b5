/*
 * Drives two list handlers through a store against a simulated platform, and checks the rows,
 * flags and requests that result. `start` puts both into one state module and hands out the
 * platform's array of contracts, which a test changes between two loads as if loans had come or
 * gone. `interfere` has to be called before the action whose request it should spoil. Tests wait
 * until the list is idle before they judge the outcome, and `queries` tells them what was sent.
 * The tests of addresses need no store.
 */
import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import { registerTokenProvider } from '#/api/client/token';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { REDIRECT_TO_LOGIN } from '../router';
import { assembleDuck } from '../store/assembleDuck';
import { getToasts } from '../toasts';

import { asUnasked } from './fetchMarks';
import { clearGlobalFetchStates } from './globalFetchState';
import { listApiHandler } from './listApiHandler';
import { buildListFilterQueryProps, buildListQueryProps, type ListConfig } from './listQuery';
import { ListHandlerMode } from './listState';

type Loan = { id: number; company: string; status: string };
type Answer = ApiResponse<Loan[]> & { total: number };
type Loading = Pick<typeof loans, 'isFetching' | 'isFetchingExtra'>;

const ROUTE = 'GET /invest/api/portfolio/loans';
/**
 * Has to equal the default page size of `listApiHandler`, because `loans` sets no `defaultLimit`
 * of its own.
 */
const PAGE = 20;

const loans = listApiHandler(
  'tested',
  'loans',
  ({ resolveUrl }) => apiGetRequest<Answer>(resolveUrl('/portfolio/loans')),
  { keyOf: ({ id }) => id },
);
/**
 * Asks the same route as `loans`, but a further page replaces the rows, and 50 instead of 20 make
 * a page.
 */
const pages = listApiHandler(
  'tested',
  'pages',
  ({ resolveUrl }) => apiGetRequest<Answer>(resolveUrl('/portfolio/loans')),
  { mode: ListHandlerMode.Pages, defaultLimit: 50 },
);

const platform = useSandbox();
const log = useLog();

async function start() {
  const app = await startStore(assembleDuck('tested', [loans, pages]));
  const { store, until } = app;
  const rows = () => loans.selector(store.getState());
  // A list may be busy under either flag, so both have to be down. A test of `pages` must pass
  // that handler: `loans` is idle then, and the wait would end too early.
  const untilIdle = ({ isFetching, isFetchingExtra }: Loading = loans) =>
    until((state) => !isFetching(state) && !isFetchingExtra(state));
  const dispatchAndWait = async (action: { type: string }, handler?: Loading) => {
    store.dispatch(action);
    await untilIdle(handler);
  };
  const account = platform.current.world.accounts[0];
  return { ...app, rows, untilIdle, dispatchAndWait, contracts: account.contracts };
}

/** The queries of all requests, without their page size. */
const queries = () => platform.current.requests.map(({ query: { limit: _, ...query } }) => query);

const onlyActive: ListConfig = { filter: [{ field: 'status', values: ['active'] }] };

it('a list grows page by page until it is complete', async () => {
  const { store, rows, dispatchAndWait, contracts, countOf } = await start();
  await dispatchAndWait(loans.fetch());
  expect([rows().length, loans.isCompleted(store.getState())]).toEqual([PAGE, false]);
  while (!loans.isCompleted(store.getState())) {
    await dispatchAndWait(loans.fetchNext());
  }
  // Equal numbers of distinct ids and contracts show that no loan was skipped between two pages.
  expect(new Set(rows().map(({ id }) => id)).size).toBe(contracts.length);
  expect(countOf(loans.ALL_DONE)).toBe(1);

  // Neither action may send anything now, since the rows are there and the list is complete.
  // `fetchUpdate` has `force` and loads all the same, from the first page, so that 20 rows remain.
  const { length } = platform.current.requests;
  await dispatchAndWait(loans.fetch());
  await dispatchAndWait(loans.fetchNext());
  expect(platform.current.requests).toHaveLength(length);
  await dispatchAndWait(loans.fetchUpdate());
  expect(rows()).toHaveLength(PAGE);
});

it('null rows are left out, but a page that is full with them is not the last', async () => {
  const { store, rows, dispatchAndWait, contracts } = await start();
  // One null and the contracts 1 to 19 make 20 entries, a full page. 19 rows are left, and if the
  // list counted these instead, it would take the page for the last one.
  const data = [null, ...contracts.slice(1, PAGE)];
  platform.current.interfere(ROUTE, { body: { status: 'OK', data } });
  await dispatchAndWait(loans.fetch());
  expect([rows().length, loans.isCompleted(store.getState())]).toEqual([PAGE - 1, false]);
});

it('a row that has moved to the next page meanwhile is shown only once', async () => {
  const { rows, dispatchAndWait, contracts } = await start();
  await dispatchAndWait(loans.fetch());
  const newLoan = { ...contracts[0]!, id: 1, company: 'новая' };
  // Moves all loans down by one, so the page at offset 20 begins with the loan that was at place
  // 19 and is already shown. Of 20 + 20 rows, 39 differ.
  contracts.unshift(newLoan);
  await dispatchAndWait(loans.fetchNext());
  expect(rows()).toHaveLength(2 * PAGE - 1);
  expect(new Set(rows().map(({ id }) => id)).size).toBe(2 * PAGE - 1);
});

it('after a reload, further rows stay until their pages have come again, and none is there twice', async () => {
  const { store, dispatchAndWait, contracts } = await start();
  const idsShown = () => loans.shownSelector(store.getState()).map(({ id }) => id);
  for (const action of [loans.fetch(), loans.fetchNext(), loans.fetchNext()]) {
    await dispatchAndWait(action);
  }
  // One loan is new, another has been sold, and a third one comes earlier than before.
  contracts.unshift({ ...contracts[0]!, id: 1 }, contracts.splice(50, 1)[0]!);
  // Two loans were put in front, so place 45 now has the one that was at 43. That is beyond the
  // first page, and the list can't notice the sale before it loads the third page again.
  const [sold] = contracts.splice(45, 1);
  const ids = contracts.map(({ id }) => id);

  store.dispatch(clearGlobalFetchStates());
  await dispatchAndWait(loans.fetch());
  expect(idsShown().slice(0, PAGE)).toEqual(ids.slice(0, PAGE));
  expect(idsShown()).toContain(sold!.id);
  // The three pages had 60 rows. More than 58 must still be there, though only 20 have been loaded
  // again.
  expect(idsShown().length).toBeGreaterThan(2.9 * PAGE);
  expect(new Set(idsShown()).size).toBe(idsShown().length);

  await dispatchAndWait(loans.fetchNext());
  await dispatchAndWait(loans.fetchNext());
  expect(idsShown()).toEqual(ids.slice(0, 3 * PAGE));
  // Older rows may not match the new filter, so they must not follow its first page.
  await dispatchAndWait(loans.updateConfig(onlyActive));
  expect(idsShown()).toHaveLength(PAGE);
});

it('after a reload, a row deep in the list keeps its place though others have changed theirs, unless some are gone', async () => {
  const { store, dispatchAndWait, contracts } = await start();
  for (const action of [loans.fetch(), loans.fetchNext(), loans.fetchNext()]) {
    await dispatchAndWait(action);
  }
  const { id } = contracts[55]!;
  const placeAfterReload = async () => {
    store.dispatch(clearGlobalFetchStates());
    await dispatchAndWait(loans.fetch());
    return loans.shownSelector(store.getState()).findIndex((row) => row.id === id);
  };
  // The first page now brings the loans from places 49 to 30. Those from 0 to 19 have left it but
  // still exist, so they must stay among the older rows. Then 20 new rows, the 30 loans from 0 to
  // 29 and the 5 from 50 to 54 precede the row: 55 as before.
  contracts.splice(0, 50, ...contracts.slice(0, 50).toReversed());
  expect(await placeAfterReload()).toBe(55);
  // Loads the second and third page again, so that the next reload starts from 60 fresh rows.
  await dispatchAndWait(loans.fetchNext());
  await dispatchAndWait(loans.fetchNext());
  // One loan fewer in front moves the row from 55 to 54. The sold one must not linger among the
  // older rows.
  const [sold] = contracts.splice(0, 1);
  expect(await placeAfterReload()).toBe(54);
  expect(loans.shownSelector(store.getState())).not.toContainEqual(sold);
});

describe('while a request runs', () => {
  it('a new filter is requested next, and rows that do not match it are never shown', async () => {
    const { store, rows, untilIdle, until, countOf } = await start();
    store.dispatch(loans.fetch());
    store.dispatch(loans.updateConfig({ search: 'а' }));
    store.dispatch(loans.updateConfig(onlyActive));
    let hasShownOthers = false;
    // Looks after each change of the store, because a check at the end would miss rows that were
    // shown only for a moment.
    store.subscribe(() => {
      hasShownOthers ||= rows().some(({ status }) => status !== 'active');
    });
    await untilIdle();
    // An empty list would pass the check for foreign rows as well, so the test needs some rows to
    // judge.
    await until(() => rows().length > 0);
    expect(hasShownOthers).toBe(false);
    expect(queries()).toHaveLength(2);
    expect(queries()[1]).toMatchObject({ offset: '0', filter: JSON.stringify(onlyActive.filter) });
    // Two requests were sent but only one counts as done: the answer to the outdated configuration
    // isn't reported.
    expect(countOf(loans.FETCH_DONE)).toBe(1);
  });

  it('neither a refresh at the same moment nor an equal configuration leads to another request', async () => {
    const { store, untilIdle } = await start();
    store.dispatch(loans.fetch());
    store.dispatch(loans.fetchUpdate());
    store.dispatch(loans.updateConfig({ offset: 0, limit: undefined }));
    store.dispatch(loans.updateConfig({ offset: 0, limit: undefined, search: 'а' }));
    // Takes back the search of the line before while the request still runs. What counts is the
    // configuration at its end, which equals the one it was sent with.
    store.dispatch(loans.updateConfig({ offset: 0, limit: undefined, search: undefined }));
    await untilIdle();
    store.dispatch(loans.updateConfig({ filter: undefined }));
    expect(queries()).toEqual([{ offset: '0' }]);
  });

  it('a refresh waits until it has ended, and is sent once however often it was asked for', async () => {
    const { store, rows, dispatchAndWait, untilIdle } = await start();
    await dispatchAndWait(loans.fetch());
    store.dispatch(loans.fetchNext());
    // In the same turn of the event loop, the refresh would count as part of the running request.
    await new Promise((resolve) => setTimeout(resolve, 2));
    store.dispatch(loans.fetchUpdate());
    store.dispatch(loans.fetchUpdate());
    store.dispatch(loans.fetchNext());
    // Only a further page is being loaded at this moment, but the waiting refresh already counts
    // as fetching.
    expect(loans.isFetching(store.getState())).toBe(true);
    await untilIdle();
    expect(queries().map(({ offset }) => offset)).toEqual(['0', '20', '0']);
    expect(rows()).toHaveLength(PAGE);
  });

  it('a global reset lets the list load again at once, and drops the old answer', async () => {
    const { store, rows, untilIdle } = await start();
    // Only the first request gets this late answer with a single foreign row; the one after the
    // reset is answered normally.
    platform.current.interfere(ROUTE, {
      delay: 100,
      times: 1,
      status: 200,
      body: { status: 'OK', data: [{ id: 1, company: 'чужая' }] },
    });
    store.dispatch(loans.fetch());
    store.dispatch(loans.fetchUpdate());
    // The reset has to come after the request was sent, or there would be no old answer to drop.
    await eventually(() => queries().length === 1);
    store.dispatch(clearGlobalFetchStates());
    store.dispatch(loans.fetch());
    await untilIdle();
    // The new rows are there before the delayed answer. Without waiting for it, the test would end
    // before that answer could replace them.
    await answered(platform.current.requests[0]);
    expect(queries()).toHaveLength(2);
    expect(rows()).toHaveLength(PAGE);
  });
});

describe('a load that fails', () => {
  // The faults have no `times`, so they hit both loads of the test. Each refusal leads to a
  // sign-in of its own, hence 2, whereas two equal failures leave a single toast.
  it.each([
    {
      name: 'with an answer that reports an error',
      fault: { status: 200, body: { status: 'error', error: 'Сбой' } },
      toasts: 1,
      signIns: 0,
    },
    {
      name: 'with a record in place of the rows',
      fault: { status: 200, body: { status: 'OK', data: {} } },
      toasts: 1,
      signIns: 0,
    },
    { name: 'with a server error', fault: { status: 500 }, toasts: 1, signIns: 0 },
    { name: 'with a refusal', fault: { status: 403 }, toasts: 0, signIns: 2 },
  ])(
    '$name keeps the rows, and leads to a toast or to the sign-in',
    async ({ fault, toasts, signIns }) => {
      const { store, rows, dispatchAndWait, countOf } = await start();
      await dispatchAndWait(loans.fetch());
      platform.current.interfere(ROUTE, fault);
      await dispatchAndWait(loans.fetchNext());
      await dispatchAndWait(loans.fetchUpdate());
      const state = store.getState();
      expect(rows()).toHaveLength(PAGE);
      // A failed page must not mark the list as completed, or `fetchNext` would never ask for it
      // again.
      expect([loans.state(state), loans.isCompleted(state)]).toEqual(['ready', false]);
      expect(getToasts(state)).toHaveLength(toasts);
      expect(countOf(REDIRECT_TO_LOGIN)).toBe(signIns);
    },
  );

  it.each([
    ['that the app makes by itself is kept quiet, while its rows are shown', false, 0],
    ['is told of if a pull has joined it', true, 1],
  ])('%s', async (_, isPulled, toasts) => {
    const { store, untilIdle, dispatchAndWait } = await start();
    await dispatchAndWait(loans.fetch());
    store.dispatch(clearGlobalFetchStates());
    platform.current.interfere(ROUTE, { status: 500 });
    store.dispatch(asUnasked(loans.fetch()));
    if (isPulled) {
      // Joins the running reload instead of sending another request, but makes it one that the
      // investor has asked for. So there are two requests in both cases, and only the toast
      // differs.
      store.dispatch(loans.fetchUpdate());
    }
    await untilIdle();
    expect(queries()).toHaveLength(2);
    expect(getToasts(store.getState())).toHaveLength(toasts);
    // Whoever sees none of the old rows has to know why there are none.
    expect([
      loans.hasFailed(loans.showLast(store.getState())),
      loans.hasFailed(store.getState()),
    ]).toEqual([isPulled, true]);
  });

  it('keeps the rows of the last filter, until the next page replaces them', async () => {
    const { store, rows, dispatchAndWait } = await start();
    await dispatchAndWait(loans.fetch());
    platform.current.interfere(ROUTE, { status: 500, times: 1 });
    await dispatchAndWait(loans.updateConfig(onlyActive));
    expect(rows()).toHaveLength(PAGE);
    await dispatchAndWait(loans.fetchNext());
    // The next page isn't asked for at offset 20, because the 20 rows shown belong to the old
    // filter. The new one has to begin at 0.
    expect(queries().map(({ offset }) => offset)).toEqual(['0', '0', '0']);
    expect(new Set(rows().map(({ status }) => status))).toEqual(new Set(['active']));
    expect(loans.isFetching(store.getState())).toBe(false);
  });

  // In the second case two pages of 20 rows were loaded, and `showLast` still shows these 40 after
  // the failure. The reset record itself is empty, so `fetchNext` starts at offset 0 and not at
  // 40.
  it.each([
    { name: 'when the list opens', before: [], rowCount: 0 },
    { name: 'after a global reset', before: [loans.fetch(), loans.fetchNext()], rowCount: 40 },
  ])('$name is repeated by `fetchNext`, from the first page on', async ({ before, rowCount }) => {
    const { store, dispatchAndWait } = await start();
    for (const action of before) {
      await dispatchAndWait(action);
    }
    store.dispatch(clearGlobalFetchStates());
    platform.current.interfere(ROUTE, { status: 500, times: 1 });
    await dispatchAndWait(loans.fetch());
    const seen = loans.showLast(store.getState());
    expect([loans.hasFailed(seen), loans.shownSelector(seen).length]).toEqual([true, rowCount]);
    await dispatchAndWait(loans.fetchNext());
    expect([queries().at(-1), loans.hasFailed(store.getState())]).toEqual([{ offset: '0' }, false]);
  });

  it('for want of an access token leads to the sign-in once, even if a new filter was waiting', async () => {
    const { store, untilIdle, countOf } = await start();
    registerTokenProvider(async () => null);
    store.dispatch(loans.fetch());
    store.dispatch(loans.updateConfig(onlyActive));
    await untilIdle();
    // No request can be sent without a token. The waiting filter must not be tried either, as it
    // would ask for the sign-in a second time.
    expect([countOf(REDIRECT_TO_LOGIN), queries()]).toEqual([1, []]);
  });
});

it('a list in the mode `Pages` holds one page at a time, and other lists refuse `fetchPage`', async () => {
  const { store, dispatchAndWait, contracts } = await start();
  await dispatchAndWait(pages.fetch(), pages);
  await dispatchAndWait(pages.fetchPage({ offset: 100, limit: 50 }), pages);
  const state = store.getState();
  // Holds for 100 to 150 contracts, since a page has at most 50 rows. If the page were added
  // instead, the 50 rows of the first one would count too. Offset 100 divided by 50 gives page 2,
  // counted from 0.
  expect(pages.selector(state)).toHaveLength(contracts.length - 100);
  expect([pages.pageSelector(state), pages.totalSelector(state)]).toEqual([2, contracts.length]);

  await dispatchAndWait(loans.fetchPage({ offset: 20, limit: 20 }));
  expect(log).toContainEqual(expect.objectContaining({ level: 'warning' }));
});

// The parameters stand in alphabetical order. A sort field without a direction is sorted `desc`,
// and a direction without a field is left out. In a filter, `rating` is dropped as it has neither
// values nor a bound, while `amount` stays because of `from`. An empty filter is sent as an empty
// array, but an empty aggregation isn't sent at all.
it.each<[string, ListConfig, string]>([
  [
    'a filter and a sort',
    {
      sortField: 'interest_rate',
      filter: [{ field: 'allow_sell', values: ['true'] }],
    },
    '/loans?filter=%5B%7B%22field%22%3A%22allow_sell%22%2C%22values%22%3A%5B%22true%22%5D%7D%5D&limit=20&offset=40&sort_dir=desc&sort_field=interest_rate',
  ],
  [
    'no field of the filter that any value passes',
    {
      filter: [
        { field: 'rating', values: [] },
        { field: 'amount', values: [], from: 5 },
      ],
    },
    '/loans?filter=%5B%7B%22field%22%3A%22amount%22%2C%22values%22%3A%5B%5D%2C%22from%22%3A5%7D%5D&limit=20&offset=40',
  ],
  ['no sort direction without a sort field', { sortDirection: 'asc' }, '/loans?limit=20&offset=40'],
  [
    'an empty filter and encoded signs',
    { search: "О'Кей (Ё)", filter: [], aggregation: [] },
    '/loans?filter=%5B%5D&limit=20&offset=40&search=%D0%9E%27%D0%9A%D0%B5%D0%B9%20%28%D0%81%29',
  ],
  [
    'the fields to count',
    { aggregation: [{ field: 'a' }, { field: 'b' }] },
    '/loans?aggregate=a%2Cb&limit=20&offset=40',
  ],
])('the address of a request contains %s', (_, config, address) => {
  expect(buildListQueryProps({ offset: 40, limit: 20 }, config).resolveUrl('/loans')).toBe(address);
});

it('a request about all rows has only the search and filter, added to the query of its path', () => {
  const { resolveUrl } = buildListFilterQueryProps({ search: 'а', sortField: 'date' });
  // The search of the configuration replaces the one in the path, `z` stays, and the sort field is
  // ignored.
  expect(resolveUrl('/loans?z=1&search=б')).toBe('/loans?search=%D0%B0&z=1');
  expect(buildListFilterQueryProps({}).resolveUrl('/loans')).toBe('/loans');
});

it('after a global reset, screens can show the old rows until new ones are loaded', async () => {
  const { store, rows, dispatchAndWait } = await start();
  await dispatchAndWait(loans.fetch());
  const [first] = rows();
  store.dispatch(clearGlobalFetchStates());
  const seen = loans.showLast(store.getState());
  // The record itself is empty after the reset. Only the copy made by `showLast` has the old rows,
  // and counts as loaded because of `isLast`.
  expect([rows().length, loans.selector(seen)[0], loans.isLoaded(seen)]).toEqual([0, first, true]);
  await dispatchAndWait(loans.fetch());
  // Compares identity: once new rows are there, `showLast` returns the state itself and no copy.
  expect(loans.showLast(store.getState())).toBe(store.getState());
});
