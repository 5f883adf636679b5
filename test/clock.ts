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

/**
 * Makes every timer of a test `times` times shorter, for work that would take a minute. The returned function ends that.
 */
export function hurry(times = 100) {
  const wait = setTimeout;
  const hurried = (work: (...args: unknown[]) => void, ms = 0, ...args: unknown[]) =>
    wait(work, ms / times, ...args);
  const spy = jest.spyOn(globalThis, 'setTimeout');
  spy.mockImplementation(hurried as typeof setTimeout);
  return () => spy.mockRestore();
}
