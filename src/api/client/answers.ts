let tellOfAnswer = () => {};

/**
 * Resolves once the platform answers a request that begins after this call. Only the latest caller is told. Errors of
 * the server (500 and above) don't count, because they may come from a gateway while the platform is down.
 */
export const nextAnswer = () =>
  new Promise<void>((resolve) => {
    tellOfAnswer = resolve;
  });

/** Returns what a request that begins now has to call when it is answered. */
export const whenAnswered = () => tellOfAnswer;
