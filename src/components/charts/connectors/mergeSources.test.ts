import { parseDate } from '#/utils/format';

import { mergeSources } from './mergeSources';

const source = (id: string, days: number[]) => ({
  options: { series: [{ id, title: id, color: 'red', fields: ['rate'] }] },
  points: days.map((day, idx) => ({ idx, date: `2025-03-0${day}`, value: day, rate: day / 10 })),
});

const rowsOf = (...sources: ReturnType<typeof source>[]) =>
  mergeSources(sources).rows.map(({ date, a, b }) => [parseDate(date).date(), a, b]);

it('merges sources day by day, and fills the gaps of each with its next or last value', () => {
  expect(rowsOf(source('a', [1, 2, 3]), source('b', [2, 4]))).toEqual([
    [1, 1, 2],
    [2, 2, 2],
    [3, 3, 4],
    [4, 3, 4],
  ]);
  expect(rowsOf(source('a', []), source('b', []))).toEqual([]);
});

it('leaves out a source without points, and a point without a date', () => {
  const strange = source('a', [1, 2]);
  strange.points.splice(1, 0, { idx: 9, date: 'unknown', value: 9, rate: 9 });
  const { rows, options } = mergeSources([strange, source('b', [])]);
  expect(rows.map(({ a }) => a)).toEqual([1, 2]);
  expect(options.series.map(({ id, original }) => [id, original])).toEqual([
    ['a', [{ rate: 0.1 }, { rate: 0.2 }]],
  ]);
});
