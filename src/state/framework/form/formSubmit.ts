import type { UnknownAction } from 'redux';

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

import { handleCommonApiErrorsSafe, logNetworkError, type ApiFunction } from '../apiErrors';
import { change, call, put, select } from '../effects';
import { ACCESS_DENIED } from '../fetchState';
import { safely } from '../listeners';
import { leadToLogin } from '../router';
import type { Envelope } from '../simpleApiHandler';
import { addToastError } from '../toasts';
import type { Selector, Step } from '../types';

import { noteProgress, progressOf, type FormItem, type FormSubmitState } from './formRecord';
import { showRefusal } from './formState';
import { FormSubmitError, readReason } from './FormSubmitError';
import { awaitLoaded, isLost, updateUntilLoaded, type Updatable } from './formUpdates';
import { UNEXPECTED_FAILURE } from './messages';
import { readRefusal } from './refusalTexts';
import type { FormHandlerOptions } from './submitOptions';

type SubmitParts<Values, Body, Answer, Data> = FormHandlerOptions<Values, Body, Answer, Data> & {
  /** Sends the values and returns the answer. */
  apiMethod: ApiFunction<[Body], Answer>;
  id: string;
  formName: string;
  getRecord: Selector<FormSubmitState | undefined>;
  update(fields: FormSubmitState): UnknownAction;
  success(payload: unknown): UnknownAction;
  failed(payload: unknown): UnknownAction;
};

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
  } = parts;

  const echo = (line: string, ...details: unknown[]) => {
    if (parts.echo) {
      log.info(line, ...details);
    }
  };

  /** What has to be masked in the log of an answer. */
  const secretsIn = (values: unknown) => (parts.isConfidential ? ANYTHING : values);

  type Submit = {
    number: number;
    item: FormItem | undefined;
    /** The round of the form (see `FormSubmitState`) in which the submit began. */
    round: number | undefined;
    stat: NetworkRequestStat;
    values: unknown;
    isSent?: boolean;
    /** Why the platform hasn't done the work, or may not have done it. Absent if it was asked for nothing. */
    failure?: 'refused' | 'lost';
    /** What has been requested again after a success. */
    updated?: readonly Updatable[];
  };

  const note = ({ item }: Submit, progress: FormSubmitState) =>
    change((state) => update(noteProgress(getRecord(state), item, progress)));

  /** True if the record was reset since the submit began. The outcome is dropped: it may be another investor's. */
  function* isForgotten({ number }: Submit): Step<boolean> {
    const first = (yield* select(getRecord))?.firstSubmit;
    return first === undefined || number < first;
  }

  const isSameRound = ({ round }: Submit) => select((state) => getRecord(state)?.round === round);

  const listed = (
    listing: FormHandlerOptions<Values, Body, Answer, Data>['onSuccessUpdate'],
    values: Body,
  ) =>
    select((state) => (typeof listing === 'function' ? listing(values, state) : (listing ?? [])));

  /** Returns what has to be fetched again after a failure, because the platform may have done the work all the same. */
  function* updatablesAfter({ failure, values }: Submit): Step<readonly Updatable[]> {
    const { onFailureUpdate, onSuccessUpdate, onLostAnswerUpdate } = parts;
    const isLostOne = failure === 'lost';
    const isUpdated = failure && onFailureUpdate && (isLostOne || onFailureUpdate === 'always');
    return [
      ...(isUpdated ? yield* listed(onSuccessUpdate, values as Body) : []),
      ...(isLostOne ? yield* listed(onLostAnswerUpdate, values as Body) : []),
    ];
  }

  function* succeed(answer: Answer, values: Body, run: Submit): Step {
    const isSameVisit = yield* isSameRound(run);
    if (parts.close && isSameVisit) {
      yield* put(parts.close());
    }
    if (parts.onSuccess) {
      yield* call(parts.onSuccess, answer, values, isSameVisit);
    }
    for (const action of parts.onSuccessActions ?? []) {
      yield* put(action);
    }
    run.updated = yield* listed(parts.onSuccessUpdate, values);
    for (const { fetchUpdate } of run.updated) {
      yield* put(fetchUpdate());
    }
    const data = apiDataSelector(answer);
    yield* put(parts.success({ values: { response: answer, values, data, ...itemIn(run) } }));
  }

  const hasErrorToast = ({ values }: Submit) =>
    select((state) =>
      typeof parts.hasErrorToast === 'function'
        ? parts.hasErrorToast(values as Body, state)
        : parts.hasErrorToast === true,
    );

  function* fail(error: string | undefined, response: unknown, run: Submit): Step {
    // Without access, the investor is led to the sign-in.
    if (error && error !== ACCESS_DENIED && (yield* hasErrorToast(run))) {
      yield* put(addToastError(error));
    }
    yield* put(parts.failed({ values: { error, response, values: run.values, ...itemIn(run) } }));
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

  function* tellFormError(error: string | undefined, answer: unknown, values: unknown): Step {
    if (parts.onFormError) {
      yield* call(parts.onFormError, error, answer, values as Body);
    }
  }

  function* refuse(answer: Answer | undefined, values: Body, run: Submit): Step {
    run.failure = answer ? 'refused' : 'lost';
    const error = errorTextOf(answer) || UNEXPECTED_FAILURE;
    const secrets = secretsIn(values);
    log.warning(`FORM SUBMIT ${id} error: ${hideSent(error, secrets)}`, outlineOf(answer, secrets));
    yield* note(run, { error });
    yield* tellFormError(error, answer, values);
    yield* fail(error, answer, run);
  }

  function* submit(submitted: Values, run: Submit): Step {
    const { apiConvertValues, onBeforeSubmit, apiMethodExt } = parts;
    let values = (apiConvertValues ? yield* call(apiConvertValues, submitted) : submitted) as Body;
    if (yield* isForgotten(run)) {
      return;
    }
    run.values = values;
    yield* note(run, { error: null, submitting: true, submittingValues: values });

    if (onBeforeSubmit) {
      const ready = yield* call(onBeforeSubmit, values);
      echo(`FORM ${id} before submit =>`);
      if (ready === undefined || ready === null || (yield* isForgotten(run))) {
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
    if (yield* isForgotten(run)) {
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
    yield* safely(`FORM ${id} error step`, () => tellFormError(error, answer, run.values));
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
    const { fields, message } = readRefusal(id, body as Record<string, unknown>);
    // By now, the fields may belong to another item.
    if (run.item === undefined || (yield* isSameRound(run))) {
      yield* put(showRefusal(parts.formName, fields, message));
    }
    yield* report(message, answer, answer, run);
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
      allowFeedback: !(yield* hasErrorToast(run)),
    });
    yield* fail(UNEXPECTED_FAILURE, answer, run);
  }

  function* handleError(error: unknown, run: Submit): Step {
    const isOver = isDebounceError(error) || error instanceof SessionEndedError;
    if (isOver || (yield* isForgotten(run))) {
      return;
    }
    if (run.isSent) {
      run.failure = isLost(error) ? 'lost' : 'refused';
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

  /** Notes that a submit begins. Returns false if one for the same item is running, which must not be sent twice. */
  const begin = (run: Submit) =>
    change((state) => {
      const record = getRecord(state);
      if (run.item !== undefined && progressOf(record, run.item)?.submitting) {
        return undefined;
      }
      run.round = record?.round;
      const isFirst = record?.firstSubmit === undefined;
      return update({
        ...(isFirst && { firstSubmit: run.number }),
        ...noteProgress(record, run.item, { submitting: true }),
      });
    });

  return function* submitSaga({ values }: { values: Values }): Step {
    const run: Submit = {
      number: (lastNumber += 1),
      item: parts.itemOf?.(values),
      round: undefined,
      stat: new NetworkRequestStat(),
      values,
    };
    if (!(yield* begin(run))) {
      return;
    }
    try {
      yield* submit(values, run);
    } catch (error) {
      yield* handleError(error, run);
    } finally {
      if (!(yield* isForgotten(run))) {
        yield* note(run, { submitting: false, submittingValues: undefined });
      }
    }
    yield* updateUntilLoaded(yield* updatablesAfter(run));
    if (parts.onFailureUpdate) {
      yield* awaitLoaded(run.updated ?? []);
    }
  };
}
