import { REAL_OS, type Os } from './realOs';

let chosen: Os | undefined;

/** Which system the app runs on. All code asks this function, so that tests and the browser can try both systems. */
export const os = (): Os => chosen ?? REAL_OS;

/** Makes a test run as the given system; `undefined` brings back the real one. */
export function setOs(system: Os | undefined) {
  chosen = system;
}
