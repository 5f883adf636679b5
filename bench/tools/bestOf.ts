import type { Costs } from './benchmark';

const WARM_UP = 25;

function bestTimeOf(rounds: number, work: () => unknown): number {
  let best = Infinity;
  for (let round = -WARM_UP; round < rounds; round += 1) {
    const start = performance.now();
    work();
    best = round < 0 ? best : Math.min(best, performance.now() - start);
  }
  return best;
}

/**
 * For work that waits for nothing: the best time of each side, once both run as fast as they ever will. Not in turns, or
 * one side may clear away in every round what the other has left.
 */
export const bestOf = (rounds: number, ours: () => unknown, baseline: () => unknown): Costs => ({
  baseline: bestTimeOf(rounds, baseline),
  ours: bestTimeOf(rounds, ours),
});
