import dayjs, { type Dayjs } from 'dayjs';
// The Russian names come from this file, because phones differ in the languages that they know.
import russian from 'dayjs/locale/ru';

const ISO_DATE =
  /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:[.,](\d+))?)?(Z|[+-]\d\d(?::?\d\d)?)?)?$/i;
const DAY_FIRST = /^\D*(\d{1,2})\D+(\d{1,2})\D+(\d{4})(?!\d)/;

const MINUTE = 60_000;
const UNREADABLE = Number.NaN;

/**
 * Reads a date in the phone's time zone, and lets it be written in Russian. With `strict`, a missing or unreadable
 * value gives null. Otherwise an unreadable value gives an invalid date, and `undefined` gives the present.
 */
export function parseDate(value: unknown, strict?: false): Dayjs;
export function parseDate(value: unknown, strict: boolean): Dayjs | null;
export function parseDate(value: unknown, strict = false): Dayjs | null {
  if (strict && !value) {
    return null;
  }
  const date = inRussian(readInstant(value));
  return strict && !date.isValid() ? null : date;
}

/**
 * Reads a text that `formatDate` has written. A missing text gives null with `strict`; an unreadable text always gives
 * an invalid date.
 */
export function parseFormattedDate(text: string | null | undefined, strict?: false): Dayjs;
export function parseFormattedDate(text: string | null | undefined, strict: boolean): Dayjs | null;
export function parseFormattedDate(text: string | null | undefined, strict = false) {
  return strict && !text ? null : inRussian(readDayFirst(text ?? ''));
}

const inRussian = (instant: number) => dayjs(new Date(instant)).locale(russian);

/**
 * Reads a date as `parseDate` does, into milliseconds of the Unix epoch; NaN if it can't be read. For thousands of dates
 * this is much faster.
 */
export function readInstant(value: unknown): number {
  if (value === undefined) {
    return Date.now();
  }
  if (typeof value === 'number') {
    // Ten digits are a time in seconds. Read as milliseconds, it would always lie in the first months of 1970.
    return String(value).length === 10 ? value * 1000 : value;
  }
  if (typeof value === 'string') {
    return readIsoDate(value.trim()) ?? readDayFirst(value);
  }
  return value instanceof Date || dayjs.isDayjs(value) ? value.valueOf() : UNREADABLE;
}

function readDayFirst(text: string): number {
  const [, day = '', month = '', year = ''] = DAY_FIRST.exec(text) ?? [];
  return readIsoDate(`${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`) ?? UNREADABLE;
}

/**
 * Reads a date by its numbers, and only if such a day and time exist. The engine itself never reads a text: it would
 * take "05.12.2023" for 12 May, and some engines turn 31 February into 3 March.
 */
function readIsoDate(text: string): number | undefined {
  // Plain numbers, because lists that are taken apart are slow in the phones' engine, and lists of loans have thousands
  // of dates.
  const parts = ISO_DATE.exec(text);
  if (!parts) {
    return undefined;
  }
  const year = Number(parts[1]);
  const month = Number(parts[2]) - 1;
  const day = Number(parts[3]);
  const hour = Number(parts[4] ?? 0);
  const minute = Number(parts[5] ?? 0);
  const second = Number(parts[6] ?? 0);
  const milliseconds = parts[7] ? Number(parts[7].slice(0, 3).padEnd(3, '0')) : 0;
  const zone = parts[8];

  const isTime = hour < 24 && minute < 60 && second < 60;
  const date = new Date(Date.UTC(year, month, day, hour, minute, second, milliseconds));
  // A day that doesn't exist, such as 31 February, would count as one of the next month.
  const isDay = date.getUTCMonth() === month && date.getUTCDate() === day;
  if (!isTime || !isDay || year < 100) {
    return undefined;
  }
  return zone
    ? date.getTime() - zoneOffset(zone)
    : new Date(year, month, day, hour, minute, second, milliseconds).getTime();
}

function zoneOffset(zone: string): number {
  const [, sign, hours = 0, minutes = 0] = /([+-])(\d\d):?(\d\d)?/.exec(zone) ?? [];
  return (sign === '-' ? -1 : 1) * (Number(hours) * 60 + Number(minutes)) * MINUTE;
}
