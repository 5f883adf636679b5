import type { UnknownAction } from 'redux';

import {
  isFailedRequest,
  NetworkRequestStat,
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
import type { Selector, Step } from '../types';

import { showRefusal } from './formState';
import { FormSubmitError } from './FormSubmitError';
import { UNEXPECTED_FAILURE } from './messages';
import { readRefusal } from './refusalTexts';

/** How the last submit of a form went. */
export type FormSubmitState<Data = unknown, Body = unknown> = {
  submitting?: boolean;
  error?: string | null;
  /** The values that are being sent. Absent when no submit is running. */
  submittingValues?: Body;
  /** The data from the answer to the last successful submit. */
  data?: Data;
  /**
   * The number of the first submit since the record was reset. The outcome of an earlier one is dropped, because it may
   * belong to another investor.
   */
  firstSubmit?: number;
};

type Work<Args extends unknown[], Result> = {
  run(...args: Args): Step<Result> | Promise<Result> | Result;
}['run'];

export type FormHandlerOptions<Values, Body, Answer, Data> = {
  /** Chooses the request function by the submitted values. The handler's own one isn't used then. */
  apiMethodExt?(values: Values): ApiFunction<[Body], Answer>;
  /** Turns the submitted values into those that are sent. */
  apiConvertValues?: Work<[Values], Body>;
  /** Tells whether an answer means success. If left out, its `status` has to be "OK". */
  apiStatusValidor?(answer: Answer): boolean;
  /** Returns the error text of an answer; `answer.error` if left out. */
  apiErrorSelector?(answer: Answer): string | undefined;
  /** Returns the part of a successful answer that the record keeps as `data`; `answer.data` if left out. */
  apiDataSelector?(answer: Answer): Data;
  /** Runs before the request, for example to ask for a code. Returns the values to send, or nothing to cancel. */
  onBeforeSubmit?: Work<[Body], Body | undefined | void>;
  /** Runs after a successful answer, with the answer and the sent values. */
  onSuccess?: Work<[Answer, Body], unknown>;
  /** Actions that are dispatched after `onSuccess`. */
  onSuccessActions?: readonly UnknownAction[];
  /** Handlers whose data the operation changes. They are fetched again after a success. */
  onSuccessUpdate?: readonly { fetchUpdate(): UnknownAction }[];
  /** Runs after a failed submit, but not after a lost connection or an error status without an error text. */
  onFormError?: Work<[error: string | undefined, answer: unknown, values: Body], unknown>;
  /** Logs the steps of every submit. */
  echo?: boolean;
};

type SubmitParts<Values, Body, Answer, Data> = FormHandlerOptions<Values, Body, Answer, Data> & {
  /** Sends the values and returns the answer. */
  apiMethod: ApiFunction<[Body], Answer>;
  id: string;
  formName: string;
  getRecord: Selector<FormSubmitState | undefined>;
  update(fields: Partial<FormSubmitState>): UnknownAction;
  success(payload: unknown): UnknownAction;
  failed(payload: unknown): UnknownAction;
};

/** Returns the parts of an answer that may be logged. The others could repeat what the investor has typed. */
const outlineOf = (answer: unknown) => {
  const { status, error } = (answer ?? {}) as Envelope;
  return { status, error };
};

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

  type Submit = { number: number; stat: NetworkRequestStat; values: unknown };

  /** True if the record was reset since the submit began. The outcome is dropped: it may be another investor's. */
  function* isForgotten({ number }: Submit): Step<boolean> {
    const first = (yield* select(getRecord))?.firstSubmit;
    return first === undefined || number < first;
  }

  function* succeed(answer: Answer, values: Body): Step {
    if (parts.onSuccess) {
      yield* call(parts.onSuccess, answer, values);
    }
    for (const action of parts.onSuccessActions ?? []) {
      yield* put(action);
    }
    for (const { fetchUpdate } of parts.onSuccessUpdate ?? []) {
      yield* put(fetchUpdate());
    }
    yield* put(
      parts.success({ values: { response: answer, values, data: apiDataSelector(answer) } }),
    );
  }

  const fail = (error: string | undefined, response: unknown, values: unknown) =>
    put(parts.failed({ values: { error, response, values } }));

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

  function* refuse(answer: Answer | undefined, values: Body): Step {
    const error = errorTextOf(answer) || UNEXPECTED_FAILURE;
    log.warning(`FORM SUBMIT ${id} error: ${error}`, outlineOf(answer));
    yield* put(update({ error }));
    yield* tellFormError(error, answer, values);
    yield* fail(error, answer, values);
  }

  function* submit(submitted: Values, run: Submit): Step {
    const { apiConvertValues, onBeforeSubmit, apiMethodExt } = parts;
    let values = (apiConvertValues ? yield* call(apiConvertValues, submitted) : submitted) as Body;
    if (yield* isForgotten(run)) {
      return;
    }
    run.values = values;
    yield* put(update({ error: null, submitting: true, submittingValues: values }));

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
    const answer = yield* call(apiMethod, values);
    run.stat.finish();
    echo(`FORM SUBMIT ${id} done`, outlineOf(answer));
    if (yield* isForgotten(run)) {
      return;
    }
    yield* answer && apiStatusValidor(answer) ? succeed(answer, values) : refuse(answer, values);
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
    yield* fail(error, response, run.values);
  }

  /** Handles the status 400, with which the platform refuses the values and names the errors of the fields. */
  function* handleBadValues(answer: RequestAnswer, run: Submit): Step {
    const body = typeof answer.data === 'object' && answer.data;
    log.warning(`FORM SUBMIT ${id} data error`, { fields: Object.keys(body || {}) });
    if (!body) {
      yield* fail(UNEXPECTED_FAILURE, answer, run.values);
      return;
    }
    const { fields, message } = readRefusal(id, body as Record<string, unknown>);
    yield* put(showRefusal(parts.formName, fields, message));
    yield* report(message, answer, answer, run);
  }

  function* handleFailure(error: unknown, run: Submit): Step {
    const answer = isFailedRequest(error) ? error.response : undefined;
    const text = errorTextOf(answer?.data);
    if (text) {
      logNetworkError(`FORM SUBMIT ${id} error: ${text}`, undefined, run.stat, error);
      yield* report(text, answer?.data, answer, run);
      return;
    }
    yield* handleCommonApiErrorsSafe(`FETCH ${id} exception`, undefined, run.stat, error);
    yield* fail(UNEXPECTED_FAILURE, answer, run.values);
  }

  function* handleError(error: unknown, run: Submit): Step {
    const isOver = isDebounceError(error) || error instanceof SessionEndedError;
    if (isOver || (yield* isForgotten(run))) {
      return;
    }
    if (error instanceof UnauthorizedRequestError) {
      log.warning(`FETCH ${id} access denied`);
      yield* report(ACCESS_DENIED, error.response, error.response, run);
      yield* leadToLogin();
    } else if (error instanceof FormSubmitError) {
      logNetworkError(`FORM SUBMIT ${id} callback error`, undefined, run.stat, error);
      yield* report(errorTextOf(error.response), error.response, error.response, run);
    } else if (isFailedRequest(error) && error.response?.status === 400) {
      yield* handleBadValues(error.response, run);
    } else {
      yield* handleFailure(error, run);
    }
  }

  return function* submitSaga({ values }: { values: Values }): Step {
    const run: Submit = { number: (lastNumber += 1), stat: new NetworkRequestStat(), values };
    yield* change((state) =>
      getRecord(state)?.firstSubmit === undefined ? update({ firstSubmit: run.number }) : undefined,
    );
    try {
      yield* submit(values, run);
    } catch (error) {
      yield* handleError(error, run);
    } finally {
      if (!(yield* isForgotten(run))) {
        yield* put(update({ submitting: false, submittingValues: undefined }));
      }
    }
  };
}
