import {
  DEFAULT_FETCH_AND_SELECT_OPTIONS,
  evaluateDelayFromConfig,
  type FetchAndSelectOptions,
} from './fetchOptions';

const growing = { initalDelay: 1000, stepDelay: 500, delayFactor: 2 };

it.each<[number, FetchAndSelectOptions, number]>([
  [1, DEFAULT_FETCH_AND_SELECT_OPTIONS, 100_000],
  [1, {}, 10_000],
  [1, { delay: growing }, 1000],
  [3, { delay: growing }, 1_001_000],
  [3, { delay: growing, delayBetweenAttemptsInMs: 0 }, 0],
])('after attempt %i with %j waits %i ms', (attempt, options, wait) => {
  expect(evaluateDelayFromConfig(attempt, options)).toBe(wait);
});
