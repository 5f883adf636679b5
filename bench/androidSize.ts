import { stat } from 'node:fs/promises';

import type { Benchmark } from './tools/benchmark';
import { bundle } from './tools/bundle';

const size = async (entry: string) => (await stat(await bundle(entry, 'android'))).size;

/** Phones read the whole bytecode from their storage before the first line of it runs. */
export const benchmark: Benchmark = {
  name: 'Android bytecode against an empty app',
  limit: 5,
  measure: async () => ({
    ours: await size('index.ts'),
    baseline: await size('bench/entries/emptyApp.tsx'),
  }),
};
