type Limits = {
  /** How long the task may take, in milliseconds. */
  timeout: number;
  /** The caller aborts this signal to give up. */
  signal?: AbortSignal;
  /** Makes the error that the caller gets when the time is up, or when it has given up. */
  fail: (message: string) => Error;
};

/**
 * Runs a task until its time is up or the caller gives up. It doesn't wait for the task to end then: on iOS, reading an
 * answer that was aborted or broke off never ends.
 */
export function inTime<T>(
  { timeout, signal, fail }: Limits,
  task: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  return new Promise((resolve, reject) => {
    const controller = new AbortController();
    const stop = (message: string) => {
      reject(fail(message));
      controller.abort();
    };
    const giveUp = () => stop('Request aborted');
    const timer = setTimeout(stop, timeout, `timeout of ${timeout}ms exceeded`);
    signal?.addEventListener('abort', giveUp);
    const release = () => {
      clearTimeout(timer);
      signal?.removeEventListener('abort', giveUp);
    };
    if (signal?.aborted) {
      giveUp();
    }
    task(controller.signal).finally(release).then(resolve, reject);
  });
}
