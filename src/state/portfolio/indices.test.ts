import { dateOfDay, dayNumber } from '#/utils/dateSeries';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import {
  portfolioIndicesImoexChartHandler as imoex,
  portfolioIndicesPublicTolvaroChartHandler as everybody,
  portfolioIndicesTolvaroChartHandler as own,
  portfolioNplChartConfigurationHandler as configuration,
} from '.';

const OWN = 'GET /invest/api/portfolio/charts/indicies/tolvaro';

const platform = useSandbox();
useLog();

const comparisons = () =>
  platform.current.requests.filter(({ path }) => path.includes('/public/indices/'));

async function start() {
  const { store, until } = await startStore({});
  const choose = (size: number) =>
    [own, everybody, imoex].forEach((index) => store.dispatch(index.updateOptions(size)));
  const untilIdle = () =>
    until((state) => ![own, everybody, imoex].some(({ isFetching }) => isFetching(state)));
  return { store, choose, untilIdle };
}

it('compared indices begin on the first day of the own one', async () => {
  const first = dateOfDay(dayNumber(Date.now()) - 12);
  platform.current.interfere(OWN, { body: { status: 'OK', data: [{ date: first, rate: 0 }] } });
  const { store, choose, untilIdle } = await start();
  choose(31);
  await untilIdle();
  expect(comparisons().map(({ query }) => query?.base_date)).toEqual([first, first]);
  expect(own.dataSize(store.getState())).toBe(31);
});

it('compared indices have no answer if the own one fails, and no points if it has none', async () => {
  const { store, choose, untilIdle } = await start();
  platform.current.interfere(OWN, { status: 500, times: 1 });
  choose(31);
  await untilIdle();
  expect([imoex.ready(store.getState()), comparisons().length]).toEqual([false, 0]);

  platform.current.interfere(OWN, { body: { status: 'OK', data: [] } });
  choose(7);
  await untilIdle();
  expect([imoex.selector(store.getState()), comparisons().length]).toEqual([[], 0]);
});

it('compared indices that still wait do not bring back a period that is no longer chosen', async () => {
  const { store, choose, untilIdle } = await start();
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(OWN, { hold, times: 1 });
  choose(31);
  await eventually(() => platform.current.requests.length === 1);
  choose(7);
  await untilIdle();
  release();
  await answered(platform.current.requests[0]);
  const state = store.getState();
  expect([own, everybody, imoex].map(({ dataSize }) => dataSize(state))).toEqual([7, 7, 7]);
  expect(comparisons()).toHaveLength(2);
});

it('without an answer, the usual limits of overdue money hold', async () => {
  platform.current.interfere('GET /invest/api/portfolio/charts/npl/configuration', { status: 500 });
  const { store, until } = await startStore({});
  store.dispatch(configuration.fetch());
  await until((state) => configuration.ready(state));
  expect(configuration.selector(store.getState())).toEqual({
    normal_min: 0.015,
    normal_max: 0.035,
  });
});
