/*
 * Runs one submit from the form's values to its outcome. The saga marks the record as submitting,
 * converts and sends the values, and passes the answer to `succeed` or `refuse`, while thrown
 * errors go to `handleError`. All these steps share one mutable `run`, which carries the sent
 * values, the failure and the requested updates on to `followUp`. After waits in which the account
 * may have been reset, `isForgotten` is asked again, and the run then ends without an outcome.
 * `followUp` starts only once the form is no longer marked as submitting.
 */
import { call as startTask, race, take } from 'redux-saga/effects';

import { NetworkRequestStat, outlineOf } from '#/api/client/errors';
import { SessionEndedError } from '#/api/client/session';
import { isDebounceError } from '#/api/client/withDebounce';
import { log } from '#/log';
import { currentPlace } from '#/routing/navigate';

import { asUnasked } from '../loading/fetchMarks';
import { latestFetch } from '../loading/fetchRuns';
import { reloadAfterOperation } from '../loading/globalFetchState';
import type { Envelope } from '../loading/simpleApiHandler';
import { RESET_ACCOUNT } from '../store/accountReset';
import { call, change, delay, put } from '../store/effects';
import { safely } from '../store/listeners';
import type { Step } from '../store/types';

import { noteProgress, progressOf } from './formRecord';
import { DOUBT, updateUntilLoaded } from './formUpdates';
import { settlementSteps } from './settlement';
import { failureSteps } from './submitFailure';
import {
  isForgotten,
  itemIn,
  listed,
  note,
  secretsIn,
  type Submit,
  type SubmitParts,
} from './submitRun';
import { beginVisit, isBegunAnew, isStillThere } from './visit';

/**
 * Kept outside the factory because the form handler makes a new saga for every action. A counter
 * inside would start again at 1 each time, and a record couldn't tell earlier submits from later
 * ones by `firstSubmit`.
 */
let lastNumber = 0;

/**
 * Makes the task that submits a form. It ends with the action SUCCESS or FAILED, or with neither if the submit was
 * cancelled or the session has ended.
 */
export function createFormSubmitSaga<Values, Body, Answer extends object, Data>(
  parts: SubmitParts<Values, Body, Answer, Data>,
) {
  // The defaults expect an envelope: `{ status: 'OK', data: { id: 5 } }` counts as a success and
  // puts `{ id: 5 }` into the record.
  const {
    id,
    getRecord,
    update,
    apiStatusValidor = (answer) => (answer as Envelope).status === 'OK',
    apiDataSelector = (answer) => (answer as Envelope).data as Data,
    settledBy,
  } = parts;

  const echo = (line: string, ...details: unknown[]) => {
    if (parts.echo) {
      log.info(line, ...details);
    }
  };

  function* succeed(answer: Answer, values: Body, run: Submit): Step {
    // Asked before the window closes and `onSuccess` runs, so that neither of them can influence
    // the answer.
    const isThere = yield* isStillThere(parts, run);
    if (parts.close && !(yield* isBegunAnew(parts, run))) {
      yield* put(parts.close());
    }
    if (parts.onSuccess) {
      yield* call(parts.onSuccess, answer, values, isThere);
    }
    // Each of these two steps may take a while, in which the investor can sign out.
    if (yield* isForgotten(parts, run)) {
      return;
    }
    // The place is compared only now, because the investor may have gone elsewhere while
    // `onSuccess` ran.
    if (parts.moveOn && isThere && currentPlace() === run.visit.place) {
      yield* call(parts.moveOn, answer, values);
    }
    if (yield* isForgotten(parts, run)) {
      return;
    }
    for (const action of parts.onSuccessActions ?? []) {
      yield* put(action);
    }
    // Read before the fetches below are requested, so that `followUp` can tell their data from
    // older data.
    const after = latestFetch();
    if (settledBy) {
      yield* put(reloadAfterOperation());
    }
    const all = [
      ...(yield* listed(settledBy, values)),
      ...(yield* listed(parts.onSuccessUpdate, values)),
    ];
    run.updated = { all, after };
    for (const { fetchUpdate } of all) {
      yield* put(asUnasked(fetchUpdate()));
    }
    const data = apiDataSelector(answer);
    yield* put(parts.success({ values: { response: answer, values, data, ...itemIn(run) } }));
  }

  /** Ends a submit as a success that seemed to have failed. */
  function* succeedLate(values: Body, run: Submit): Step {
    yield* forgetFailure(run);
    // No real answer exists here, so the callbacks get this one. With the default selector, `data`
    // in the record becomes undefined.
    yield* succeed({ status: 'OK' } as Answer & Envelope, values, run);
  }

  const { noteLoss, settle, isFree } = settlementSteps<Body>(parts, succeedLate);
  const { forgetFailure, refuse, handleError } = failureSteps(parts, noteLoss);

  function* submit(submitted: Values, run: Submit): Step {
    const { apiConvertValues, onBeforeSubmit, apiMethodExt } = parts;
    let values = (apiConvertValues ? yield* call(apiConvertValues, submitted) : submitted) as Body;
    if (yield* isForgotten(parts, run)) {
      return;
    }
    run.values = values;
    yield* note(parts, run, { error: null, submitting: true, submittingValues: values });
    yield* forgetFailure(run);

    if (onBeforeSubmit) {
      const ready = yield* call(onBeforeSubmit, values);
      echo(`FORM ${id} before submit =>`);
      // Only undefined and null cancel the submit. Other falsy values, such as 0 or false, are
      // sent.
      if (ready === undefined || ready === null || (yield* isForgotten(parts, run))) {
        return;
      }
      values = ready;
      run.values = values;
    }
    echo(`FORM SUBMIT ${id}`);
    const apiMethod = apiMethodExt ? apiMethodExt(submitted) : parts.apiMethod;
    run.stat.reset();
    // Set before the call, because an error thrown by it skips everything after.
    run.isSent = true;
    const answer = yield* call(apiMethod, values);
    run.stat.finish();
    echo(`FORM SUBMIT ${id} done`, outlineOf(answer, secretsIn(parts, values)));
    if (yield* isForgotten(parts, run)) {
      return;
    }
    // An empty answer counts as refused, without asking `apiStatusValidor`.
    yield* answer && apiStatusValidor(answer) ? succeed(answer, values, run) : refuse(answer, run);
  }

  /** Notes that a submit begins. Returns false if one is running already that must not be sent twice. */
  const begin = (run: Submit) =>
    change((state) => {
      const record = getRecord(state);
      // While item 7 is being submitted, item 8 may start, but a second submit for 7 may not.
      // Without an item or `settledBy`, this check lets submits overlap.
      const isSentOnce = run.item !== undefined || settledBy !== undefined;
      if (isSentOnce && progressOf(record, run.item)?.submitting) {
        return undefined;
      }
      const isFirst = record?.firstSubmit === undefined;
      return update({
        ...(isFirst && { firstSubmit: run.number }),
        ...noteProgress(record, run.item, { submitting: true }),
      });
    });

  /** Loads what a submit has changed, or may have changed, until it has come. */
  function* followUp(run: Submit): Step {
    const { onFailureUpdate, onSuccessUpdate } = parts;
    const isLost = run.failure === 'lost';
    const values = run.values as Body;
    // With `settledBy`, every failure loads data. Without it, a lost submit needs
    // `onFailureUpdate` to be set, and other failures need it to be 'always'.
    if (run.failure && settledBy) {
      yield* put(reloadAfterOperation());
      yield* isLost ? settle(run) : updateUntilLoaded(yield* listed(settledBy, values));
    } else if (run.failure && (isLost ? onFailureUpdate : onFailureUpdate === 'always')) {
      const changed = yield* listed(onSuccessUpdate, values);
      yield* updateUntilLoaded(changed);
      if (isLost) {
        // The first answer may have come before the change.
        yield* delay(DOUBT);
        yield* updateUntilLoaded(changed);
      }
    }
    // A lost submit may have turned out to be a success.
    if (run.updated) {
      const { all, after } = run.updated;
      yield* updateUntilLoaded(all, { after, isRequested: true });
    }
  }

  return function* submitSaga({ values }: { values: Values }): Step {
    const run: Submit = {
      number: (lastNumber += 1),
      item: parts.itemOf?.(values),
      visit: yield* beginVisit(parts),
      stat: new NetworkRequestStat(),
      values,
    };
    // This stands before the `try`, because the `finally` would otherwise clear the mark of the
    // submit that is still running.
    if (!(yield* isFree(run)) || !(yield* begin(run))) {
      return;
    }
    try {
      yield* submit(values, run);
    } catch (error) {
      const isGivenUp = isDebounceError(error) || error instanceof SessionEndedError;
      if (!isGivenUp && !(yield* isForgotten(parts, run))) {
        yield* safely(`FORM ${id} failure`, () => handleError(error, run));
      }
    } finally {
      // Also reached when `submit` returned early or the task was cancelled, so the form doesn't
      // stay busy.
      yield* note(parts, run, { submitting: false, submittingValues: undefined });
    }
    if (!(yield* isForgotten(parts, run))) {
      // The next investor on this phone has nothing to do with it.
      yield race([startTask(followUp, run), take(RESET_ACCOUNT)]);
    }
  };
}
