import type { Step } from './types';

/** How long to wait after a failed attempt: the same each time, or growing. */
type DelayConfig = number | { initalDelay: number; stepDelay: number; delayFactor: number };

export type FetchAndSelectOptions = {
  maxAttemptsCount?: number;
  delay?: DelayConfig;
  /** Told the number of each attempt before it begins; 0 first of all. */
  stateUpdater?: (progress: { attemptNumber: number; source?: string | number }) => Step<unknown>;
  /** Milliseconds; wins over `delay`. */
  delayBetweenAttemptsInMs?: number;
};

export const DEFAULT_FETCH_AND_SELECT_OPTIONS = {
  maxAttemptsCount: 1,
  delay: 100_000,
} satisfies FetchAndSelectOptions;

/** The wait after a failed attempt, the first being number 1. */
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
