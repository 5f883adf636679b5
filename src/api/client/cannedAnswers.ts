/*
 * Two kinds of answer are built here from the caller's value: a body with a `status` beside its
 * data or error, and a bare body. A refusal resolves like a success, so callers have to look into
 * the body. Only `testBadResponse` rejects.
 */
import { sleep } from '#/utils/sleep';

import { RequestFailure } from './errors';

// These functions answer like the platform, after a short delay, but send no request.

export async function testResponse<Value, Key extends string = 'data'>(
  value: Value,
  key = 'data' as Key,
  delay = 60,
) {
  await sleep(delay);
  // With the key `items` and the value `[1]`, the body is `{ status: 'OK', items: [1] }`.
  return { status: 'OK', [key]: value } as { status: string } & Record<Key, Value>;
}

export const testPostResponse = <Value, Key extends string = 'data'>(
  value: Value,
  key = 'data' as Key,
  delay = 250,
) => testResponse(value, key, delay);

export const testEmptyResponse = (delay = 300) => testResponse({}, 'data', delay);

export async function testErrorResponse(error: string, status = 'error', delay = 100) {
  await sleep(delay);
  return { status, error };
}

export async function testPlainErrorResponse(detail: string, delay = 150) {
  await sleep(delay);
  return { detail };
}

export async function testPlainResponse<Value>(value: Value, delay = 100) {
  await sleep(delay);
  return value;
}

/**
 * It rejects with a `response`, so `isUnanswered` is true for the status 500 and false for 404.
 */
export async function testBadResponse(status: number, data: unknown = null, delay = 300) {
  await sleep(delay);
  throw new RequestFailure({
    name: 'RequestError',
    message: 'Response error',
    method: '',
    address: '',
    response: { status, data },
  });
}
