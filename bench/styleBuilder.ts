import type { Benchmark } from './tools/benchmark';
import { measureInBrowser } from './tools/measureInBrowser';

export const benchmark: Benchmark = {
  name: 'Drawing a screen of 200 themed components, against plain style sheets',
  limit: 1.5,
  measure: () => measureInBrowser('bench/entries/styleBuilder.tsx'),
};
