import { join } from 'node:path';

import { expoEnvironment } from '../scripts/build';
import { run } from '../scripts/processes';

import { middleRound, type Benchmark } from './tools/benchmark';
import { bundle } from './tools/bundle';

const ROUNDS = 21;

const PROGRAM = join(__dirname, 'tools', 'phoneStart.ts');

/** Enough memory, in megabytes, for a whole start. Otherwise it would be cleaned up at another moment in every round. */
const MEMORY = ['--min-semi-space-size=64', '--max-semi-space-size=64'];

/** Phones evaluate other packages than browsers, so the benchmarks in Chromium don't notice when their start gets slow. */
export const benchmark: Benchmark = {
  name: 'Android start against an empty app',
  limit: 6,
  async measure() {
    const ours = await bundle('index.ts', 'android-script');
    const empty = await bundle('bench/entries/emptyApp.tsx', 'android-script');
    const config = await run('expo', ['config', '--type', 'public', '--json'], {
      env: expoEnvironment(),
    });
    const timeOf = async (file: string, firstScreen: string) =>
      Number(await run('node', [...MEMORY, '--import', 'tsx', PROGRAM, file, firstScreen, config]));
    const costs = await middleRound(ROUNDS, async () => ({
      ours: await timeOf(ours, 'login-slides'),
      baseline: await timeOf(empty, 'empty-app'),
    }));
    return {
      ...costs,
      note: `${Math.round(costs.ours)} ms of work until the first screen is drawn`,
    };
  },
};
