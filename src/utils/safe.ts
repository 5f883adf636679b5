import { log } from '#/log';

/**
 * Runs a function that must never break its caller, such as telemetry. If it fails, the error is logged and the result
 * is `undefined`.
 */
export function safe<Result>(run: () => Result): Result | undefined {
  try {
    return run();
  } catch (error) {
    log.error('safe', error);
    return undefined;
  }
}
