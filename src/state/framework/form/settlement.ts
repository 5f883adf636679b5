import { delay, select } from '../effects';
import { latestFetch } from '../fetchRuns';
import type { Step } from '../types';

import { progressOf } from './formRecord';
import { areAllNewer, untilAllNewer, updateUntilLoaded } from './formUpdates';
import type { FormHandlerOptions } from './submitOptions';
import { listed, note, type AnyParts, type Submit } from './submitRun';

/**
 * A submit whose answer was lost. The platform may have done the work, so nothing more is sent until the data that tell
 * this have been loaded.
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

/**
 * Milliseconds without a press after which the investor has stopped pressing the button that was turning. Until then, the
 * next press is one of that series, and would do the work a second time before they have read the new figures.
 */
const REST = 1500;

type Parts<Body> = AnyParts &
  Pick<FormHandlerOptions<never, Body, never, never>, 'settledBy' | 'wasDone'>;

/**
 * Makes the steps that find out what has become of a submit whose answer was lost. `succeed` ends it as a success if it
 * turns out that it was carried out after all.
 */
export function settlementSteps<Body>(
  parts: Parts<Body>,
  succeed: (values: Body, run: Submit) => Step,
) {
  const getProgress = ({ item }: Submit) =>
    select((state) => progressOf(parts.getRecord(state), item) ?? {});

  function* getLost(run: Submit): Step<LostSubmit<Body> | undefined> {
    return (yield* getProgress(run)).lost as LostSubmit<Body> | undefined;
  }

  /** Loads what tells whether the submit was carried out, and repeats that for about a minute. */
  function* loadTruth(run: Submit, lost: LostSubmit<Body>): Step {
    const truth = yield* listed(parts.settledBy, lost.values);
    yield* note(parts, run, { settling: true });
    yield* updateUntilLoaded(truth, { after: lost.after });
    const isGivenUp = !(yield* select((state) => areAllNewer(truth, lost.after, state)));
    if (isGivenUp && (yield* getLost(run)) === lost) {
      yield* note(parts, run, { settling: false });
    }
  }

  /** Waits until the investor has stopped pressing. A press in this time only makes the button turn again. */
  function* untilRested(run: Submit, lost: LostSubmit<Body>): Step {
    do {
      yield* note(parts, run, { settling: false });
      yield* delay(REST);
    } while ((yield* getLost(run)) === lost && (yield* getProgress(run)).settling);
  }

  return {
    /** Notes that an answer was lost. From now on, nothing more is sent that would do harm a second time. */
    noteLoss(run: Submit) {
      const isRead = parts.wasDone !== undefined || typeof parts.settledBy === 'function';
      const values = isRead ? run.values : undefined;
      return note(parts, run, { lost: { values, after: latestFetch() } });
    },

    /** Waits for the data that tell what has become of a lost submit, whoever loads them, and frees the form then. */
    *settle(run: Submit): Step {
      const lost = yield* getLost(run);
      if (!lost) {
        return;
      }
      yield* loadTruth(run, lost);
      yield* untilAllNewer(yield* listed(parts.settledBy, lost.values), lost.after);
      // Meanwhile, the record may have been reset for another investor.
      if ((yield* getLost(run)) !== lost) {
        return;
      }
      const wasDone = yield* select((state) => parts.wasDone?.(lost.values, state) === true);
      if (!wasDone) {
        yield* untilRested(run, lost);
      }
      if ((yield* getLost(run)) === lost) {
        yield* note(parts, run, { lost: undefined, settling: false });
      }
      if (wasDone) {
        yield* succeed(lost.values, run);
      }
    },

    /** Whether a press may send anything. After a lost answer, it only makes the app ask once more what became of that. */
    *isFree(run: Submit): Step<boolean> {
      const lost = yield* getLost(run);
      if (lost && !(yield* getProgress(run)).settling) {
        yield* loadTruth(run, lost);
      }
      return lost === undefined;
    },
  };
}
