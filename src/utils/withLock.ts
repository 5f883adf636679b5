/** The error of a call that was refused because another one for the same key is still running. */
export class AsyncRejectError extends Error {
  override readonly name = 'AsyncRejectError';

  constructor(
    message: string,
    readonly source?: unknown,
  ) {
    super(message);
  }
}

type LockOptions = { throwErrorOnReject?: boolean };

/**
 * Wraps a function so that only one call per key runs at a time. Calls that come meanwhile share its result, whatever
 * their own arguments, or are refused with `throwErrorOnReject`. Without `keyFn`, all calls have the same key.
 */
export function withLock<Args extends unknown[], Result>(
  fn: (...args: Args) => Promise<Result>,
  keyFn: (...args: Args) => string = () => '__default',
  { throwErrorOnReject = false }: LockOptions = {},
): (...args: Args) => Promise<Result> {
  const running = new Map<string, Promise<Result>>();

  return (...args) => {
    const key = keyFn(...args);
    const current = running.get(key);
    if (current) {
      return throwErrorOnReject
        ? Promise.reject(new AsyncRejectError('The current execution was reject by initial call.'))
        : current;
    }
    const call = fn(...args);
    const free = () => running.delete(key);
    running.set(key, call);
    call.then(free, free);
    return call;
  };
}
