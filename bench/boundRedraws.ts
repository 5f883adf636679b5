import type { Benchmark } from './tools/benchmark';
import { measureInBrowser } from './tools/measureInBrowser';

export const benchmark: Benchmark = {
  name: 'Drawings of 500 bound components, against the updates of one of their records',
  limit: 1,
  measure: () => measureInBrowser('bench/entries/boundRedraws.tsx'),
};
