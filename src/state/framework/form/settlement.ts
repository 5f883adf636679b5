import { select } from '../effects';
import { latestFetch } from '../fetchRuns';
import type { Step, StoreState } from '../types';

import { progressOf } from './formRecord';
import { isNewer, untilAllNewer, updateUntilLoaded, type Updatable } from './formUpdates';
import type { FormHandlerOptions } from './submitOptions';
import { isForgotten, listed, note, type AnyParts, type Submit } from './submitRun';

/**
 * A submit whose answer was lost. The platform may have done the work, so the same mustn't be sent again until the data
 * that tell this have been loaded.
 */
export type LostSubmit<Body = unknown> = {
  /**
   * What was sent, for the options `wasDone` and `settledBy` that read it. Without such an option it isn't kept, because it
   * may be a secret, such as a passport.
   */
  values: Body;
  /** The number of the last fetch that had begun by then. Earlier data don't tell anything. */
  after: number;
};

export const loseNow = <Body>(values: Body): LostSubmit<Body> => ({ values, after: latestFetch() });

/** Whether all of these data were requested after the submit was lost, and have come. */
export const isSettled = (
  { after }: LostSubmit,
  updatables: readonly Updatable[],
  state: StoreState,
) => updatables.every((updatable) => isNewer(updatable, after, state));

type Parts<Body> = AnyParts &
  Pick<FormHandlerOptions<never, Body, never, never>, 'settledBy' | 'wasDone'>;

type Outcome = 'done' | 'free' | 'open';

/** Notes that the data have come which tell whether a lost submit was carried out. */
function* conclude<Body>(parts: Parts<Body>, run: Submit, lost: LostSubmit<Body>): Step<Outcome> {
  const isOpen = progressOf(yield* select(parts.getRecord), run.item)?.lost === lost;
  // Otherwise it was another press, or another investor is signed in.
  if (!isOpen) {
    return 'open';
  }
  yield* note(parts, run, { settling: false, lost: undefined });
  return (yield* select((state) => parts.wasDone?.(lost.values, state) === true)) ? 'done' : 'free';
}

/** Waits for the same data without requesting them, because the app has given that up for now. */
export function* awaitSettlement<Body>(
  parts: Parts<Body>,
  run: Submit,
  lost: LostSubmit<Body>,
): Step<Outcome> {
  yield* untilAllNewer(yield* listed(parts.settledBy, lost.values), lost.after);
  return yield* conclude(parts, run, lost);
}

/**
 * Loads what tells whether a lost submit was carried out. Returns "done" if it was, "free" if the investor may submit
 * again, and "open" if the data haven't come.
 */
export function* settle<Body>(
  parts: Parts<Body>,
  run: Submit,
  lost: LostSubmit<Body>,
): Step<Outcome> {
  const updatables = yield* listed(parts.settledBy, lost.values);
  yield* note(parts, run, { settling: true });
  yield* updateUntilLoaded(updatables, { after: lost.after });
  if (yield* select((state) => isSettled(lost, updatables, state))) {
    return yield* conclude(parts, run, lost);
  }
  if (!(yield* isForgotten(parts, run))) {
    yield* note(parts, run, { settling: false });
  }
  return 'open';
}
