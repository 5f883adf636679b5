import { runInThisContext } from 'node:vm';

import {
  formatDate,
  formatDateTime,
  formatDateTimeTimezone,
  quarterText,
  toAPIDate,
} from './dates';
import { parseDate, parseFormattedDate } from './parseDate';

/** The environment of the process itself. Tests only get a copy of it, which can't change the time zone. */
const { env } = runInThisContext('process') as NodeJS.Process;
const { TZ: zoneOfThisMachine } = env;

function movePhoneTo(zone: string, minutesBehindUniversalTime: number) {
  env.TZ = zone;
  expect(new Date('2023-12-25T12:00:00Z').getTimezoneOffset()).toBe(minutesBehindUniversalTime);
}

beforeEach(() => movePhoneTo('America/New_York', 300));
afterAll(() => {
  delete env.TZ;
  Object.assign(env, zoneOfThisMachine && { TZ: zoneOfThisMachine });
});

/** Writes a value as a date with its time, and checks that the date alone is the same. */
function write(value: unknown): string {
  const text = formatDateTime(value);
  expect(formatDate(value)).toBe(text.slice(0, 10));
  return text;
}

it.each([
  ['2023-12-25', '25.12.2023 00:00'],
  ['2023-12-25 10:30', '25.12.2023 10:30'],
  ['2023-12-25T02:00:00Z', '24.12.2023 21:00'],
  ['2023-12-25T02:30:15.123456+03:00', '24.12.2023 18:30'],
  ['2023-12-25T02:30-0330', '25.12.2023 01:00'],
  ['1970-01-01T00:00:00Z', '31.12.1969 19:00'],
  ['05.12.2023', '05.12.2023 00:00'],
  ['5/12/2023', '05.12.2023 00:00'],
  ['29.02.2024', '29.02.2024 00:00'],
])('the text "%s" is shown as %s in New York', (text, expected) => {
  expect(write(text)).toBe(expected);
});

it.each<[string, unknown, string]>([
  ['a time in seconds', 1703473200, '24.12.2023 22:00'],
  ['a time in milliseconds', 1703473200000, '24.12.2023 22:00'],
  ['a `Date`', new Date(1703473200000), '24.12.2023 22:00'],
  ['a date that was read before', parseDate('2023-12-25T02:00:00Z'), '24.12.2023 21:00'],
])('%s is shown as a date', (_name, value, expected) => {
  expect(write(value)).toBe(expected);
});

it.each([
  '29.02.2023',
  '2023-02-31',
  '2023-12-25T25:00:00Z',
  '12.25.2023',
  '25.12.0023',
  '1703473200',
  'завтра',
  '',
  null,
  undefined,
  0,
  false,
])('"%s" is no date', (value) => {
  expect(write(value)).toBe('-');
});

it('reads a missing or wrong date as null if strict, and as an invalid date otherwise', () => {
  expect(parseDate('31.02.2023', true)).toBeNull();
  expect(parseDate('31.02.2023').isValid()).toBe(false);
  expect(parseDate(null).isValid()).toBe(false);
  expect(Math.abs(parseDate(undefined).diff(Date.now()))).toBeLessThan(1000);
  expect(parseFormattedDate('', true)).toBeNull();
  expect(parseFormattedDate('').isValid()).toBe(false);
});

it('writes days for the platform, and nothing for what is no day', () => {
  expect(toAPIDate('25.12.2023')).toBe('2023-12-25');
  expect(toAPIDate(parseFormattedDate('05.12.2023'))).toBe('2023-12-05');
  expect(toAPIDate('завтра')).toBeUndefined();
  expect(toAPIDate(undefined, true)).toBeUndefined();
});

it('writes months and weekdays in Russian', () => {
  expect(parseDate('2023-12-05').format('D MMMM, dddd')).toBe('5 декабря, вторник');
});

it.each<[string, number]>([
  ['America/New_York', 300],
  ['Asia/Kolkata', -330],
  ['Europe/Moscow', -180],
])('shows the time in Moscow on a phone in %s', (zone, behind) => {
  movePhoneTo(zone, behind);
  expect(
    [
      '2023-12-25T07:00:00Z',
      '2012-07-01T21:00:00Z',
      // In New York, the clocks changed within the three hours after this instant.
      '2023-03-12T05:00:00Z',
      null,
      'завтра',
    ].map(formatDateTimeTimezone),
  ).toEqual([
    '25.12.2023 10:00:00 (GMT+3)',
    '02.07.2012 01:00:00 (GMT+4)',
    '12.03.2023 08:00:00 (GMT+3)',
    '-',
    '-',
  ]);
});

it('names the quarters of a year', () => {
  expect([1, 2, 3, 4, 5, 0].map(quarterText)).toEqual([
    'I Кв.',
    'II Кв.',
    'III Кв.',
    'IV Кв.',
    null,
    null,
  ]);
});
