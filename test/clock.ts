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

/** The phone's clock, which a file of tests can set; what runs goes on in real time. */
export function useClock() {
  beforeEach(() => void jest.useFakeTimers({ doNotFake: [...REAL] }));
  afterEach(() => void jest.useRealTimers());
  return {
    pass: (seconds: number) => jest.setSystemTime(Date.now() + seconds * 1000),
  };
}

/** Makes every wait of the test so many times shorter, for what takes a minute. */
export function hurry(times = 100) {
  const wait = setTimeout;
  jest.spyOn(globalThis, 'setTimeout').mockImplementation((work, ms = 0) => wait(work, ms / times));
}
