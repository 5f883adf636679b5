import { parseDate } from '#/utils/format/parseDate';

/** The number of refusals after which the test is offered less often. */
const PATIENCE = 7;

/** When to offer the welcome test again to an investor who has closed it so many times. */
export function evaluateNextShowTimeMs(discardedTimes: number): number {
  const now = parseDate(Date.now());
  const next =
    discardedTimes > PATIENCE
      ? now.add(1, 'year')
      : now.add(discardedTimes === PATIENCE ? 6 : 1, 'month');
  return next.valueOf();
}
