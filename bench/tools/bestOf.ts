import type { Costs } from './benchmark';

const WARM_UP = 25;

/**
 * Measures some work in milliseconds, by the clock or as processor time, whichever is less. The clock also counts other
 * programs, and processor time the garbage collection on other threads: neither belongs to the work.
 */
function timeOf(work: () => unknown): number {
  const before = process.cpuUsage();
  const start = performance.now();
  work();
  const time = performance.now() - start;
  const { user, system } = process.cpuUsage(before);
  return Math.min(time, (user + system) / 1000);
}

function bestTimeOf(rounds: number, work: () => unknown): number {
  let best = Infinity;
  for (let round = -WARM_UP; round < rounds; round += 1) {
    const time = timeOf(work);
    best = round < 0 ? best : Math.min(best, time);
  }
  return best;
}

/**
 * Compares the best times of two pieces of synchronous work after a warm-up. The two don't take turns, because one might
 * then collect the other's garbage in every round.
 */
export const bestOf = (rounds: number, ours: () => unknown, baseline: () => unknown): Costs => ({
  baseline: bestTimeOf(rounds, baseline),
  ours: bestTimeOf(rounds, ours),
});
