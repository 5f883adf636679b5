import { all, call, race } from 'redux-saga/effects';

import { noteHastyPress, sinceHastyPress } from '#/utils/hastyPresses';

import { latestFetch } from '../loading/fetchRuns';
import { reloadAfterOperation } from '../loading/globalFetchState';
import { delay, put, select, take } from '../store/effects';
import type { Step } from '../store/types';

import { progressOf, type LostSubmit } from './formRecord';
import {
  areAllNewer,
  DOUBT,
  untilAllNewer,
  updateUntilLoaded,
  type Updatable,
} from './formUpdates';
import { POSSIBLY_DONE } from './messages';
import type { FormHandlerOptions } from './submitOptions';
import { listed, note, type AnyParts, type Submit } from './submitRun';

/**
 * Milliseconds without a press after which the investor has stopped pressing the button that is turning. Until then, the
 * next press is one of that series, and would do the work a second time before they have read the new figures.
 */
const REST = 1500;

type Parts<Body> = AnyParts &
  Pick<FormHandlerOptions<never, Body, never, never>, 'settledBy' | 'wasDone' | 'lostText'>;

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

  const getTruth = ({ values }: LostSubmit<Body>) => listed(parts.settledBy, values);

  /** Reads in the data whether the work was done. They may just have been emptied by a global reset, which proves nothing. */
  function* readProof(lost: LostSubmit<Body>): Step<boolean | undefined> {
    const truth = yield* getTruth(lost);
    return yield* select((state) => {
      const known = truth.reduce((seen, { showLast }) => showLast(seen), state);
      return areAllNewer(truth, lost.after, state)
        ? parts.wasDone?.(lost.values, known)
        : undefined;
    });
  }

  function* untilProven(truth: readonly Updatable[], lost: LostSubmit<Body>): Step {
    while (!(yield* readProof(lost))) {
      yield* take(({ type }) => truth.some(({ FETCH_DONE }) => FETCH_DONE === type));
    }
  }

  /** Asks what has become of the submit, and repeats that for about a minute. The button turns meanwhile. */
  function* askAnew(run: Submit, lost: LostSubmit<Body>): Step {
    const after = latestFetch();
    const truth = yield* getTruth(lost);
    yield* note(parts, run, { settling: true });
    yield* updateUntilLoaded(truth, { after });
    const isGivenUp = !(yield* select((state) => areAllNewer(truth, after, state)));
    if (isGivenUp && (yield* getLost(run)) === lost) {
      yield* note(parts, run, { settling: false });
    }
  }

  /** Waits for data that are late enough to prove that the work wasn't done, whoever loads them. */
  function* untilDisproven(truth: readonly Updatable[], run: Submit, lost: LostSubmit<Body>): Step {
    const isOver = call(delay, DOUBT);
    // The investor sees the present figures at once, though they don't prove enough yet.
    yield all([isOver, race({ isLoaded: call(updateUntilLoaded, truth, lost), isOver })]);
    const after = latestFetch();
    // All that the screens have loaded so far may be older than what the platform has done meanwhile.
    yield* put(reloadAfterOperation());
    yield* askAnew(run, lost);
    yield* untilAllNewer(truth, after);
  }

  /** Waits until the investor has let go of the button. It goes on turning, because it would ignore them. */
  function* untilRested(run: Submit): Step {
    while (sinceHastyPress() < REST) {
      yield* note(parts, run, { settling: true });
      yield* delay(REST - sinceHastyPress());
    }
  }

  return {
    /** Notes that an answer was lost. From now on, nothing more is sent that would do harm a second time. */
    noteLoss(run: Submit) {
      const isRead = parts.wasDone !== undefined || typeof parts.settledBy === 'function';
      const values = isRead ? run.values : undefined;
      return note(parts, run, { lost: { values, after: latestFetch() } });
    },

    /** Waits for the data that tell what has become of a lost submit, and frees the form then. */
    *settle(run: Submit): Step {
      const lost = yield* getLost(run);
      if (!lost) {
        return;
      }
      yield* note(parts, run, { settling: true });
      const truth = yield* getTruth(lost);
      yield race({
        isDone: call(untilProven, truth, lost),
        isNotDone: call(untilDisproven, truth, run, lost),
      });
      if (!(yield* readProof(lost))) {
        yield* untilRested(run);
      }
      const wasDone = yield* readProof(lost);
      const { error: shown } = yield* getProgress(run);
      // Only data can clear the doubt. Without them, it stays in sight, also if the form was opened anew since.
      const error =
        wasDone === undefined ? shown || parts.lostText || POSSIBLY_DONE : shown && run.error;
      yield* note(parts, run, { lost: undefined, settling: false, error });
      if (wasDone) {
        yield* succeed(lost.values, run);
      }
    },

    /** Whether a press may send anything. After a lost answer, it only makes the app ask once more what became of that. */
    *isFree(run: Submit): Step<boolean> {
      const lost = yield* getLost(run);
      if (lost) {
        noteHastyPress();
      }
      if (lost && !(yield* getProgress(run)).settling) {
        yield* askAnew(run, lost);
      }
      return lost === undefined;
    },
  };
}
