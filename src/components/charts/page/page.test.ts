/*
 * Checks what formatters, options and series become in the chart page. Formatters and options pass
 * through `readAsChartPage`, which takes functions as texts and gives back ones that can be
 * called, while dates, ranges and series are tested by direct calls. `readSeries` remembers lines
 * between calls, so the steps of the last test depend on their order.
 */
import { readAsChartPage } from '#test/chartPage';

import * as library from './library';
import { readSeries } from './readSeries';

/** Runs a formatter as the app writes it. */
function run(formatter: string, ...values: unknown[]): unknown {
  const { tooltip } = readAsChartPage({ tooltip: { x: { formatter } } });
  return (tooltip?.x?.formatter as ((...all: unknown[]) => unknown) | undefined)?.(...values);
}

// Amounts below 100,000 aren't shortened, and negative ones count among them, so -2,500,000 is
// written in full. 899,999 / 1000 still rounds to 900,0т, while 900,000 is the first to be divided
// by a million.
it.each<[string, unknown, unknown]>([
  ['(value => formatPercent(value))', 0.1234, '12,34 %'],
  ['(value => formatPercentLong(value))', 0.1234, '12,3 %'],
  ['(value => formatDeltaPrice(value))', -0.05, '95,0 %'],
  ['(value => formatDeltaPrice(value))', null, '-'],
  ['(value => formatAmount(value))', 1234.5, '1 234,50 ₽'],
  ['(value => formatAmount(value, "", "нет"))', Number.NaN, 'нет'],
  ['(value => formatAmountWithPostfix(value))', 99_999, '99 999 ₽'],
  ['(value => formatAmountWithPostfix(value))', 100_000, '100,0т ₽'],
  ['(value => formatAmountWithPostfix(value))', 899_999, '900,0т ₽'],
  ['(value => formatAmountWithPostfix(value))', 900_000, '0,9M ₽'],
  ['(value => formatAmountWithPostfix(value))', -2_500_000, '-2 500 000 ₽'],
  ['(value => formatAmountWithPostfix(value))', null, ''],
  ['(value => numWordForm(value, ["месяц", "месяца", "месяцев"]))', 21, '21 месяц'],
  ['(value => formatDate(value))', '2026-05-12', '12.05.2026'],
  ['(value => formatDate(value))', 0, '-'],
  ['(value => safeMax(value, 3))', null, 3],
])('%s writes %p as %p', (formatter, value, text) => {
  expect(run(formatter, value)).toBe(text);
});

// 2026-02-01 is a Sunday, with six days of its week before it: (6 + 1) / 7 gives week 1, and a day
// later 8 / 7 rounds up to 2.
it.each([
  ['2026-02-01', 1],
  ['2026-02-02', 2],
  // By the weeks of the year, these days would lie 50 weeks before or after the first of their month.
  ['2027-01-04', 2],
  ['2024-12-31', 6],
])('%s lies in week %p of its month', (date, week) => {
  expect(library.weekOfMonth(library.parseDate(date))).toBe(week);
});

// A period of 0 days leaves the choice to the number of points. 34 and 199 are the last days
// before the limits of 35 and 200.
it.each([
  [0, 10, 'MONTH'],
  [0, 549, 'QUARTER'],
  [34, 0, 'DAY'],
  [199, 0, 'WEEK'],
  [600, 0, 'MONTH'],
] as const)('a period of %p days with %p points has a bar for each %s', (size, length, range) => {
  expect(library.getChartDateRangeType(size, length)).toBe(library.RangeType[range]);
});

it('drops a formatter that is no function, and leaves lists alone', () => {
  const name = { formatter: '(() => 1)' };
  const options = readAsChartPage({
    yaxis: { labels: { formatter: 'alert(1)' } },
    labels: [name] as never,
  });
  expect(options).toMatchObject({ yaxis: { labels: {} }, labels: [name] });
  // `toMatchObject` tolerates additional properties, so the absence needs its own check. The text
  // was dropped because it isn't wrapped in parentheses.
  expect(options.yaxis).not.toHaveProperty('labels.formatter');
});

const NAME = '<img src=x onerror="alert(1)"> & Ко';
const WRITTEN = '&lt;img src=x onerror=&quot;alert(1)&quot;&gt; &amp; Ко';

it('escapes names in every tooltip that has no formatter for them', () => {
  const own = { title: { formatter: '(() => "Итого")' } };
  const titles = [{}, own, [{}, own]].flatMap((y) => {
    const { tooltip } = readAsChartPage({ tooltip: { y } });
    return [tooltip?.y].flat().map((row) => row?.title?.formatter?.(NAME));
  });
  // The page reads no formatters from lists.
  expect(titles).toEqual([`${WRITTEN}: `, 'Итого', `${WRITTEN}: `, `${WRITTEN}: `]);
});

it('makes points and records of a line that came by its columns, and keeps them for the next drawings', () => {
  const sent = { id: 'own', data: { x: [10, 20], y: [1, null] }, original: { rate: [5, 6] } };
  const [line] = readSeries([sent]) ?? [];
  expect(line).toMatchObject({
    data: [
      [10, 1],
      [20, null],
    ],
    original: [{ rate: 5 }, { rate: 6 }],
  });
  // The second line has only its `id`, so it is completed from what the call above stored.
  expect(readSeries([{ id: 'other', data: [3] }, { id: 'own' }])).toEqual([
    { id: 'other', data: [3] },
    line,
  ]);
  // Values without an `id` pass through, with 0 for null.
  expect(readSeries([4, null])).toEqual([4, 0]);
  // A page that was loaded again has lost its lines.
  expect(readSeries([{ id: 'own' }, { id: 'lost' }])).toBeUndefined();
});
