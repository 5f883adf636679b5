import { runInThisContext } from 'node:vm';

import {
  formatDate,
  formatDateTime,
  formatDateTimeTimezone,
  quarterText,
  toAPIDate,
} from './dates';
import { parseDate, parseFormattedDate } from './parseDate';

/** Tests get a copy of the environment; only the one of the process itself moves its clock. */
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

it.each<[unknown, string]>([
  ['2023-12-25', '25.12.2023 00:00'],
  ['2023-12-25 10:30', '25.12.2023 10:30'],
  ['2023-12-25T02:00:00Z', '24.12.2023 21:00'],
  ['2023-12-25T02:30:15.123456+03:00', '24.12.2023 18:30'],
  ['2023-12-25T02:30-0330', '25.12.2023 01:00'],
  ['1970-01-01T00:00:00Z', '31.12.1969 19:00'],
  ['05.12.2023', '05.12.2023 00:00'],
  ['5/12/2023', '05.12.2023 00:00'],
  [1703473200, '24.12.2023 22:00'],
  [1703473200000, '24.12.2023 22:00'],
  [new Date(1703473200000), '24.12.2023 22:00'],
  [parseDate('2023-12-25T02:00:00Z'), '24.12.2023 21:00'],
  ['29.02.2024', '29.02.2024 00:00'],
  ['29.02.2023', '-'],
  ['2023-02-31', '-'],
  ['2023-12-25T25:00:00Z', '-'],
  ['12.25.2023', '-'],
  ['25.12.0023', '-'],
  ['1703473200', '-'],
  ['завтра', '-'],
  ['', '-'],
  [null, '-'],
  [undefined, '-'],
  [0, '-'],
  [false, '-'],
])('reads %j as %s', (value, expected) => {
  expect(formatDateTime(value)).toBe(expected);
  expect(formatDate(value)).toBe(expected.slice(0, 10));
});

it('gives null for no date only when strict', () => {
  expect(parseDate('31.02.2023', true)).toBeNull();
  expect(parseDate('31.02.2023').isValid()).toBe(false);
  expect(parseDate(null).isValid()).toBe(false);
  expect(Math.abs(parseDate(undefined).diff(Date.now()))).toBeLessThan(1000);
  expect(parseFormattedDate('', true)).toBeNull();
  expect(parseFormattedDate('').isValid()).toBe(false);
});

it('writes days for the platform, and never a text that is no day', () => {
  expect(toAPIDate('25.12.2023')).toBe('2023-12-25');
  expect(toAPIDate(parseFormattedDate('05.12.2023'))).toBe('2023-12-05');
  expect(toAPIDate('завтра')).toBeUndefined();
  expect(toAPIDate(undefined, true)).toBeUndefined();
});

it('speaks Russian', () => {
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
      // New York's clocks jump between this instant and three hours later.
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
