import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import { registerTokenProvider } from '#/api/client/token';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { assembleDuck } from './assembleDuck';
import { clearGlobalFetchStates } from './globalFetchState';
import { listApiHandler } from './listApiHandler';
import { buildListFilterQueryProps, buildListQueryProps, type ListConfig } from './listQuery';
import { ListHandlerMode } from './listState';
import { REDIRECT_TO_LOGIN } from './router';
import { getToasts } from './toasts';

type Loan = { id: number; company: string; status: string };
type Answer = ApiResponse<Loan[]> & { total: number };
type Loading = Pick<typeof loans, 'isFetching' | 'isFetchingExtra'>;

const ROUTE = 'GET /invest/api/portfolio/loans';

const loans = listApiHandler(
  'tested',
  'loans',
  ({ resolveUrl }) => apiGetRequest<Answer>(resolveUrl('/portfolio/loans')),
  { keyOf: ({ id }) => id },
);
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
  const settled = ({ isFetching, isFetchingExtra }: Loading = loans) =>
    until((state) => !isFetching(state) && !isFetchingExtra(state));
  const after = async (action: { type: string }, handler?: Loading) => {
    store.dispatch(action);
    await settled(handler);
  };
  const account = platform.current.world.accounts[0];
  return { ...app, rows, settled, after, contracts: account.contracts };
}

/** The queries that the server saw, without their page size. */
const asked = () => platform.current.requests.map(({ query: { limit: _, ...query } }) => query);

const filtered: ListConfig = { filter: [{ field: 'status', values: ['active'] }] };

it('grows page by page until it is complete', async () => {
  const { store, rows, after, contracts, countOf } = await start();
  await after(loans.fetch());
  expect([rows().length, loans.isCompleted(store.getState())]).toEqual([20, false]);
  while (!loans.isCompleted(store.getState())) {
    await after(loans.fetchNext());
  }
  expect(new Set(rows().map(({ id }) => id)).size).toBe(contracts.length);
  expect(countOf(loans.ALL_DONE)).toBe(1);

  const { length } = platform.current.requests;
  await after(loans.fetch());
  await after(loans.fetchNext());
  expect(platform.current.requests).toHaveLength(length);
  await after(loans.fetchUpdate());
  expect(rows()).toHaveLength(20);
});

it('shows no row twice that has moved to a further page meanwhile', async () => {
  const { rows, after, contracts } = await start();
  await after(loans.fetch());
  const first = contracts[0]!;
  contracts.unshift({ ...first, id: 1, company: 'новая' });
  await after(loans.fetchNext());
  expect(rows()).toHaveLength(39);
  expect(new Set(rows().map(({ id }) => id)).size).toBe(39);
});

describe('while a request runs', () => {
  it('another filter follows it, and its own rows are never shown', async () => {
    const { store, rows, settled, until, countOf } = await start();
    store.dispatch(loans.fetch());
    store.dispatch(loans.updateConfig({ search: 'а' }));
    store.dispatch(loans.updateConfig(filtered));
    let shown = 0;
    store.subscribe(() => (shown += rows().some(({ status }) => status !== 'active') ? 1 : 0));
    await settled();
    await until(() => rows().length > 0);
    expect(shown).toBe(0);
    expect(asked()).toHaveLength(2);
    expect(asked()[1]).toMatchObject({ offset: '0', filter: JSON.stringify(filtered.filter) });
    expect(countOf(loans.FETCH_DONE)).toBe(1);
  });

  it('a configuration that asks for the same owes nothing, nor does a refresh in one breath', async () => {
    const { store, settled } = await start();
    store.dispatch(loans.fetch());
    store.dispatch(loans.fetchUpdate());
    store.dispatch(loans.updateConfig({ offset: 0, limit: undefined }));
    store.dispatch(loans.updateConfig({ offset: 0, limit: undefined, search: 'а' }));
    store.dispatch(loans.updateConfig({ offset: 0, limit: undefined, search: undefined }));
    await settled();
    expect(asked()).toEqual([{ offset: '0' }]);
  });

  it('a refresh of a page on its way is made up for, once', async () => {
    const { store, rows, after, settled } = await start();
    await after(loans.fetch());
    store.dispatch(loans.fetchNext());
    await new Promise((resolve) => setTimeout(resolve, 2));
    store.dispatch(loans.fetchUpdate());
    store.dispatch(loans.fetchUpdate());
    store.dispatch(loans.fetchNext());
    expect(loans.isFetching(store.getState())).toBe(true);
    await settled();
    expect(asked().map(({ offset }) => offset)).toEqual(['0', '20', '0']);
    expect(rows()).toHaveLength(20);
  });

  it('a reset starts anew at once, and lets nothing of before come in', async () => {
    const { store, rows, settled } = await start();
    platform.current.interfere(ROUTE, {
      delay: 100,
      times: 1,
      status: 200,
      body: { status: 'OK', data: [{ id: 1, company: 'чужая' }] },
    });
    store.dispatch(loans.fetch());
    store.dispatch(loans.fetchUpdate());
    await eventually(() => asked().length === 1);
    store.dispatch(clearGlobalFetchStates());
    store.dispatch(loans.fetch());
    await settled();
    await answered(platform.current.requests[0]);
    expect(asked()).toHaveLength(2);
    expect(rows()).toHaveLength(20);
  });
});

describe('a load that fails', () => {
  it.each([
    ['an answer "error"', { status: 200, body: { status: 'error', error: 'Сбой' } }, 1],
    ['a server failure', { status: 500 }, 1],
    ['a refusal', { status: 403 }, 0],
  ])('by %s keeps the rows and is over', async (_, how, toasts) => {
    const { store, rows, after, countOf } = await start();
    await after(loans.fetch());
    platform.current.interfere(ROUTE, how);
    await after(loans.fetchNext());
    await after(loans.fetchUpdate());
    const state = store.getState();
    expect([rows().length, loans.state(state), loans.isCompleted(state)]).toEqual([
      20,
      'ready',
      false,
    ]);
    expect(getToasts(state)).toHaveLength(toasts);
    expect(countOf(REDIRECT_TO_LOGIN)).toBe(toasts ? 0 : 2);
  });

  it('leaves the rows of another search, which no page joins', async () => {
    const { store, rows, after } = await start();
    await after(loans.fetch());
    platform.current.interfere(ROUTE, { status: 500, times: 1 });
    await after(loans.updateConfig(filtered));
    expect(rows()).toHaveLength(20);
    await after(loans.fetchNext());
    expect(asked().map(({ offset }) => offset)).toEqual(['0', '0', '0']);
    expect(new Set(rows().map(({ status }) => status))).toEqual(new Set(['active']));
    expect(loans.isFetching(store.getState())).toBe(false);
  });

  it('the first time is no ground for a second page', async () => {
    const { after } = await start();
    platform.current.interfere(ROUTE, { status: 500, times: 1 });
    await after(loans.fetch());
    await after(loans.fetchNext());
    expect(asked()).toHaveLength(1);
  });

  it('without a token leads to sign-in once, whatever refresh was due', async () => {
    const { store, settled, countOf } = await start();
    registerTokenProvider(async () => null);
    store.dispatch(loans.fetch());
    store.dispatch(loans.updateConfig(filtered));
    await settled();
    expect([countOf(REDIRECT_TO_LOGIN), asked()]).toEqual([1, []]);
  });
});

it('shows one page at a time where it is told to', async () => {
  const { store, after, contracts } = await start();
  await after(pages.fetch(), pages);
  await after(pages.fetchPage({ offset: 100, limit: 50 }), pages);
  const state = store.getState();
  expect(pages.selector(state)).toHaveLength(contracts.length - 100);
  expect([pages.pageSelector(state), pages.totalSelector(state)]).toEqual([2, contracts.length]);

  await after(loans.fetchPage({ offset: 20, limit: 20 }));
  expect(log).toContainEqual(expect.objectContaining({ level: 'warning' }));
});

it.each<[string, ListConfig, string]>([
  [
    'a filter and a sort',
    {
      sortField: 'interest_rate',
      filter: [{ field: 'allow_sell', values: ['true'] }],
    },
    '/loans?filter=%5B%7B%22field%22%3A%22allow_sell%22%2C%22values%22%3A%5B%22true%22%5D%7D%5D&limit=20&offset=40&sort_dir=desc&sort_field=interest_rate',
  ],
  ['a direction without a field', { sortDirection: 'asc' }, '/loans?limit=20&offset=40'],
  [
    'empty values and signs',
    { search: "О'Кей (Ё)", filter: [], aggregation: [] },
    '/loans?filter=%5B%5D&limit=20&offset=40&search=%D0%9E%27%D0%9A%D0%B5%D0%B9%20%28%D0%81%29',
  ],
  [
    'aggregates',
    { aggregation: [{ field: 'a' }, { field: 'b' }] },
    '/loans?aggregate=a%2Cb&limit=20&offset=40',
  ],
])('writes %s into the address', (_, config, address) => {
  expect(buildListQueryProps({ offset: 40, limit: 20 }, config).resolveUrl('/loans')).toBe(address);
});

it("adds to a path's own query, and writes the filter alone", () => {
  const { resolveUrl } = buildListFilterQueryProps({ search: 'а', sortField: 'date' });
  expect(resolveUrl('/loans?z=1&search=б')).toBe('/loans?search=%D0%B0&z=1');
  expect(buildListFilterQueryProps({}).resolveUrl('/loans')).toBe('/loans');
});

it('puts its rows aside at a global reset, for the screens that show them', async () => {
  const { store, rows, after } = await start();
  await after(loans.fetch());
  const [first] = rows();
  store.dispatch(clearGlobalFetchStates());
  const seen = loans.showLast(store.getState());
  expect([rows().length, loans.selector(seen)[0], loans.isLoaded(seen)]).toEqual([0, first, true]);
  await after(loans.fetch());
  expect(loans.showLast(store.getState())).toBe(store.getState());
});
