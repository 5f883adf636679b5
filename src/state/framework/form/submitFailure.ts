import {
  hideSent,
  isFailedRequest,
  outlineOf,
  UnauthorizedRequestError,
  type RequestAnswer,
} from '#/api/client/errors';
import { log } from '#/log';

import { handleCommonApiErrorsSafe, logNetworkError } from '../loading/apiErrors';
import { ACCESS_DENIED } from '../loading/fetchState';
import type { Envelope } from '../loading/simpleApiHandler';
import { leadToLogin } from '../router';
import { call, put } from '../store/effects';
import { safely } from '../store/listeners';
import type { Step } from '../store/types';

import { hasFailureToast, removeFailureToast, tellByToast } from './failureToast';
import { removeRefusal, showRefusal } from './formState';
import { FormSubmitError, readReason } from './FormSubmitError';
import { isLost } from './formUpdates';
import { POSSIBLY_DONE, UNEXPECTED_FAILURE } from './messages';
import { explainRefusal, readRefusal } from './refusalTexts';
import { isForgotten, itemIn, secretsIn, type Submit, type SubmitParts } from './submitRun';
import { isBegunAnew, isStillThere } from './visit';

/**
 * Makes the steps that end a submit as failed: they find the text for the investor, show it where they see it, and write
 * the log. `noteLoss` is called first if the platform may have done the work all the same.
 */
export function failureSteps<Values, Body, Answer extends object, Data>(
  parts: SubmitParts<Values, Body, Answer, Data>,
  noteLoss: (run: Submit) => Step<unknown>,
) {
  const { id, settledBy, apiErrorSelector = (answer) => (answer as Envelope).error } = parts;

  /** Returns the error text of an answer, if any. The answer may have any shape, such as a gateway's error page. */
  function errorTextOf(answer: unknown): string | undefined {
    try {
      const text: unknown = answer ? apiErrorSelector(answer as Answer) : undefined;
      return typeof text === 'string' ? text : undefined;
    } catch {
      return undefined;
    }
  }

  function* noteFailure(failure: 'refused' | 'lost', run: Submit): Step {
    run.failure = failure;
    if (settledBy && failure === 'lost') {
      yield* noteLoss(run);
    }
  }

  /** `told` is what a toast says, if it has to say more than the form, whose fields have errors of their own. */
  function* fail(error: string | undefined, response: unknown, run: Submit, told = error): Step {
    if (yield* isForgotten(parts, run)) {
      return;
    }
    const { lostText = settledBy && POSSIBLY_DONE } = parts;
    const doubt = lostText && run.failure === 'lost' ? `\n${lostText}` : '';
    run.error = error;
    yield* tellByToast(parts, run, told && told + doubt);
    const outcome = {
      error: error && error + doubt,
      response,
      values: run.values,
      isPast: yield* isBegunAnew(parts, run),
      ...itemIn(run),
    };
    yield* put(parts.failed({ values: outcome }));
  }

  /**
   * Ends a submit as failed after its own step for that, `onFormError`. That step gets the `answer`, mostly the body
   * alone; the action FAILED gets the whole HTTP `response`, with its status.
   */
  function* report(
    error: string | undefined,
    answer: unknown,
    run: Submit,
    { response = answer, told = error }: { response?: unknown; told?: string } = {},
  ): Step {
    const { onFormError } = parts;
    if (onFormError) {
      const isThere = yield* isStillThere(parts, run);
      yield* safely(`FORM ${id} error step`, () =>
        call(onFormError, error, answer, run.values as Body, isThere),
      );
    }
    yield* fail(error, response, run, told);
  }

  /** Handles the status 400, with which the platform refuses the values and names the errors of the fields. */
  function* refuseValues(answer: RequestAnswer, run: Submit): Step {
    const body = typeof answer.data === 'object' && answer.data;
    log.warning(`FORM SUBMIT ${id} data error`, { fields: Object.keys(body || {}) });
    if (!body) {
      yield* fail(UNEXPECTED_FAILURE, answer, run);
      return;
    }
    const refusal = readRefusal(id, body as Record<string, unknown>);
    // By now, the fields may hold other values, or belong to another item.
    if (!(yield* isBegunAnew(parts, run))) {
      yield* put(showRefusal(parts.formName, refusal.fields, refusal.message));
    }
    yield* report(refusal.message, answer, run, { told: explainRefusal(refusal) });
  }

  function* failRequest(error: unknown, run: Submit): Step {
    const response = isFailedRequest(error) ? error.response : undefined;
    const text = errorTextOf(response?.data);
    if (text) {
      const reason = hideSent(text, secretsIn(parts, run.values));
      logNetworkError(`FORM SUBMIT ${id} error: ${reason}`, undefined, run.stat, error);
      yield* report(text, response?.data, run, { response });
      return;
    }
    yield* handleCommonApiErrorsSafe(`FETCH ${id} exception`, undefined, run.stat, error, {
      allowFeedback: !parts.isInBackground && !(yield* hasFailureToast(parts, run)),
    });
    yield* fail(UNEXPECTED_FAILURE, response, run);
  }

  return {
    /**
     * Removes what the platform said of the last submit. A press of the form's own button has done that already, but not every
     * submit begins with one.
     */
    *forgetFailure(run: Submit): Step {
      // By now, the form may show the refusal of another item.
      if (!(yield* isBegunAnew(parts, run))) {
        yield* put(removeRefusal(parts.formName));
      }
      yield* removeFailureToast(parts, run);
    },

    /** Handles an answer that isn't a success. It may also be missing, or say nothing, such as a gateway's page. */
    *refuse(answer: Answer | undefined, run: Submit): Step {
      const text = errorTextOf(answer);
      const isRefusal = (answer as Envelope | undefined)?.status === 'error' || Boolean(text);
      yield* noteFailure(isRefusal ? 'refused' : 'lost', run);
      const error = text || UNEXPECTED_FAILURE;
      const secrets = secretsIn(parts, run.values);
      const reason = hideSent(error, secrets);
      log.warning(`FORM SUBMIT ${id} error: ${reason}`, outlineOf(answer, secrets));
      yield* report(error, answer, run);
    },

    /** Handles an error that a step of the submit has thrown, mostly the request. */
    *handleError(error: unknown, run: Submit): Step {
      if (run.isSent) {
        yield* noteFailure(isLost(error) ? 'lost' : 'refused', run);
      }
      if (error instanceof UnauthorizedRequestError) {
        log.warning(`FETCH ${id} access denied`);
        yield* report(ACCESS_DENIED, error.response, run);
        yield* leadToLogin();
      } else if (error instanceof FormSubmitError) {
        if (error.isWanted) {
          log.info(`FORM SUBMIT ${id} ended by the investor: ${error.message}`);
        } else {
          logNetworkError(`FORM SUBMIT ${id} callback error`, undefined, run.stat, error);
        }
        yield* report(readReason(error.response), error.response, run);
      } else if (isFailedRequest(error) && error.response?.status === 400) {
        yield* refuseValues(error.response, run);
      } else {
        yield* failRequest(error, run);
      }
    },
  };
}
