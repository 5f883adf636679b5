import type { Costs } from './benchmark';

const WARM_UP = 25;

/**
 * In milliseconds, by the clock or by the processor, whichever is less. The clock counts whatever else the machine does,
 * and the processor's time what the engine clears away beside the work: neither belongs to it.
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
 * For work that waits for nothing: the best time of each side, once both run as fast as they ever will. Not in turns, or
 * one side may clear away in every round what the other has left.
 */
export const bestOf = (rounds: number, ours: () => unknown, baseline: () => unknown): Costs => ({
  baseline: bestTimeOf(rounds, baseline),
  ours: bestTimeOf(rounds, ours),
});
