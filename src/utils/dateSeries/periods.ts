import { readInstant } from '../format/parseDate';

/** The periods of charts, in days. */
export const ChartSize = {
  Week: 7,
  Month: 31,
  SixMonth: 186,
  Year: 365,
  /** The whole history. */
  All: 0,
} as const;

const SIZES: readonly number[] = Object.values(ChartSize);

/**
 * Reads a stored period. Phones also hold periods of so many whole months, such as 93 days. Each was an investor's whole
 * history on the day when it was chosen, so it still stands for that, however long the history is by now.
 */
export const readChartSize = (size: number = ChartSize.All): number =>
  SIZES.includes(size) ? size : ChartSize.All;

/** What one bar of a chart stands for. The values only tell the kinds apart: they are no patterns for dates. */
export enum RangeType {
  DAY = 'D.M.y',
  WEEK = 'W',
  MONTH = 'MMM Y',
  QUARTER = 'Q',
  YEAR = 'Y',
}

/** Chooses what the bars of a chart stand for by its period, or by the number of its days if it shows the whole history. */
export function getChartDateRangeType(size: number = ChartSize.All, count = 0): RangeType {
  const days = size === ChartSize.All ? count : size;
  if (days < 35) {
    return RangeType.DAY;
  }
  if (days < 200) {
    return RangeType.WEEK;
  }
  return days < 549 ? RangeType.MONTH : RangeType.QUARTER;
}

const DAY = 86_400_000;

/** Numbers the days of the phone's calendar, so that they can be counted and compared; NaN if the date can't be read. */
export function dayNumber(date: unknown): number {
  const local = new Date(readInstant(date));
  return Date.UTC(local.getFullYear(), local.getMonth(), local.getDate()) / DAY;
}

/** Counts the days from a date until today; NaN if it can't be read. */
export const daysSince = (date: unknown) => dayNumber(Date.now()) - dayNumber(date);

/** Writes a numbered day as the platform does, such as "2025-03-09". */
export const dateOfDay = (day: number) => new Date(day * DAY).toISOString().slice(0, 10);

/** Numbers the weeks, months or other parts of the calendar, by one of their days. Parts of two years never share one. */
export function rangeNumber(day: number, type: RangeType): number {
  const date = new Date(day * DAY);
  const [year, month] = [date.getUTCFullYear(), date.getUTCMonth()];
  switch (type) {
    case RangeType.DAY:
      return day;
    case RangeType.WEEK:
      // Weeks begin on Mondays, and the day with the number 0 was a Thursday.
      return Math.floor((day + 3) / 7);
    case RangeType.MONTH:
      return year * 12 + month;
    case RangeType.QUARTER:
      return year * 4 + Math.floor(month / 3);
    default:
      return year;
  }
}
