import { keepCookie, readCookie } from '#/platform/csrfCookie';
import { settings } from '#/settings';
import { inTime } from '#/utils/inTime';

import { RequestFailure } from './errors';

export const CSRF_COOKIE = 'csrftoken';

export type RequestOptions = {
  /** Milliseconds in which the whole answer must have come; 60000 unless given. */
  timeout?: number;
  headers?: Readonly<Record<string, string>>;
  /** The platform's cookie of this name goes back to it in the header `xsrfHeaderName`. */
  xsrfCookieName?: string;
  xsrfHeaderName?: string;
  signal?: AbortSignal;
};

type HttpRequest = RequestOptions & {
  method: string;
  address: string;
  /** Sent as JSON, unless it is a form. */
  body?: object | null;
};

type RawAnswer = { status: number; text: string };

/** Gives the parsed body of the answer, or none when it is empty. Whatever goes wrong is told by a `RequestFailure`. */
export async function sendRequest<Answer>(request: HttpRequest): Promise<Answer | undefined> {
  const { body, timeout = 60_000, signal } = request;
  const content = body instanceof FormData ? body : body ? JSON.stringify(body) : undefined;
  const fail = (message: string) => failure(request, message);
  const answer = await inTime({ timeout, signal, fail }, (own) => exchange(request, content, own));
  return readAnswer(request, answer) as Answer | undefined;
}

function failure(
  { method, address }: HttpRequest,
  message: string,
  more: Partial<Pick<RequestFailure, 'name' | 'response'>> = {},
) {
  return new RequestFailure({ name: 'RequestError', message, method, address, ...more });
}

async function exchange(
  request: HttpRequest,
  body: FormData | string | undefined,
  signal: AbortSignal,
): Promise<RawAnswer> {
  const { method, address } = request;
  const headers = await makeHeaders(request);
  try {
    const response = await fetch(address, { method, headers, body, signal });
    if (isPlatform(response.url)) {
      keepCookie(CSRF_COOKIE, response.headers);
    }
    return { status: response.status, text: await response.text() };
  } catch {
    // Each engine has its own words for a lost connection, some with the request's headers in them.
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
    // `fetch` names the type itself, with the boundary that the server needs to take the form apart.
    delete result['content-type'];
  }
  const csrf = xsrfCookieName && isPlatform(address) && (await readCookie(xsrfCookieName));
  if (csrf && xsrfHeaderName) {
    result[xsrfHeaderName.toLowerCase()] = csrf;
  }
  return result;
}

function readAnswer(request: HttpRequest, { status, text }: RawAnswer): unknown {
  const isSuccess = status >= 200 && status <= 299;
  let data: unknown = text;
  try {
    data = text ? JSON.parse(text) : undefined;
  } catch {
    if (isSuccess) {
      // Without the text: of an answer that broke off it may hold half a token, which the log can't recognise.
      throw failure(request, 'The answer is no JSON', { response: { status, data: undefined } });
    }
  }
  if (!isSuccess) {
    throw failure(request, `Request failed with status code ${status}`, {
      response: { status, data },
    });
  }
  return data ?? undefined;
}
