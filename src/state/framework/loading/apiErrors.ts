import {
  isFailedRequest,
  NetworkRequestError,
  type NetworkRequestStat,
  type RequestAnswer,
  type RequestFailure,
} from '#/api/client/errors';
import { SessionEndedError } from '#/api/client/session';
import { log } from '#/log';
import { settings } from '#/settings';

import { leadToLogin } from '../router';
import { call, put } from '../store/effects';
import type { Step } from '../store/types';
import { addConnectionToast } from '../toasts';

import type { FetchMarks } from './fetchMarks';
import { undefinedNetworkError } from './globalFetchState';

export type ApiErrorOptions = {
  /** With true, an answer of 401 or 403 only makes the fetch fail. Otherwise it also leads to the sign-in. */
  skipAccessDeniedHandling?: boolean;
  /** With false, no toast tells the investor of a failed request. */
  allowFeedback?: boolean;
};

/** The options for the errors of a fetch. Toasts about what nobody has asked for would only lie over the screen's buttons. */
export function errorOptionsOf(
  options: ApiErrorOptions,
  action: object,
): ApiErrorOptions & FetchMarks {
  const { isUnasked, isRepetition } = action as FetchMarks;
  return { ...options, isUnasked, isRepetition, ...(isUnasked && { allowFeedback: false }) };
}

/** Details that the log gives of a failed fetch, such as the item's key. */
export type LogContext = Readonly<Record<string, unknown>>;

/** Sends a request, as an asynchronous function or as a task. Returns `undefined` when no answer came in time. */
export type ApiFunction<Args extends unknown[], Answer> = (
  ...args: Args
) => Step<Answer | undefined> | Promise<Answer | undefined>;

const CONNECTION_TEXT = 'Ошибка подключения. Пожалуйста, повторите запрос позже.';
const MAINTENANCE_TEXT =
  'В данный момент ведутся технические работы. Пожалуйста, повторите запрос позже.';

export const addMaintenanceToast = () => addConnectionToast(MAINTENANCE_TEXT);

const statusOf = (error: unknown) => (isFailedRequest(error) ? error.response?.status : undefined);

/**
 * True if the platform has refused the access token. An answer to a request without one says nothing about the session:
 * it may come from a proxy that lets nobody through.
 */
export const isAccessDenied = (error: unknown) =>
  isFailedRequest(error) && error.isSigned && [401, 403].includes(error.response?.status ?? 0);

export function* callApiSaga<Args extends unknown[], Answer>(
  api: ApiFunction<Args, Answer>,
  { skipAccessDeniedHandling = false }: ApiErrorOptions = {},
  ...args: Args
): Step<Answer | undefined> {
  try {
    return yield* call(api, ...args);
  } catch (error) {
    if (skipAccessDeniedHandling && isAccessDenied(error)) {
      return undefined;
    }
    throw error;
  }
}

export function logNetworkError(
  message: string,
  context: LogContext | undefined,
  stat: NetworkRequestStat,
  error?: unknown,
  answer?: RequestAnswer,
) {
  const response = answer ?? (isFailedRequest(error) ? error.response : undefined);
  const line = new NetworkRequestError(message, stat, response, error);
  log.error(message, ...(context ? [line, context] : [line]));
}

/** Logs that a fetch has failed, or that no answer came in time. */
export function logFailedFetch(
  message: string,
  context: LogContext | undefined,
  { stat, error }: { stat: NetworkRequestStat; error?: unknown },
  { isRepetition }: FetchMarks,
) {
  if (isRepetition) {
    log.warning(`${message} once more`, context);
  } else {
    logNetworkError(message, context, stat, error);
  }
}

/** False for a request to an outside service, whose failure doesn't mean that the platform is down. */
const isPlatformFailure = ({ address }: RequestFailure) =>
  address.startsWith(`${settings.platformAddress}/`);

/** Decides for all handlers what follows a failed request: sign-in, toast, log line, report to the network module. */
export function* handleCommonApiErrorsSafe(
  message: string,
  context: LogContext | undefined,
  stat: NetworkRequestStat,
  error: unknown,
  options: ApiErrorOptions & FetchMarks = {},
): Step {
  const { skipAccessDeniedHandling = false, allowFeedback = true } = options;
  if (error instanceof SessionEndedError) {
    return;
  }
  if (isAccessDenied(error)) {
    if (!skipAccessDeniedHandling) {
      log.warning(`${message} access denied [${statusOf(error)}]`, context);
      yield* leadToLogin();
    }
    return;
  }
  if (isFailedRequest(error) && error.response) {
    const { status, data } = error.response;
    if (status === 404) {
      log.warning(`${message} not found [${status}]`, context, error.answer);
      return;
    }
    if (status >= 500 && isPlatformFailure(error) && !options.isRepetition) {
      yield* put({ ...undefinedNetworkError(status, data), isUnasked: options.isUnasked });
    }
  }
  logFailedFetch(message, context, { stat, error }, options);
  if (allowFeedback) {
    const isOffline = error instanceof Error && error.name === 'NetworkError';
    yield* put(addConnectionToast(isOffline ? CONNECTION_TEXT : MAINTENANCE_TEXT));
  }
}
