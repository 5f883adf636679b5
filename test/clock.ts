const REAL = [
  'hrtime',
  'nextTick',
  'performance',
  'queueMicrotask',
  'setImmediate',
  'clearImmediate',
  'setInterval',
  'clearInterval',
  'setTimeout',
  'clearTimeout',
] as const;

/** Lets the tests of a file set the phone's date and time. Timers go on in real time. */
export function useClock() {
  beforeEach(() => void jest.useFakeTimers({ doNotFake: [...REAL] }));
  afterEach(() => void jest.useRealTimers());
  return {
    pass: (seconds: number) => jest.setSystemTime(Date.now() + seconds * 1000),
  };
}

function shorten(times: number, isShortened: (ms: number) => boolean) {
  const wait = setTimeout;
  const hurried = (work: (...args: unknown[]) => void, ms = 0, ...args: unknown[]) =>
    wait(work, isShortened(ms) ? ms / times : ms, ...args);
  const spy = jest.spyOn(globalThis, 'setTimeout');
  spy.mockImplementation(hurried as typeof setTimeout);
  return () => spy.mockRestore();
}

/**
 * Makes every timer of a test `times` times shorter, for work that would take a minute. The returned function ends that.
 * It also shortens the time limit of requests, from a minute to half a second. Use `hurryPauses` if one has to succeed.
 */
export const hurry = (times = 100) => shorten(times, () => true);

/** Like `hurry`, but leaves requests their time. For tests in which they have to succeed. */
export const hurryPauses = (times = 100) => shorten(times, (ms) => ms < 60_000);
