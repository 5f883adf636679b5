import { formatDate } from '#/utils/format';

import { buildPeriod } from './period';

const day = (year: number, month: number, date: number) => new Date(year, month - 1, date, 9);

it.each([
  ['the month until yesterday', day(2027, 1, 15), undefined, ['14.12.2026', '14.01.2027']],
  ['a shorter month', day(2027, 3, 31), undefined, ['27.02.2027', '30.03.2027']],
  ['a recent registration', day(2027, 1, 15), day(2027, 1, 10), ['10.01.2027', '14.01.2027']],
  ['a registration of today', day(2027, 1, 15), day(2027, 1, 15), ['14.01.2027', '14.01.2027']],
])('the window of a report begins with %s', (_, now, minDate, days) => {
  const { period, latest } = buildPeriod(now, { minDate });
  expect([period.start, period.end].map((date) => formatDate(date))).toEqual(days);
  expect(formatDate(latest.maxDate)).toBe(days[1]);
});
