import { middleRound, type Benchmark } from './tools/benchmark';
import { bundle } from './tools/bundle';
import { readReleasedConfig, startOnPhone } from './tools/startOnPhone';

const ROUNDS = 21;

/** Phones evaluate other packages than browsers, so the benchmarks in Chromium don't notice when their start gets slow. */
export const benchmark: Benchmark = {
  name: 'Android start against an empty app',
  limit: 6,
  async measure() {
    const ours = await bundle('index.ts', 'android-script');
    const empty = await bundle('bench/entries/emptyApp.tsx', 'android-script');
    const config = await readReleasedConfig();
    const costs = await middleRound(ROUNDS, async () => ({
      ours: await startOnPhone(ours, 'login-slides', config),
      baseline: await startOnPhone(empty, 'empty-app', config),
    }));
    return {
      ...costs,
      note: `${Math.round(costs.ours)} ms of work until the first screen is drawn`,
    };
  },
};
