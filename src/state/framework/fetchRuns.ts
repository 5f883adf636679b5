import type { UnknownAction } from 'redux';

import { NetworkRequestStat } from '#/api/client/errors';
import { isDebounceError } from '#/api/client/withDebounce';

import { change, select } from './effects';
import { toFetchState } from './fetchState';
import type { Selector, Step, StoreState } from './types';

/**
 * The part of a record by which late answers are recognised and dropped. `validFrom` is the number of the first fetch
 * since the record's last reset, later that of the fetch whose outcome the record holds. The answer to an earlier fetch
 * may belong to another account, or is older than the stored one.
 */
export type RunMark = { validFrom?: number };

type FetchRecord = RunMark & { fetching?: boolean; ready?: boolean };

/** One fetch: its number in the order in which fetches begin, and its timer. */
export type Run = { number: number; stat: NetworkRequestStat };

type FetchPlan<Answer> = {
  getRecord: Selector<FetchRecord | undefined>;
  /** With true, the data are fetched even if they are there or being fetched. */
  force?: boolean;
  /** Makes the action that marks the record as being fetched. */
  begin: (run: Run, mark: Required<RunMark>) => UnknownAction;
  request: () => Step<Answer | undefined>;
  store: (run: Run, answer: Answer) => Step;
  fail: (run: Run, error: unknown) => Step;
  /**
   * Called when no answer came in time. Called without `run` when the record was reset and isn't being fetched any
   * more, so that tasks which wait for the outcome are told.
   */
  endWithoutAnswer: (run?: Run) => Step;
};

let lastNumber = 0;

/**
 * Fetches the data of a record, unless they are there or being fetched. The outcome is dropped if the record was reset
 * meanwhile, or holds that of a later fetch.
 */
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
    // A debounce error means that a newer call has replaced this one. The newer call completes the record.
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
