import type { Benchmark } from './tools/benchmark';
import { measureInBrowser } from './tools/measureInBrowser';

export const benchmark: Benchmark = {
  name: 'Update in the store of the whole app, against plain reducers',
  limit: 1.2,
  measure: () => measureInBrowser('bench/entries/storeUpdate.ts'),
};
