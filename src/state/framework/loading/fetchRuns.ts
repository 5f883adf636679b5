import type { UnknownAction } from 'redux';

import { isUnanswered, NetworkRequestStat, UnauthorizedRequestError } from '#/api/client/errors';
import { isDebounceError } from '#/api/client/withDebounce';

import { change, select } from '../store/effects';
import type { Selector, Step, StoreState } from '../store/types';

import { toFetchState } from './fetchState';

/**
 * The part of a record that tells whether it is being fetched. `running` has the numbers of the fetches whose outcome
 * it still takes, and is missing since a reset. Any other outcome is dropped: it may belong to another account, or is
 * older than the one that the record holds.
 */
export type RunMarks = {
  fetching?: boolean;
  running?: readonly number[];
  /**
   * Those of `running` by which the app asks again for what was lost. The record doesn't count as being fetched meanwhile:
   * "Повторить" would give way to a spinner at each try, and buttons that wait for the data would be off.
   */
  repeating?: readonly number[];
  /** True if the last fetch has brought no answer. Whatever screen shows the record then asks for it again. */
  isLost?: boolean;
};

/** One fetch: its number in the order in which fetches begin, its timer, and whether it has ended without an answer. */
export type Run = { number: number; stat: NetworkRequestStat; isLost?: boolean };

/** The mark of an answer that the app gives itself because a request was lost. The data are still asked for again. */
type StandIn = { isLost?: boolean };

type FetchPlan<Answer> = {
  getRecord: Selector<(RunMarks & { ready?: boolean }) | undefined>;
  /** With true, the data are fetched even if they are there or being fetched. */
  force?: boolean;
  /** With true, they are only fetched if the last fetch was lost, but then also if older ones are there. */
  isRepetition?: boolean;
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

const marksOf = ({ running = [], repeating = [] }: RunMarks): RunMarks => ({
  fetching: running.some((number) => !repeating.includes(number)),
  running,
  repeating: repeating.filter((number) => running.includes(number)),
});

/** True while any answer is awaited, also one that the app asks for again by itself. */
export const isAwaited = ({ running = [] }: RunMarks = {}) => running.length > 0;

/**
 * Returns the marks of a record that takes the outcome of a fetch. Later fetches go on, so that the record counts as
 * being fetched until the latest of them has ended. Earlier ones are out of date.
 */
export const endRun = ({ running = [], repeating }: RunMarks = {}, run: Run): RunMarks => ({
  ...marksOf({ running: running.filter((other) => other > run.number), repeating }),
  isLost: run.isLost,
});

function isDue(
  record: (RunMarks & { ready?: boolean }) | undefined,
  { force, isRepetition }: Pick<FetchPlan<unknown>, 'force' | 'isRepetition'>,
) {
  const isMissing = isRepetition
    ? record?.isLost && !isAwaited(record)
    : toFetchState(record) === 'new';
  return force || isMissing;
}

/**
 * Fetches the data of a record, unless they are there or being fetched. The outcome is dropped if the record was reset
 * meanwhile, or holds that of a later fetch.
 */
export function* fetchOnce<Answer>(plan: FetchPlan<Answer>): Step {
  const run: Run = { number: nextFetch(), stat: new NetworkRequestStat() };

  const started = yield* change((state: StoreState) => {
    const record = plan.getRecord(state);
    const { running = [], repeating = [] } = record ?? {};
    const marks = marksOf({
      running: [...running, run.number],
      repeating: plan.isRepetition ? [...repeating, run.number] : repeating,
    });
    return isDue(record, plan) ? plan.mark(marks, run) : undefined;
  });
  if (!started) {
    return;
  }
  try {
    const answer = yield* plan.request();
    run.stat.finish();
    if (yield* isExpected(plan, run)) {
      run.isLost = !answer || (answer as StandIn).isLost === true;
      yield* answer ? plan.store(run, answer) : plan.endWithoutAnswer(run);
    }
  } catch (error) {
    if (yield* isExpected(plan, run)) {
      run.isLost = isUnanswered(error) && !(error instanceof UnauthorizedRequestError);
      yield* isDebounceError(error) ? giveUp(plan, run) : plan.fail(run, error);
    }
  }
}

function* isExpected<Answer>(plan: FetchPlan<Answer>, run: Run): Step<boolean> {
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
    const { running = [], repeating } = plan.getRecord(state) ?? {};
    return plan.mark(marksOf({ running: running.filter((other) => other !== number), repeating }));
  });
  const record = yield* select(plan.getRecord);
  if (!isAwaited(record)) {
    yield* plan.reportNoOutcome();
  }
}
