import type { UnknownAction } from 'redux';

import { NetworkRequestStat } from '#/api/client/errors';
import { isDebounceError } from '#/api/client/withDebounce';

import { change, select } from '../store/effects';
import type { Selector, Step, StoreState } from '../store/types';

import { toFetchState } from './fetchState';

/**
 * The part of a record that tells whether it is being fetched. `running` has the numbers of the fetches whose outcome
 * it still takes, and is missing since a reset. Any other outcome is dropped: it may belong to another account, or is
 * older than the one that the record holds.
 */
export type RunMarks = { fetching?: boolean; running?: readonly number[] };

/** One fetch: its number in the order in which fetches begin, and its timer. */
export type Run = { number: number; stat: NetworkRequestStat };

type FetchPlan<Answer> = {
  getRecord: Selector<(RunMarks & { ready?: boolean }) | undefined>;
  /** With true, the data are fetched even if they are there or being fetched. */
  force?: boolean;
  /** Makes the action that writes the marks into the record. `run` is given if it begins now. */
  mark: (marks: RunMarks, run?: Run) => UnknownAction;
  request: () => Step<Answer | undefined>;
  /** These three record an outcome. With it they write the marks that `endRun` returns. */
  store: (run: Run, answer: Answer) => Step;
  fail: (run: Run, error: unknown) => Step;
  endWithoutAnswer: (run: Run) => Step;
  /** Tells the tasks that wait for an outcome that there won't be any. */
  reportNoOutcome: () => Step;
};

let lastNumber = 0;

/** Returns the number of a fetch that begins now. */
export const nextFetch = () => (lastNumber += 1);

/** The number of the last fetch that has begun. Data with a higher one were asked for later than this moment. */
export const latestFetch = () => lastNumber;

const marksOf = (running: readonly number[]) => ({ fetching: running.length > 0, running });

/**
 * Returns the marks of a record that takes the outcome of a fetch. Later fetches go on, so that the record counts as
 * being fetched until the latest of them has ended. Earlier ones are out of date.
 */
export const endRun = ({ running = [] }: RunMarks = {}, { number }: Run) =>
  marksOf(running.filter((other) => other > number));

/**
 * Fetches the data of a record, unless they are there or being fetched. The outcome is dropped if the record was reset
 * meanwhile, or holds that of a later fetch.
 */
export function* fetchOnce<Answer>(plan: FetchPlan<Answer>): Step {
  const run: Run = { number: nextFetch(), stat: new NetworkRequestStat() };

  const started = yield* change((state: StoreState) => {
    const record = plan.getRecord(state);
    const marks = marksOf([...(record?.running ?? []), run.number]);
    return plan.force || toFetchState(record) === 'new' ? plan.mark(marks, run) : undefined;
  });
  if (!started) {
    return;
  }
  try {
    const answer = yield* plan.request();
    run.stat.finish();
    if (yield* isAwaited(plan, run)) {
      yield* answer ? plan.store(run, answer) : plan.endWithoutAnswer(run);
    }
  } catch (error) {
    if (yield* isAwaited(plan, run)) {
      yield* isDebounceError(error) ? giveUp(plan, run) : plan.fail(run, error);
    }
  }
}

function* isAwaited<Answer>(plan: FetchPlan<Answer>, run: Run): Step<boolean> {
  const record = yield* select(plan.getRecord);
  if (!record?.running) {
    yield* plan.reportNoOutcome();
  }
  return record?.running?.includes(run.number) === true;
}

/**
 * Ends a fetch whose request was replaced by a newer one before it was sent. If that is for the same record, it goes on
 * being fetched. But the newer request may also be for another item of a collection.
 */
function* giveUp<Answer>(plan: FetchPlan<Answer>, { number }: Run): Step {
  yield* change((state) => {
    const running = plan.getRecord(state)?.running ?? [];
    return plan.mark(marksOf(running.filter((other) => other !== number)));
  });
  const record = yield* select(plan.getRecord);
  if (!record?.fetching) {
    yield* plan.reportNoOutcome();
  }
}
