import type { Step } from '../store/types';

/** Milliseconds to wait after a failed attempt: always the same, or growing with each attempt. */
type DelayConfig = number | { initalDelay: number; stepDelay: number; delayFactor: number };

/** How a task repeats a failed fetch. */
export type FetchAndSelectOptions = {
  /** The number of attempts before the error is thrown; 1 if left out. */
  maxAttemptsCount?: number;
  /** The wait between two attempts. `fetchAndSelectHandler` ignores it, and only knows `delayBetweenAttemptsInMs`. */
  delay?: DelayConfig;
  /** Runs once with the number 0 at the beginning, then before each attempt with its number, counted from 1. */
  stateUpdater?: (progress: { attemptNumber: number; source?: string | number }) => Step<unknown>;
  /** Milliseconds to wait between two attempts, in place of `delay`. */
  delayBetweenAttemptsInMs?: number;
  /** True if the investor misses nothing without the data. No toast tells of a failure then. */
  isUnasked?: boolean;
};

export const DEFAULT_FETCH_AND_SELECT_OPTIONS = {
  maxAttemptsCount: 1,
  delay: 100_000,
} satisfies FetchAndSelectOptions;

/** Returns the milliseconds to wait after a failed attempt. The first attempt has the number 1. */
export function evaluateDelayFromConfig(
  attempt: number,
  { delay, delayBetweenAttemptsInMs }: FetchAndSelectOptions,
): number {
  const wait = delayBetweenAttemptsInMs ?? delay ?? 10_000;
  if (typeof wait === 'number') {
    return wait;
  }
  return wait.initalDelay + ((attempt - 1) * wait.stepDelay) ** wait.delayFactor;
}
