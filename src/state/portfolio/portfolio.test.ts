import { registerTokenProvider } from '#/api/client/token';
import { startStore, useSandbox } from '#test/testStore';

import { clearGlobalFetchStates } from '../framework';

import {
  cancelRestructFormHandler,
  portfolioAnalyticsHandler,
  portfolioContractsDetailsHandler,
  portfolioContractsHandler,
  portfolioPublicContractsDetailsHandler,
} from './';

const platform = useSandbox();

/** An account with 5,000 contracts. */
const KEEN_INVESTOR = 4071;

const signIn = (id: number) => {
  const { access } = platform.current.world.signIn(id);
  registerTokenProvider(async () => access);
};

const requestedPaths = () =>
  platform.current.requests.map(({ path }) => path.replace('/invest/api', ''));

it('thousands of contracts are loaded page by page, searched, sorted and filtered by the platform', async () => {
  signIn(KEEN_INVESTOR);
  const { store, until } = await startStore({});
  const rows = () => portfolioContractsHandler.selector(store.getState());
  store.dispatch(
    portfolioContractsHandler.updateConfig({
      search: 'строй',
      sortField: 'next_payment_date',
      sortDirection: 'asc',
    }),
  );
  await until(() => rows().length === 20);
  store.dispatch(portfolioContractsHandler.fetchNext());
  await until(() => rows().length === 40);

  const dates = rows().map(({ next_payment_date = '' }) => next_payment_date);
  expect(dates.filter((date, index) => date < (dates[index - 1] ?? ''))).toEqual([]);
  expect(dates[0]).not.toBe('');
  expect(rows().every(({ company }) => /строй/i.test(company))).toBe(true);

  const filter = [{ field: 'status', values: ['sold'] }];
  store.dispatch(portfolioContractsHandler.updateConfig({ search: '', filter }));
  await until(
    (state) =>
      portfolioContractsHandler.totalSelector(state) !== 5000 && rows()[0]?.status === 'sold',
  );
  expect(new Set(rows().map(({ status }) => status))).toEqual(new Set(['sold']));
  expect(requestedPaths()).toHaveLength(3);
});

it("the details of a contract are loaded once; another investor's contract only has public ones", async () => {
  const { store, until } = await startStore({});
  const [first, second] = platform.current.world.accounts;
  const ownId = first.contracts[0]!.id;
  const othersId = second.contracts[0]!.id;
  const fetchAll = () => {
    store.dispatch(portfolioContractsDetailsHandler.fetch(ownId));
    store.dispatch(portfolioPublicContractsDetailsHandler.fetch(othersId));
  };
  const areLoaded = () => {
    const state = store.getState();
    return (
      portfolioContractsDetailsHandler.internalSelector(state)[ownId]?.ready &&
      portfolioPublicContractsDetailsHandler.internalSelector(state)[othersId]?.ready
    );
  };
  fetchAll();
  await until(areLoaded);
  fetchAll();
  expect(requestedPaths().sort()).toEqual([
    `/portfolio/contracts/${othersId}/public_details`,
    `/portfolio/loans/${ownId}/details`,
  ]);
  const state = store.getState();
  expect(portfolioContractsDetailsHandler.selector(state)[ownId]?.schedule).not.toHaveLength(0);
  expect(
    portfolioPublicContractsDetailsHandler.selector(state)[othersId]?.schedule,
  ).not.toHaveLength(0);
});

it('a reset clears the loaded data, and keeps what the investor is doing', async () => {
  const { store, until } = await startStore({});
  store.dispatch(portfolioContractsHandler.fetch());
  store.dispatch(portfolioAnalyticsHandler.fetch());
  store.dispatch(cancelRestructFormHandler.open());
  await until(
    (state) => portfolioContractsHandler.ready(state) && portfolioAnalyticsHandler.ready(state),
  );
  expect(portfolioAnalyticsHandler.selector(store.getState())?.status?.active_good).toBeGreaterThan(
    0,
  );

  store.dispatch(clearGlobalFetchStates());
  expect(portfolioContractsHandler.selector(store.getState())).toEqual([]);
  expect(portfolioAnalyticsHandler.selector(store.getState())).toBeNull();
  expect(cancelRestructFormHandler.isOpen(store.getState())).toBe(true);
});
