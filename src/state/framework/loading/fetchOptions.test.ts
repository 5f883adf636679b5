/*
 * Checks which wait wins when several are given, and how a growing one is calculated.
 */
import {
  DEFAULT_FETCH_AND_SELECT_OPTIONS,
  evaluateDelayFromConfig,
  type FetchAndSelectOptions,
} from './fetchOptions';

/**
 * The power applies to the whole product: after attempt 3 the wait is 1000 + ((3 - 1) * 500) ** 2
 * = 1,001,000. After attempt 1 the product is 0, which leaves the initial 1000.
 */
const growing = { initalDelay: 1000, stepDelay: 500, delayFactor: 2 };

type Case = { name: string; attempt: number; options: FetchAndSelectOptions; wait: number };

it.each<Case>([
  {
    name: 'the default options wait for 100 seconds',
    attempt: 1,
    options: DEFAULT_FETCH_AND_SELECT_OPTIONS,
    wait: 100_000,
  },
  { name: 'no options at all wait for 10 seconds', attempt: 1, options: {}, wait: 10_000 },
  {
    name: 'a growing delay begins with its initial value',
    attempt: 1,
    options: { delay: growing },
    wait: 1000,
  },
  {
    name: 'a growing delay is longer after the third attempt',
    attempt: 3,
    options: { delay: growing },
    wait: 1_001_000,
  },
  {
    name: 'the delay between attempts replaces a growing one, even if it is 0',
    attempt: 3,
    options: { delay: growing, delayBetweenAttemptsInMs: 0 },
    wait: 0,
  },
])('$name', ({ attempt, options, wait }) => {
  expect(evaluateDelayFromConfig(attempt, options)).toBe(wait);
});
