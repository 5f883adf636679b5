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

const KEEN_INVESTOR = 4071;

const signIn = (id: number) => {
  const { access } = platform.current.world.signIn(id);
  registerTokenProvider(async () => access);
};

const asked = () => platform.current.requests.map(({ path }) => path.replace('/invest/api', ''));

it('thousands of contracts come page by page, as they were asked for', async () => {
  signIn(KEEN_INVESTOR);
  const { store, until } = await startStore({});
  const rows = () => portfolioContractsHandler.selector(store.getState());
  const sold = [{ field: 'status', values: ['sold'] }];
  const config = { sortField: 'next_payment_date', sortDirection: 'asc', search: 'строй' } as const;
  store.dispatch(portfolioContractsHandler.updateConfig(config));
  await until(() => rows().length === 20);
  store.dispatch(portfolioContractsHandler.fetchNext());
  await until(() => rows().length === 40);

  const dates = rows().map(({ next_payment_date = '' }) => next_payment_date);
  expect(dates.filter((date, index) => date < (dates[index - 1] ?? ''))).toEqual([]);
  expect(dates[0]).not.toBe('');
  expect(rows().every(({ company }) => /строй/i.test(company))).toBe(true);

  store.dispatch(portfolioContractsHandler.updateConfig({ search: '', filter: sold }));
  await until(
    (state) =>
      portfolioContractsHandler.totalSelector(state) !== 5000 && rows()[0]?.status === 'sold',
  );
  expect(new Set(rows().map(({ status }) => status))).toEqual(new Set(['sold']));
  expect(asked()).toHaveLength(3);
});

it('details are asked for once by the id of the contract, those of others only as public ones', async () => {
  const { store, until } = await startStore({});
  const [first, second] = platform.current.world.accounts;
  const own = first.contracts[0]!.id;
  const other = second.contracts[0]!.id;
  const fetchAll = () => {
    store.dispatch(portfolioContractsDetailsHandler.fetch(own));
    store.dispatch(portfolioPublicContractsDetailsHandler.fetch(other));
  };
  const isThere = () => {
    const state = store.getState();
    return (
      portfolioContractsDetailsHandler.internalSelector(state)[own]?.ready &&
      portfolioPublicContractsDetailsHandler.internalSelector(state)[other]?.ready
    );
  };
  fetchAll();
  await until(isThere);
  fetchAll();
  expect(asked().sort()).toEqual([
    `/portfolio/contracts/${other}/public_details`,
    `/portfolio/loans/${own}/details`,
  ]);
  const state = store.getState();
  expect(portfolioContractsDetailsHandler.selector(state)[own]?.schedule).not.toHaveLength(0);
  expect(portfolioPublicContractsDetailsHandler.selector(state)[other]?.schedule).not.toHaveLength(
    0,
  );
});

it('a reset forgets what was fetched, and keeps what the investor is doing', async () => {
  const { store, until } = await startStore({});
  store.dispatch(portfolioContractsHandler.fetch());
  store.dispatch(portfolioAnalyticsHandler.fetch());
  store.dispatch(cancelRestructFormHandler.open());
  await until(
    (state) => portfolioContractsHandler.ready(state) && portfolioAnalyticsHandler.ready(state),
  );
  expect(portfolioAnalyticsHandler.selector(store.getState())?.status.active_good).toBeGreaterThan(
    0,
  );

  store.dispatch(clearGlobalFetchStates());
  expect(portfolioContractsHandler.selector(store.getState())).toEqual([]);
  expect(portfolioAnalyticsHandler.selector(store.getState())).toBeNull();
  expect(cancelRestructFormHandler.isOpen(store.getState())).toBe(true);
});
