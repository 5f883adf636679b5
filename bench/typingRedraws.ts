import type { Benchmark } from './tools/benchmark';
import { measureInBrowser } from './tools/measureInBrowser';

export const benchmark: Benchmark = {
  name: 'Drawings while typing in one of 20 fields, against that field and its screen',
  limit: 1,
  measure: () => measureInBrowser('bench/entries/typingRedraws.tsx'),
};
