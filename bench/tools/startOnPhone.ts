import { join } from 'node:path';

import { expoEnvironment } from '../../scripts/build';
import { run } from '../../scripts/processes';

const PROGRAM = join(__dirname, 'phoneStart.ts');

/** Enough memory, in megabytes, for a whole start. Otherwise it would be cleaned up at another moment in every round. */
const MEMORY = ['--min-semi-space-size=64', '--max-semi-space-size=64'];

/** The app's configuration as a release contains it. */
export const readReleasedConfig = () =>
  run('expo', ['config', '--type', 'public', '--json'], { env: expoEnvironment() });

/**
 * Starts an Android script up to the screen with this `testID`, and returns how many milliseconds of work that took. Throws
 * a `Failure` if the screen doesn't appear.
 */
export const startOnPhone = async (script: string, firstScreen: string, config: string) =>
  Number(await run('node', [...MEMORY, '--import', 'tsx', PROGRAM, script, firstScreen, config]));
