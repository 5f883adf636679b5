import { REAL_OS, type Os } from './realOs';

let chosen: Os | undefined;

/** Which system the app runs on. Nothing else asks for it, so that both ways can be tried anywhere. */
export const os = (): Os => chosen ?? REAL_OS;

/** Makes a test run as the other system; without a value the real one counts again. */
export function setOs(system: Os | undefined) {
  chosen = system;
}
