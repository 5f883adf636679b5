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

/** The period that a window begins with: the month until yesterday, within the limits. The limits apply to both days. */
export function buildPeriod(now: Date, { minDate, maxDate }: PeriodLimits) {
  const yesterday = parseDate(now).subtract(1, 'day').toDate();
  const last = maxDate ?? yesterday;
  const within = (date: Date) =>
    new Date(Math.min(Math.max(date.getTime(), minDate?.getTime() ?? 0), last.getTime()));
  const start = parseDate(now).subtract(1, 'month').subtract(1, 'day').toDate();
  return {
    period: { start: within(start), end: within(yesterday), year: now.getFullYear() },
    maxDate: last,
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
