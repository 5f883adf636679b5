import { moscowOffset } from '../moscowTime';

import { parseDate } from './parseDate';

const HOUR = 3_600_000;

/** The day as the platform's API expects it; `undefined` if the value isn't a date. */
export function toAPIDate(value: unknown, strict = false): string | undefined {
  const date = parseDate(value, strict);
  return date?.isValid() ? date.format('YYYY-MM-DD') : undefined;
}

export function formatDate(value: unknown, empty = '-'): string {
  return parseDate(value, true)?.format('DD.MM.YYYY') ?? empty;
}

export function formatDateTime(value: unknown): string {
  return parseDate(value, true)?.format('DD.MM.YYYY HH:mm') ?? '-';
}

/** Writes the time in Moscow, whatever the phone's time zone. */
export function formatDateTimeTimezone(value: unknown): string {
  const instant = parseDate(value, true)?.valueOf();
  if (instant === undefined) {
    return '-';
  }
  const offset = moscowOffset(instant);
  return new Date(instant + offset * HOUR)
    .toISOString()
    .replace(/^(\d+)-(\d+)-(\d+)T([\d:]+).*$/, `$3.$2.$1 $4 (GMT+${offset})`);
}

const QUARTERS = ['I', 'II', 'III', 'IV'];

export function quarterText(quarter: number): string | null {
  const name = QUARTERS[quarter - 1];
  return name ? `${name} Кв.` : null;
}
