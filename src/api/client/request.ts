import { settings } from '#/settings';

import { whenAnswered } from './answers';
import { isFailedRequest, UnauthorizedRequestError } from './errors';
import { CSRF_COOKIE, sendRequest, type RequestOptions } from './http';
import type { RouteString } from './route';
import { callersSession, ensureSession } from './session';
import type { Shape, ShapeOf } from './shape';
import { getToken } from './token';

/** The form that most of the platform's answers have. */
export type ApiResponse<Data = unknown> = { status: string; data?: Data; error?: string };

/** A path within the platform's API, or from the root of its site if it begins with "~". */
export type Path = string | RouteString;

type Body = object | null;

export type Options<Answer> = RequestOptions & { shape?: ShapeOf<Answer> };

const CSRF = { xsrfCookieName: CSRF_COOKIE, xsrfHeaderName: 'X-CSRFToken' };

/** Sends a request to the platform and returns the answer's body, or `undefined` if no answer came in time. */
export async function apiRequest<Answer>(
  token: string | null,
  method: string,
  path: Path,
  body?: Body,
  options: Options<Answer> = {},
): Promise<Answer | undefined> {
  const headers = {
    'Content-Type': 'application/json',
    'Access-Control-Allow-Origin': 'true',
    ...options.headers,
    ...(token ? { Authorization: `Bearer ${token}` } : {}),
  };
  const tell = whenAnswered();
  try {
    const answer = await sendRequest<Answer>({
      ...options,
      // All answers of the platform are records. A proxy may give anything else in their place.
      shape: (options.shape ?? {}) as Shape,
      method,
      address: addressOf(path),
      body,
      headers,
    });
    tell();
    return answer;
  } catch (error) {
    if (isFailedRequest(error) && error.response && error.response.status < 500) {
      tell();
    }
    if (isFailedRequest(error) && error.message.includes('timeout')) {
      return undefined;
    }
    throw error;
  }
}

/** Returns the whole address of a path. One that begins with "~" doesn't belong to the investors' API. */
export function addressOf(path: Path): string {
  const text = String(path);
  return settings.platformAddress + (text.startsWith('~') ? text.slice(1) : `/invest/api${text}`);
}

async function takeToken(session: number, refused?: string): Promise<string> {
  ensureSession(session);
  const token = await getToken(refused);
  ensureSession(session);
  if (!token) {
    throw new UnauthorizedRequestError('Token is not provided');
  }
  return token;
}

/**
 * Sends a request with the access token. If the session in which the request began has ended, the request isn't sent
 * any more, or its answer is dropped: the next session may be another investor's.
 */
async function sendWithToken<Answer>(send: (token: string) => Promise<Answer>): Promise<Answer> {
  const session = callersSession();
  try {
    const token = await takeToken(session);
    try {
      return await send(token);
    } catch (error) {
      // The token may have expired on its way, as while the phone slept, or the phone's clock was set back and makes it
      // look young. With a newer one, the request is sent again. If that is refused, too, the session has ended.
      const isRefused = isFailedRequest(error) && error.response?.status === 401;
      const current = isRefused ? await takeToken(session, token) : token;
      if (current === token) {
        throw error;
      }
      return await send(current);
    }
  } finally {
    ensureSession(session);
  }
}

export const apiGetRequest = <Answer>(path: Path, options?: Options<Answer>) =>
  sendWithToken((token) => apiRequest<Answer>(token, 'GET', path, undefined, options));

export const apiPostRequest = <Answer>(path: Path, body?: Body, options?: Options<Answer>) =>
  sendWithToken((token) => apiRequest<Answer>(token, 'POST', path, body, { ...CSRF, ...options }));

export const apiPublicGetRequest = <Answer>(path: Path, options?: Options<Answer>) =>
  apiRequest<Answer>(null, 'GET', path, undefined, options);

export const apiPublicPostRequest = <Answer>(path: Path, body?: Body, options?: Options<Answer>) =>
  apiRequest<Answer>(null, 'POST', path, body, { ...CSRF, ...options });
