/*
 * Runs two chart resources in a real store against a sandbox of the platform and checks which
 * periods are requested and which points stay visible meanwhile. Each test starts its own store,
 * chooses periods by dispatching actions, waits until the leading chart is idle and compares the
 * chosen period with the one that the points belong to. Counting the requests shows whether a
 * choice was answered from the record. Failures, delays and odd answers are set up before the
 * request that should meet them.
 */
import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import type { DateSeriesPoint } from '#/utils/dateSeries';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { assembleDuck } from '../store/assembleDuck';
import type { StoreState } from '../store/types';

import { asRepetition } from './fetchMarks';
import { clearGlobalFetchStates } from './globalFetchState';
import { alignWithChart, simpleChartApiHandler } from './simpleChartApiHandler';

const ROUTE = 'GET /invest/api/portfolio/charts/npl';

const chart = simpleChartApiHandler('tested', 'chart', (size?: number) =>
  apiGetRequest<ApiResponse<readonly DateSeriesPoint[]>>(`/portfolio/charts/npl?size=${size}`),
);

/** Begins on the same day as `chart`. */
const index = simpleChartApiHandler('tested', 'index', (size?: number) =>
  alignWithChart(chart, size, async () => ({ status: 'OK', data: [{ date: '2027-01-03' }] })),
);

const platform = useSandbox();
useLog();

async function start() {
  const { store, until } = await startStore(assembleDuck('tested', [chart, index]));
  // Also takes a state that isn't in the store, so that tests can read what `showLast` returns.
  const read = (state: StoreState = store.getState()) => ({
    chosen: chart.size(state),
    period: chart.dataSize(state),
    points: chart.selector(state)?.length,
  });
  const choose = (size: number) => void store.dispatch(chart.updateOptions(size));
  // Idle doesn't mean loaded: `fetching` ends after a failure too, so the outcome has to be
  // checked with `read`.
  const untilIdle = () => until((state) => !chart.isFetching(state));
  return { store, until, read, choose, untilIdle };
}

/**
 * Only `chart` adds to this number, because `index` makes its answer locally.
 */
const requestCount = () => platform.current.requests.length;

it('begins with a year, and requests a period when it is first chosen', async () => {
  const { store, read, choose, untilIdle } = await start();
  choose(365);
  // A new record already has the size 365, so this choice changes nothing and leaves the first
  // request to `fetch`.
  expect([requestCount(), read().chosen]).toEqual([0, 365]);
  store.dispatch(chart.fetch());
  await untilIdle();
  choose(7);
  expect(read()).toEqual({ chosen: 7, period: 365, points: 365 });
  await untilIdle();
  choose(7);
  expect(read()).toEqual({ chosen: 7, period: 7, points: 7 });
  expect(requestCount()).toBe(2);
});

it('keeps the points with their own period if another one fails, and requests that again when asked', async () => {
  const { read, choose, untilIdle } = await start();
  choose(31);
  await untilIdle();
  for (const failure of [{ status: 500 }, { body: { status: 'error', error: 'Ошибка' } }]) {
    platform.current.interfere(ROUTE, { ...failure, times: 1 });
    choose(7);
    await untilIdle();
    // After the 500 the record keeps its points and the period 31. The refusal replaces the data,
    // so the period is undefined. Both differ from 7, which is why choosing 7 again makes a
    // request.
    expect(read().period).not.toBe(7);
    choose(7);
    await untilIdle();
    expect(read()).toEqual({ chosen: 7, period: 7, points: 7 });
    choose(31);
    await untilIdle();
  }
});

it('ignores the answer for a period that is no longer chosen, though the newer request is still running', async () => {
  const { read, choose, untilIdle } = await start();
  choose(31);
  await untilIdle();
  /** Chooses a period whose request fails or succeeds only when the returned function is called. */
  async function begin(size: number, status?: number) {
    // The promise runs its callback at once, so `release` is the real resolver long before it is
    // returned.
    let release = () => {};
    const hold = new Promise<void>((resolve) => (release = resolve));
    platform.current.interfere(ROUTE, { hold, status, times: 1 });
    const countBefore = requestCount();
    choose(size);
    // The request must have arrived before the next interference is set up, or the two could meet
    // the wrong requests.
    await eventually(() => requestCount() > countBefore);
    return release;
  }
  const endFirst = await begin(186);
  const endSecond = await begin(7, 500);
  endFirst();
  // Request 0 was for 31 days, so 1 is the one for 186. Its answer comes when 7 is chosen, and
  // `expectPeriod` drops it.
  await answered(platform.current.requests[1]);
  expect(read()).toEqual({ chosen: 7, period: 31, points: 31 });
  endSecond();
  await untilIdle();
  expect(read()).toEqual({ chosen: 7, period: 31, points: 31 });
});

it('requests a period without points again at the next visit', async () => {
  const { read, choose, untilIdle } = await start();
  platform.current.interfere(ROUTE, { body: { status: 'OK', data: [] }, times: 1 });
  choose(7);
  await untilIdle();
  expect(read().points).toBe(0);
  choose(7);
  await untilIdle();
  expect(read().points).toBe(7);
});

it('leaves out points whose date is missing or unreadable', async () => {
  const { read, choose, untilIdle } = await start();
  const data = [{ npl_1: 1 }, { date: null }, { date: '2025-03-01' }, { date: 'вчера' }];
  platform.current.interfere(ROUTE, { body: { status: 'OK', data } });
  choose(7);
  await untilIdle();
  expect(read().points).toBe(1);
});

it('after a global reset, the old points are shown with their own period', async () => {
  const { store, read, choose, untilIdle } = await start();
  choose(31);
  await untilIdle();
  store.dispatch(clearGlobalFetchStates());
  expect(read()).toEqual({ chosen: undefined, period: undefined, points: undefined });
  expect(read(chart.showLast(store.getState()))).toMatchObject({ period: 31, points: 31 });
  choose(31);
  // `choose` has already begun a reload, which this fetch joins. With the first load that makes 2
  // requests.
  store.dispatch(chart.fetch());
  await untilIdle();
  expect(read()).toEqual({ chosen: 31, period: 31, points: 31 });
  expect(requestCount()).toBe(2);

  platform.current.interfere(ROUTE, { status: 500, times: 2 });
  choose(7);
  await untilIdle();
  store.dispatch(clearGlobalFetchStates());
  // The reset has removed the chosen size, so 7 counts as a change and uses up the second failure.
  // `last` still holds the 31 points.
  choose(7);
  await untilIdle();
  expect(read(chart.showLast(store.getState()))).toMatchObject({ period: 31, points: 31 });
  choose(7);
  await untilIdle();
  expect(read()).toEqual({ chosen: 7, period: 7, points: 7 });
});

it.each([
  ['was lost is asked for again', 500, 2],
  ['was refused is left alone', 400, 1],
])('a chart that %s with the one that waits for it', async (_, status, requests) => {
  const { store, until } = await start();
  platform.current.interfere(ROUTE, { status });
  store.dispatch(chart.fetch());
  store.dispatch(index.fetch());
  // Without points for the year from `chart`, `index` gets no answer and is lost in both cases.
  // Only the repetition tells them apart: it fetches a lost `chart` again, but not a refused one.
  await until(index.isLost);
  store.dispatch(asRepetition(index.fetch()));
  await until((state) => !index.isAwaited(state));
  expect(requestCount()).toBe(requests);
});
