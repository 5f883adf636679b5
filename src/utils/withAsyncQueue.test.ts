import { withAsyncQueue } from './withAsyncQueue';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('runs five calls at once, and starts a waiting one 500 ms after another has ended or failed', async () => {
  const started: number[] = [];
  /** The first call lasts 100 ms and fails, the second lasts 200 ms, and so on. */
  const queued = withAsyncQueue(async (id: number) => {
    started.push(id);
    await new Promise((resolve) => setTimeout(resolve, id * 100));
    if (id === 1) {
      throw new Error('refused');
    }
    return id;
  });
  const outcomes = Promise.allSettled([1, 2, 3, 4, 5, 6, 7].map(queued));
  expect(started).toEqual([1, 2, 3, 4, 5]);

  await jest.advanceTimersByTimeAsync(599);
  expect(started).toHaveLength(5);
  await jest.advanceTimersByTimeAsync(1);
  expect(started).toEqual([1, 2, 3, 4, 5, 6]);
  await jest.advanceTimersByTimeAsync(100);
  expect(started).toEqual([1, 2, 3, 4, 5, 6, 7]);

  await jest.runAllTimersAsync();
  const values = (await outcomes).map((outcome) => 'value' in outcome && outcome.value);
  expect(values).toEqual([false, 2, 3, 4, 5, 6, 7]);
});
