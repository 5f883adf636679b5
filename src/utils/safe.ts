import { log } from '#/log';

/** Runs what must never break its caller, such as telemetry; gives no value when it fails. */
export function safe<Result>(run: () => Result): Result | undefined {
  try {
    return run();
  } catch (error) {
    log.error('safe', error);
    return undefined;
  }
}
