import {
  ANYTHING,
  hideSent,
  isFailedRequest,
  NetworkRequestStat,
  outlineOf,
  UnauthorizedRequestError,
  type RequestAnswer,
} from '#/api/client/errors';
import { SessionEndedError } from '#/api/client/session';
import { isDebounceError } from '#/api/client/withDebounce';
import { log } from '#/log';

import { handleCommonApiErrorsSafe, logNetworkError } from '../apiErrors';
import { call, change, put, select } from '../effects';
import { latestFetch } from '../fetchRuns';
import { ACCESS_DENIED } from '../fetchState';
import { clearGlobalFetchStates } from '../globalFetchState';
import { safely } from '../listeners';
import { leadToLogin } from '../router';
import type { Envelope } from '../simpleApiHandler';
import type { Step, StoreState } from '../types';

import { hasFailureToast, tellByToast } from './failureToast';
import { noteProgress, progressOf, type FormItem } from './formRecord';
import { showRefusal } from './formState';
import { FormSubmitError, readReason } from './FormSubmitError';
import { isLost, updateUntilLoaded, type Updatable } from './formUpdates';
import { POSSIBLY_DONE, UNEXPECTED_FAILURE } from './messages';
import { explainRefusal, readRefusal } from './refusalTexts';
import { awaitSettlement, loseNow, settle, type LostSubmit } from './settlement';
import { isForgotten, listed, note, type Submit, type SubmitParts } from './submitRun';
import { isOver, isSameVisit, visitNow } from './visit';

/** The item of a submit, for its outcome; nothing if the form has no items. */
const itemIn = ({ item }: { item: FormItem | undefined }) => (item === undefined ? {} : { item });

let lastNumber = 0;

/**
 * Makes the task that submits a form. It ends with the action SUCCESS or FAILED, or with neither if the submit was
 * cancelled or the session has ended.
 */
export function createFormSubmitSaga<Values, Body, Answer extends object, Data>(
  parts: SubmitParts<Values, Body, Answer, Data>,
) {
  const {
    id,
    getRecord,
    update,
    apiStatusValidor = (answer) => (answer as Envelope).status === 'OK',
    apiErrorSelector = (answer) => (answer as Envelope).error,
    apiDataSelector = (answer) => (answer as Envelope).data as Data,
    settledBy,
  } = parts;

  const echo = (line: string, ...details: unknown[]) => {
    if (parts.echo) {
      log.info(line, ...details);
    }
  };

  /** What has to be masked in the log of an answer. */
  const secretsIn = (values: unknown) => (parts.isConfidential ? ANYTHING : values);

  const getVisit = (state: StoreState) => visitNow(state, parts.formName, getRecord(state));

  const isVisitOver = ({ visit }: Submit) => select((state) => isOver(visit, getVisit(state)));

  /** Returns what has to be fetched again after a failure, because the platform may have done the work all the same. */
  function* updatablesAfter({ failure, values }: Submit): Step<readonly Updatable[]> {
    const { onFailureUpdate, onSuccessUpdate, onLostAnswerUpdate } = parts;
    const isLostOne = failure === 'lost';
    const isUpdated = failure && onFailureUpdate && (isLostOne || onFailureUpdate === 'always');
    return [
      ...(failure === 'refused' ? yield* listed(settledBy, values as Body) : []),
      ...(isUpdated ? yield* listed(onSuccessUpdate, values as Body) : []),
      ...(isLostOne ? yield* listed(onLostAnswerUpdate, values as Body) : []),
    ];
  }

  function* succeed(answer: Answer, values: Body, run: Submit): Step {
    const isSameRound = !(yield* isVisitOver(run));
    const isInFront = yield* select((state) => isSameVisit(run.visit, getVisit(state)));
    if (parts.close && isSameRound) {
      yield* put(parts.close());
    }
    if (parts.onSuccess) {
      yield* call(parts.onSuccess, answer, values, isInFront);
    }
    if (parts.moveOn && isInFront) {
      yield* call(parts.moveOn, answer, values);
    }
    for (const action of parts.onSuccessActions ?? []) {
      yield* put(action);
    }
    const after = latestFetch();
    if (settledBy) {
      yield* put(clearGlobalFetchStates());
    }
    const all = [
      ...(yield* listed(settledBy, values)),
      ...(yield* listed(parts.onSuccessUpdate, values)),
    ];
    run.updated = { all, after };
    for (const { fetchUpdate } of all) {
      yield* put(fetchUpdate());
    }
    const data = apiDataSelector(answer);
    yield* put(parts.success({ values: { response: answer, values, data, ...itemIn(run) } }));
  }

  /** `told` is what a toast says, if it has to say more than the form, whose fields have errors of their own. */
  function* fail(error: string | undefined, response: unknown, run: Submit, told = error): Step {
    const { lostText = settledBy && POSSIBLY_DONE } = parts;
    const doubt = lostText && run.failure === 'lost' ? `\n${lostText}` : '';
    const text = error && error + doubt;
    yield* tellByToast(parts, run, told && told + doubt);
    const isPast = yield* isVisitOver(run);
    const outcome = { error: text, response, values: run.values, isPast, ...itemIn(run) };
    yield* put(parts.failed({ values: outcome }));
  }

  /** Returns the error text of an answer, if any. The answer may have any shape, such as a gateway's error page. */
  function errorTextOf(answer: unknown): string | undefined {
    try {
      const text: unknown = answer ? apiErrorSelector(answer as Answer) : undefined;
      return typeof text === 'string' ? text : undefined;
    } catch {
      return undefined;
    }
  }

  function* tellFormError(error: string | undefined, answer: unknown, run: Submit): Step {
    if (parts.onFormError) {
      const isThere = yield* select((state) => isSameVisit(run.visit, getVisit(state)));
      yield* call(parts.onFormError, error, answer, run.values as Body, isThere);
    }
  }

  /**
   * Notes why a submit has failed. From now on, nothing more is sent that would do harm a second time: even the steps that
   * tell of the failure may take a while.
   */
  function* noteFailure(failure: 'refused' | 'lost', run: Submit): Step {
    run.failure = failure;
    if (settledBy && failure === 'lost') {
      const isNeeded = parts.wasDone !== undefined || typeof settledBy === 'function';
      yield* note(parts, run, { lost: loseNow(isNeeded ? run.values : undefined), settling: true });
    }
  }

  /** An answer that neither accepts nor refuses, such as a gateway's page, leaves open what has become of the work. */
  const isRefusal = (answer: Answer | undefined) =>
    Boolean(answer) && ((answer as Envelope).status === 'error' || Boolean(errorTextOf(answer)));

  function* refuse(answer: Answer | undefined, values: Body, run: Submit): Step {
    yield* noteFailure(isRefusal(answer) ? 'refused' : 'lost', run);
    const error = errorTextOf(answer) || UNEXPECTED_FAILURE;
    const secrets = secretsIn(values);
    log.warning(`FORM SUBMIT ${id} error: ${hideSent(error, secrets)}`, outlineOf(answer, secrets));
    yield* tellFormError(error, answer, run);
    yield* fail(error, answer, run);
  }

  function* submit(submitted: Values, run: Submit): Step {
    const { apiConvertValues, onBeforeSubmit, apiMethodExt } = parts;
    let values = (apiConvertValues ? yield* call(apiConvertValues, submitted) : submitted) as Body;
    if (yield* isForgotten(parts, run)) {
      return;
    }
    run.values = values;
    yield* note(parts, run, { error: null, submitting: true, submittingValues: values });

    if (onBeforeSubmit) {
      const ready = yield* call(onBeforeSubmit, values);
      echo(`FORM ${id} before submit =>`);
      if (ready === undefined || ready === null || (yield* isForgotten(parts, run))) {
        return;
      }
      values = ready;
      run.values = values;
    }
    echo(`FORM SUBMIT ${id}`);
    const apiMethod = apiMethodExt ? apiMethodExt(submitted) : parts.apiMethod;
    run.stat.reset();
    run.isSent = true;
    const answer = yield* call(apiMethod, values);
    run.stat.finish();
    echo(`FORM SUBMIT ${id} done`, outlineOf(answer, secretsIn(values)));
    if (yield* isForgotten(parts, run)) {
      return;
    }
    yield* answer && apiStatusValidor(answer)
      ? succeed(answer, values, run)
      : refuse(answer, values, run);
  }

  /**
   * Ends a submit as failed. `onFormError` gets the `answer`, mostly the body alone; the action FAILED gets the whole
   * HTTP `response`, with its status.
   */
  function* report(
    error: string | undefined,
    answer: unknown,
    response: unknown,
    run: Submit,
  ): Step {
    yield* safely(`FORM ${id} error step`, () => tellFormError(error, answer, run));
    yield* fail(error, response, run);
  }

  /** Handles the status 400, with which the platform refuses the values and names the errors of the fields. */
  function* handleBadValues(answer: RequestAnswer, run: Submit): Step {
    const body = typeof answer.data === 'object' && answer.data;
    log.warning(`FORM SUBMIT ${id} data error`, { fields: Object.keys(body || {}) });
    if (!body) {
      yield* fail(UNEXPECTED_FAILURE, answer, run);
      return;
    }
    const refusal = readRefusal(id, body as Record<string, unknown>);
    // By now, the fields may hold other values, or belong to another item.
    if (!(yield* isVisitOver(run))) {
      yield* put(showRefusal(parts.formName, refusal.fields, refusal.message));
    }
    const { message } = refusal;
    yield* safely(`FORM ${id} error step`, () => tellFormError(message, answer, run));
    yield* fail(message, answer, run, explainRefusal(refusal));
  }

  function* handleFailure(error: unknown, run: Submit): Step {
    const answer = isFailedRequest(error) ? error.response : undefined;
    const text = errorTextOf(answer?.data);
    if (text) {
      const reason = hideSent(text, secretsIn(run.values));
      logNetworkError(`FORM SUBMIT ${id} error: ${reason}`, undefined, run.stat, error);
      yield* report(text, answer?.data, answer, run);
      return;
    }
    yield* handleCommonApiErrorsSafe(`FETCH ${id} exception`, undefined, run.stat, error, {
      allowFeedback: !parts.isInBackground && !(yield* hasFailureToast(parts, run)),
    });
    yield* fail(UNEXPECTED_FAILURE, answer, run);
  }

  function* handleError(error: unknown, run: Submit): Step {
    const isGivenUp = isDebounceError(error) || error instanceof SessionEndedError;
    if (isGivenUp || (yield* isForgotten(parts, run))) {
      return;
    }
    if (run.isSent) {
      yield* noteFailure(isLost(error) ? 'lost' : 'refused', run);
    }
    if (error instanceof UnauthorizedRequestError) {
      log.warning(`FETCH ${id} access denied`);
      yield* report(ACCESS_DENIED, error.response, error.response, run);
      yield* leadToLogin();
    } else if (error instanceof FormSubmitError) {
      if (error.isWanted) {
        log.info(`FORM SUBMIT ${id} ended by the investor: ${error.message}`);
      } else {
        logNetworkError(`FORM SUBMIT ${id} callback error`, undefined, run.stat, error);
      }
      yield* report(readReason(error.response), error.response, error.response, run);
    } else if (isFailedRequest(error) && error.response?.status === 400) {
      yield* handleBadValues(error.response, run);
    } else {
      yield* handleFailure(error, run);
    }
  }

  /** Notes that a submit begins. Returns false if one is running already that must not be sent twice. */
  const begin = (run: Submit) =>
    change((state) => {
      const record = getRecord(state);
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

  /** Ends a lost submit as a success if it turns out that it was carried out after all. */
  function* finishLost(
    outcome: Step<'done' | 'free' | 'open'>,
    { values }: LostSubmit,
    run: Submit,
  ): Step<'done' | 'free' | 'open'> {
    const found = yield* outcome;
    if (found === 'done') {
      yield* succeed({ status: 'OK' } as Answer & Envelope, values as Body, run);
    }
    return found;
  }

  const getLost = (run: Submit) =>
    select((state) => progressOf(getRecord(state), run.item)?.lost as LostSubmit<Body> | undefined);

  /** Finds out what has become of a submit whose answer was lost. */
  function* settleLost(run: Submit): Step {
    const lost = yield* getLost(run);
    if (lost && (yield* finishLost(settle(parts, run, lost), lost, run)) === 'open') {
      yield* finishLost(awaitSettlement(parts, run, lost), lost, run);
    }
  }

  /** Whether a press may send anything. After a lost answer, it only asks for the data that tell what became of that. */
  function* isFree(run: Submit): Step<boolean> {
    const lost = yield* getLost(run);
    if (lost && !progressOf(yield* select(getRecord), run.item)?.settling) {
      yield* finishLost(settle(parts, run, lost), lost, run);
    }
    return lost === undefined;
  }

  return function* submitSaga({ values }: { values: Values }): Step {
    const run: Submit = {
      number: (lastNumber += 1),
      item: parts.itemOf?.(values),
      visit: yield* select(getVisit),
      stat: new NetworkRequestStat(),
      values,
    };
    if (!(yield* isFree(run)) || !(yield* begin(run))) {
      return;
    }
    try {
      yield* submit(values, run);
    } catch (error) {
      yield* handleError(error, run);
    } finally {
      if (!(yield* isForgotten(parts, run))) {
        yield* note(parts, run, { submitting: false, submittingValues: undefined });
      }
    }
    if (settledBy && run.failure) {
      yield* put(clearGlobalFetchStates());
    }
    if (settledBy && run.failure === 'lost') {
      yield* settleLost(run);
    }
    yield* updateUntilLoaded(yield* updatablesAfter(run));
    if (run.updated && (settledBy || parts.onFailureUpdate)) {
      yield* updateUntilLoaded(run.updated.all, { after: run.updated.after, isRequested: true });
    }
  };
}
