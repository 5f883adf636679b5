import { keepCookie, readCookie, renewCookie } from '#/platform/csrfCookie';
import { settings } from '#/settings';
import { inTime } from '#/utils/inTime';

import { ANYTHING, hideSent, RequestFailure } from './errors';
import { readShape, type Shape } from './shape';

export const CSRF_COOKIE = 'csrftoken';

export type RequestOptions = {
  /** How many milliseconds the whole answer may take; 60000 unless given. */
  timeout?: number;
  headers?: Readonly<Record<string, string>>;
  /** The name of a cookie. Its value is sent back to the platform in the header `xsrfHeaderName`. */
  xsrfCookieName?: string;
  xsrfHeaderName?: string;
  signal?: AbortSignal;
  /** Keeps the error texts of the answer out of the log, because they may name secrets that weren't sent. */
  isConfidential?: boolean;
};

type HttpRequest = RequestOptions & {
  method: string;
  address: string;
  /** The body is sent as JSON, unless it is a form. */
  body?: object | null;
  /** What the answer must have. With anything else in its place, the request fails. */
  shape?: Shape;
};

type RawAnswer = { status: number; text: string };

/**
 * Sends a request and returns the parsed body of the answer, or `undefined` if it is empty. Every failure is thrown as
 * a `RequestFailure`.
 */
export async function sendRequest<Answer>(request: HttpRequest): Promise<Answer | undefined> {
  const { body, timeout = 60_000, signal } = request;
  const content = body instanceof FormData ? body : body ? JSON.stringify(body) : undefined;
  const fail = (message: string) => failure(request, message);
  const answer = await inTime({ timeout, signal, fail }, (own) => exchange(request, content, own));
  return readAnswer(request, answer) as Answer | undefined;
}

function failure(
  { method, address, body, headers, isConfidential }: HttpRequest,
  message: string,
  more: Partial<Pick<RequestFailure, 'name' | 'response'>> = {},
) {
  return new RequestFailure({
    name: 'RequestError',
    message,
    method,
    address,
    isSigned: Boolean(headers?.Authorization),
    sent: isConfidential ? ANYTHING : body,
    ...more,
  });
}

type Content = FormData | string | undefined;

/**
 * The platform refuses a form if its header doesn't repeat the cookie that the phone sends by itself. That happens when the
 * phone's storage has lost the copy of the cookie, and nobody could sign in any more. So a form that is refused for this reason,
 * before anything was done with it, is sent once more.
 */
async function exchange(
  request: HttpRequest,
  body: Content,
  signal: AbortSignal,
): Promise<RawAnswer> {
  const { address, xsrfCookieName, xsrfHeaderName = '' } = request;
  const headers = await makeHeaders(request);
  const answer = await send(request, { headers, body, signal });
  const isRefused = answer.status === 403 && /csrf/i.test(answer.text);
  const isOutOfStep = isRefused && xsrfCookieName && isPlatform(address);
  if (isOutOfStep && (await renewCookie(xsrfCookieName, headers[xsrfHeaderName.toLowerCase()]))) {
    return send(request, { headers: await makeHeaders(request), body, signal });
  }
  return answer;
}

type Sent = { headers: Record<string, string>; body: Content; signal: AbortSignal };

async function send(request: HttpRequest, sent: Sent): Promise<RawAnswer> {
  try {
    const response = await fetch(request.address, { method: request.method, ...sent });
    if (isPlatform(response.url)) {
      keepCookie(CSRF_COOKIE, response.headers);
    }
    return { status: response.status, text: await response.text() };
  } catch {
    // The engine's own error is dropped: its text differs from phone to phone, and may hold the request's headers.
    throw failure(request, 'Network Error', { name: 'NetworkError' });
  }
}

const isPlatform = (address: string) => address.startsWith(`${settings.platformAddress}/`);

async function makeHeaders(request: HttpRequest): Promise<Record<string, string>> {
  const { address, body, headers = {}, xsrfCookieName, xsrfHeaderName } = request;
  const result = Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]),
  );
  if (body instanceof FormData) {
    // `fetch` itself sets this header, with the boundary that the server needs to take the form apart.
    delete result['content-type'];
  }
  const csrf = xsrfCookieName && isPlatform(address) && (await readCookie(xsrfCookieName));
  if (csrf && xsrfHeaderName) {
    result[xsrfHeaderName.toLowerCase()] = csrf;
  }
  return result;
}

/** Masks the access token in the text of a refusal, which goes into the log. */
const hideToken = ({ headers }: HttpRequest, text: string) =>
  hideSent(text, headers?.Authorization?.replace('Bearer ', ''));

function readAnswer(request: HttpRequest, { status, text: given }: RawAnswer): unknown {
  const isSuccess = status >= 200 && status <= 299;
  const text = isSuccess ? given : hideToken(request, given);
  let data: unknown = text;
  try {
    data = text ? JSON.parse(text) : undefined;
  } catch {
    if (isSuccess) {
      // The text is left out: if the answer broke off, it may end in half a token, which the log wouldn't recognise.
      throw failure(request, 'The answer is no JSON', { response: { status, data: undefined } });
    }
  }
  if (!isSuccess) {
    throw failure(request, `Request failed with status code ${status}`, {
      response: { status, data },
    });
  }
  return data === null || data === undefined
    ? undefined
    : cleanRefusal(request, ensureShape(request, data));
}

/** A refusal may come with any HTTP status. The reason that it gives is shown, unless that is no text. */
function cleanRefusal(request: HttpRequest, answer: unknown): unknown {
  const { status, error } = answer as { status?: unknown; error?: unknown };
  const reason = typeof error === 'string' ? hideToken(request, error) : undefined;
  return status === 'error' ? { ...(answer as object), error: reason } : answer;
}

/** Checks an answer once, where it comes in, so that screens needn't expect anything else than its type says. */
function ensureShape(request: HttpRequest, data: unknown): unknown {
  try {
    return request.shape === undefined ? data : readShape(data, request.shape);
  } catch (error) {
    const { status, error: reason } = data as { status?: unknown; error?: unknown };
    if (status === 'error') {
      // A refusal needs no data.
      return { status, error: reason };
    }
    throw failure(request, (error as Error).message, {
      response: { status: 200, data: undefined },
    });
  }
}
