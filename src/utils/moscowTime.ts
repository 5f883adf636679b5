const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Moscow no longer changes its clocks: in March 2011 it stayed on summer time, and in October 2014 on winter time. */
const ALWAYS_SUMMER_TIME = Date.UTC(2011, 2, 26, 23);
const ALWAYS_WINTER_TIME = Date.UTC(2014, 9, 25, 22);

/** When the clocks changed in a month: at 23:00 UTC on the day before its last Sunday. */
function changeOfClocks(year: number, month: number) {
  const lastDay = new Date(Date.UTC(year, month + 1, 0));
  return lastDay.getTime() - lastDay.getUTCDay() * DAY - HOUR;
}

/**
 * The hours by which Moscow is ahead of UTC at an instant, which is given in milliseconds of the Unix epoch. The rule
 * is written out here because phones differ in what they know of time zones. It holds from 1997 on.
 */
export function moscowOffset(instant: number): number {
  if (instant >= ALWAYS_WINTER_TIME) {
    return 3;
  }
  if (instant >= ALWAYS_SUMMER_TIME) {
    return 4;
  }
  const year = new Date(instant).getUTCFullYear();
  return instant >= changeOfClocks(year, 2) && instant < changeOfClocks(year, 9) ? 4 : 3;
}
