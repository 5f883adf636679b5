const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** When Moscow stopped changing its clocks, and when it went back to winter time for good. */
const ALWAYS_SUMMER_TIME = Date.UTC(2011, 2, 26, 23);
const ALWAYS_WINTER_TIME = Date.UTC(2014, 9, 25, 22);

/** The clocks changed in the night to the last Sunday of March and of October, at 23 hours of universal time. */
function changeOfClocks(year: number, month: number) {
  const lastDay = new Date(Date.UTC(year, month + 1, 0));
  return lastDay.getTime() - lastDay.getUTCDay() * DAY - HOUR;
}

/**
 * Hours by which Moscow was ahead of universal time, at an instant in milliseconds of the Unix epoch. Phones differ in
 * what they know of time zones, so the rule stands here; it holds from 1997 on.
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
