type Limits = {
  /** In milliseconds. */
  timeout: number;
  /** Aborted by a caller who gives up. */
  signal?: AbortSignal;
  /** What the caller is told when the time is up, or when it gave up. */
  fail: (message: string) => Error;
};

/**
 * Runs a task until its time is up or the caller gives up. The task itself may never end then: on iOS
 * the text of an answer that was aborted or broke off is waited for without end.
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
