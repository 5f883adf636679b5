import { dateOfDay, dayNumber } from '#/utils/dateSeries';
import { startStore, useSandbox } from '#test/testStore';

import {
  statisticsIndicesFetchUpdate,
  statisticsIndicesImoexChartHandler as imoex,
  statisticsIndicesIsFetching,
  statisticsLoanDatePortfolioChartHandler as portfolio,
  statisticsTolvaroIndicesAutoInvestHandler as own,
} from '.';

const platform = useSandbox();

const daysAgo = (days: number) => dateOfDay(dayNumber(Date.now()) - days);

const requestsFor = (name: string) =>
  platform.current.requests.filter(({ path }) => path.endsWith(name)).map(({ query }) => query);

it.each([
  ['its first day', [{ date: daysAgo(12) }, { date: daysAgo(0) }], 12],
  ['today, if it begins today', [{ date: daysAgo(0) }], 0],
  ['its first readable day', [{ date: 'вчера' }, { date: daysAgo(12) }], 12],
  ['the begin of the period, if it is empty', [], 31],
])("market indices begin with the platform's index: on %s", async (_, data, days) => {
  platform.current.interfere('GET /invest/api/public/indices/tolvaro', {
    body: { status: 'OK', data },
  });
  const { store, until } = await startStore({});
  [own, imoex].forEach((index) => store.dispatch(index.updateOptions(31)));
  await until((state) => own.ready(state) && imoex.ready(state));
  expect(requestsFor('indices/external').map((query) => query?.base_date)).toEqual([daysAgo(days)]);
});

it("a refresh loads the platform's index once, and each market index once for the same days", async () => {
  const { store, until } = await startStore({});
  store.dispatch(statisticsIndicesFetchUpdate());
  await until(statisticsIndicesIsFetching);
  await until((state) => !statisticsIndicesIsFetching(state));
  expect(requestsFor('indices/tolvaro')).toHaveLength(1);
  const market = requestsFor('indices/external');
  expect(market.map((query) => query?.base_date)).toEqual(market.map(() => daysAgo(365)));
  expect(market).toHaveLength(4);
});

it('loans are requested by the day of their issue, for a period or for all time', async () => {
  const { store, until } = await startStore({});
  for (const size of [31, 0]) {
    store.dispatch(portfolio.updateOptions(size));
    await until((state) => portfolio.dataSize(state) === size);
  }
  const [month, all] = requestsFor('stats/portfolio');
  expect([month?.size, month?.date_mode?.trim()]).toEqual(['31', 'loan_date']);
  expect(Object.keys(all ?? {})).toEqual(['date_mode']);
});
