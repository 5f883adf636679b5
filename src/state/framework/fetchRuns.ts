import type { UnknownAction } from 'redux';

import { NetworkRequestStat } from '#/api/client/errors';
import { isDebounceError } from '#/utils/withDebounce';

import { change, select } from './effects';
import { toFetchState } from './fetchState';
import type { Selector, Step, StoreState } from './types';

/**
 * What a record keeps to tell a late answer from a current one: the number of the first fetch since its last reset,
 * then of the fetch whose outcome it holds. What comes of an earlier one is another account's, or older than what is
 * shown.
 */
export type RunMark = { validFrom?: number };

type FetchRecord = RunMark & { fetching?: boolean; ready?: boolean };

/** One fetch: its number in the order in which fetches begin, and its timer. */
export type Run = { number: number; stat: NetworkRequestStat };

type FetchPlan<Answer> = {
  getRecord: Selector<FetchRecord | undefined>;
  /** Fetch again what is ready, or being fetched. */
  force?: boolean;
  /** The action that marks the record as being fetched. */
  begin: (run: Run, mark: Required<RunMark>) => UnknownAction;
  request: () => Step<Answer | undefined>;
  store: (run: Run, answer: Answer) => Step;
  fail: (run: Run, error: unknown) => Step;
  /** The server gave no answer in time; without a run, the record was reset and nobody fetches it any more. */
  endWithoutAnswer: (run?: Run) => Step;
};

let lastNumber = 0;

/** Fetches what a record holds, unless that is ready or under way, and lets only a current outcome count. */
export function* fetchOnce<Answer>(plan: FetchPlan<Answer>): Step {
  const run: Run = { number: (lastNumber += 1), stat: new NetworkRequestStat() };

  const started = yield* change((state: StoreState) => {
    const record = plan.getRecord(state);
    const validFrom = record?.validFrom ?? run.number;
    return plan.force || toFetchState(record) === 'new'
      ? plan.begin(run, { validFrom })
      : undefined;
  });
  if (!started) {
    return;
  }
  try {
    const answer = yield* plan.request();
    run.stat.finish();
    if (yield* isDropped(plan, run)) {
      return;
    }
    yield* answer ? plan.store(run, answer) : plan.endWithoutAnswer(run);
  } catch (error) {
    // A newer call of a debounced function has taken over, and completes the record.
    if (!isDebounceError(error) && !(yield* isDropped(plan, run))) {
      yield* plan.fail(run, error);
    }
  }
}

function* isDropped<Answer>(plan: FetchPlan<Answer>, run: Run): Step<boolean> {
  const record = yield* select(plan.getRecord);
  if (record?.validFrom !== undefined) {
    return run.number < record.validFrom;
  }
  if (toFetchState(record) === 'new') {
    yield* plan.endWithoutAnswer();
  }
  return true;
}
