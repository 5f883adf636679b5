import { formatDate, toAPIDate } from '../format/dates';
import { parseDate } from '../format/parseDate';

type Bounds = { minDate?: unknown; maxDate?: unknown };

/**
 * Checks a pair of dates and returns the message to show, if any. The bounds are whole days, and allowed themselves.
 */
export function validateDateRange(
  start: unknown,
  end: unknown,
  { validateOnlyEndDate = false, ...bounds }: Bounds & { validateOnlyEndDate?: boolean } = {},
): string | undefined {
  if (validateOnlyEndDate && end && isOutOfBounds(end, bounds)) {
    return `Некорректно указано число.${boundsText(bounds)}`;
  }
  if (!start || !end) {
    return undefined;
  }
  if (parseDate(start).isAfter(parseDate(end))) {
    return 'Некорректно указан порядок дат.';
  }
  return isOutOfBounds(start, bounds) || isOutOfBounds(end, bounds)
    ? `Некорректно указан период.${boundsText(bounds)}`
    : undefined;
}

/** An unreadable date counts as out of bounds if there are two bounds, but not if there is only one. */
function isOutOfBounds(date: unknown, { minDate, maxDate }: Bounds): boolean {
  const [day, first, last] = [date, minDate, maxDate].map((value) => toAPIDate(value, true));
  if (minDate && maxDate) {
    return !(day && first && last && first <= day && day <= last);
  }
  return Boolean(day && ((first && day < first) || (last && day > last)));
}

function boundsText({ minDate, maxDate }: Bounds): string {
  if (minDate && maxDate) {
    return ` Выбор дат возможен с ${formatDate(minDate)} по ${formatDate(maxDate)}.`;
  }
  return minDate
    ? ` Выбор даты возможен с ${formatDate(minDate)}.`
    : ` Выбор даты возможен по ${formatDate(maxDate)}.`;
}
