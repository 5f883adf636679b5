type QueueOptions = {
  /** How many calls may run at once. */
  batchSize?: number;
  /** Milliseconds between the end of a call and the start of the next waiting one. */
  delayBetweenBatches?: number;
};

/** Wraps a function so that only a few calls run at once. The others wait, and the oldest starts first. */
export function withAsyncQueue<Args extends unknown[], Result>(
  fn: (...args: Args) => Promise<Result>,
  { batchSize = 5, delayBetweenBatches = 500 }: QueueOptions = {},
): (...args: Args) => Promise<Result> {
  const waiting: (() => void)[] = [];
  let running = 0;

  // This function is asynchronous, so that a call also frees its place if `fn` throws at once.
  const call = async (...args: Args) => fn(...args);

  function serve() {
    if (running < batchSize) {
      waiting.shift()?.();
    }
  }

  function leave() {
    running -= 1;
    if (waiting.length > 0) {
      setTimeout(serve, delayBetweenBatches);
    }
  }

  return (...args) =>
    new Promise((resolve, reject) => {
      waiting.push(() => {
        running += 1;
        call(...args)
          .finally(leave)
          .then(resolve, reject);
      });
      serve();
    });
}
