import { stat } from 'node:fs/promises';

import type { Benchmark } from './tools/benchmark';
import { bundle } from './tools/bundle';

const size = async (entry: string) => (await stat(await bundle(entry, 'android'))).size;

/** The size matters because phones read the whole bytecode before its first line runs. */
export const benchmark: Benchmark = {
  name: 'Android bytecode against an empty app',
  limit: 5.5,
  measure: async () => ({
    ours: await size('index.ts'),
    baseline: await size('bench/entries/emptyApp.tsx'),
  }),
};
