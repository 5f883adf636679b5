import { toAPIDate } from '#/utils/format';
import { parseDate } from '#/utils/format/parseDate';

/** What the window of a report asks for. */
export enum ReferencePeriodType {
  EndDate = 'end_date',
  DateRange = 'date_range',
  Year = 'year',
}

/** The days and the year that are chosen in the window of a report. */
export type Period = { start: Date; end: Date; year: number };

export type PeriodLimits = { minDate?: Date; maxDate?: Date; minYear?: number; maxYear?: number };

/** The query of a report's address, by what its window asks for. */
export type PeriodQuery = {
  [ReferencePeriodType.EndDate]: { end_date: string };
  [ReferencePeriodType.DateRange]: { start_date: string; end_date: string };
  [ReferencePeriodType.Year]: { year: number };
};

/**
 * Returns the period that a window begins with, which is the month until yesterday as far as the limits allow it, and
 * the latest day and year that can be chosen.
 */
export function buildPeriod(now: Date, { minDate, maxDate, maxYear }: PeriodLimits) {
  const yesterday = parseDate(now).subtract(1, 'day').toDate();
  const last = maxDate ?? yesterday;
  const within = (date: Date) =>
    new Date(Math.min(Math.max(date.getTime(), minDate?.getTime() ?? 0), last.getTime()));
  const start = parseDate(now).subtract(1, 'month').subtract(1, 'day').toDate();
  const year = now.getFullYear();
  return {
    period: { start: within(start), end: within(yesterday), year },
    latest: { maxDate: last, maxYear: maxYear ?? year },
  };
}

const dayOf = (date: Date) => toAPIDate(date) ?? '';

export function queryOf<Type extends ReferencePeriodType>(
  type: Type,
  { start, end, year }: Period,
): PeriodQuery[Type] {
  const queries: PeriodQuery = {
    [ReferencePeriodType.EndDate]: { end_date: dayOf(end) },
    [ReferencePeriodType.DateRange]: { start_date: dayOf(start), end_date: dayOf(end) },
    [ReferencePeriodType.Year]: { year },
  };
  return queries[type];
}
