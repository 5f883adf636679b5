import { callersSession, callInSession } from './session';

/** The error of a call that was dropped because a newer one for the same key came while it waited. */
export class DebounceRejectError extends Error {
  override readonly name = 'DebounceRejectError';
}

/** True for the error of a call that was dropped for a newer one, false for every real failure. */
export const isDebounceError = (error: unknown): error is DebounceRejectError =>
  error instanceof DebounceRejectError;

type Waiting = { timer: ReturnType<typeof setTimeout>; reject: (error: Error) => void };

/**
 * Wraps a request so that each call waits `ms` milliseconds before it is sent. If a newer call for the same key comes
 * meanwhile, the older one is rejected with a `DebounceRejectError`. A call that has already been sent is left alone.
 * While it waits, a call still belongs to the session in which it began, and so it never takes the next one's token.
 */
export function withDebounce<Args extends unknown[], Result>(
  request: (...args: Args) => Promise<Result>,
  ms: number,
  keyFn: (...args: Args) => string | number = () => '',
): (...args: Args) => Promise<Result> {
  const waiting = new Map<string | number, Waiting>();

  return (...args) =>
    new Promise((resolve, reject) => {
      const key = keyFn(...args);
      const session = callersSession();
      const older = waiting.get(key);
      if (older) {
        clearTimeout(older.timer);
        older.reject(new DebounceRejectError('A newer call took over.'));
      }
      const timer = setTimeout(() => {
        waiting.delete(key);
        resolve(Promise.resolve().then(() => callInSession(session, () => request(...args))));
      }, ms);
      waiting.set(key, { timer, reject });
    });
}
