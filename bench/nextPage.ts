import type { Benchmark } from './tools/benchmark';
import { measureInBrowser } from './tools/measureInBrowser';

export const benchmark: Benchmark = {
  name: 'Next page of a list of 10,000 rows, against one of 100',
  limit: 2,
  measure: () => measureInBrowser('bench/entries/nextPage.ts'),
};
