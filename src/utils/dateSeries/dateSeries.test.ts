import {
  dateOfDay,
  dayNumber,
  endDataAreaAccFn,
  fillDays,
  firstDataAreaAccFn,
  getChartDateRangeType,
  pointsWithin,
  RangeType,
  reduceAreaDateSeries,
  sumAreaAccFn,
  type DateSeriesPoint,
} from '.';

it.each([
  [0, 34, RangeType.DAY],
  [0, 35, RangeType.WEEK],
  [0, 200, RangeType.MONTH],
  [0, 548, RangeType.MONTH],
  [0, 549, RangeType.QUARTER],
  [31, 900, RangeType.DAY],
  [186, 1, RangeType.WEEK],
  [365, 1, RangeType.MONTH],
])('a period of %p days with %p points has bars of the kind %p', (size, count, type) => {
  expect(getChartDateRangeType(size, count)).toBe(type);
});

/** One point of 1 rouble on each of so many days, from a date on. */
const daily = (from: string, count: number) =>
  Array.from({ length: count }, (_, day) => ({
    date: dateOfDay(dayNumber(from) + day),
    value: 1,
  }));

const valuesOf = (points: readonly DateSeriesPoint[]) =>
  points.map(({ date, value }) => `${date}: ${value}`);

it.each([
  {
    name: 'days',
    points: daily('2025-03-01', 9),
    size: 2,
    bars: ['2025-03-08: 1', '2025-03-09: 1'],
  },
  {
    name: 'weeks, which begin on Mondays',
    points: daily('2024-12-27', 12),
    size: 186,
    bars: ['2024-12-27: 3', '2024-12-30: 7', '2025-01-06: 2'],
  },
  {
    name: 'weeks, but never those of two years',
    points: [...daily('2024-03-05', 1), ...daily('2025-03-05', 1)],
    size: 186,
    bars: ['2024-03-05: 1', '2025-03-05: 1'],
  },
  {
    name: 'months of half a year',
    points: daily('2025-01-15', 181),
    size: 365,
    bars: [
      '01-15: 17',
      '02-01: 28',
      '03-01: 31',
      '04-01: 30',
      '05-01: 31',
      '06-01: 30',
      '07-01: 14',
    ].map((text) => `2025-${text}`),
  },
  {
    name: 'quarters, but never those of two years',
    points: [...daily('2023-02-10', 1), ...daily('2024-02-10', 1)],
    count: 900,
    bars: ['2023-02-10: 1', '2024-02-10: 1'],
  },
])('adds up $name', ({ points, bars, ...period }) => {
  expect(valuesOf(reduceAreaDateSeries(points, period))).toEqual(bars);
});

it('makes one point out of several by their sum, their first or their last values', () => {
  const points = [
    { date: '2025-03-02', idx: 7, invested: 'unknown', free: '5.5' },
    { date: '2025-03-01', idx: 6, invested: 10 },
    { date: '2025-03-03', idx: 8, free: 1 },
    { date: '2025-03-03', idx: 9, free: 2 },
  ];
  expect(sumAreaAccFn(points)).toEqual({ date: '2025-03-02', idx: 7, invested: 10, free: 8.5 });
  expect(firstDataAreaAccFn(points)).toEqual({
    date: '2025-03-01',
    idx: 6,
    invested: 10,
    free: 5.5,
  });
  expect(endDataAreaAccFn(points)).toEqual({ date: '2025-03-03', idx: 9, invested: 10, free: 2 });
});

const PAYMENTS = [
  { date: '2025-02-01', value: 100 },
  { date: '2025-03-04', value: 1 },
  { date: '2025-03-04', value: 2 },
  { date: 'unknown', value: 50 },
  { date: '2025-03-06', value: 4 },
];

it('fills a period day by day, though points lie before it, share a day or have no date', () => {
  const days = fillDays(PAYMENTS, { size: 4, pointsReducer: sumAreaAccFn });
  expect(valuesOf(days)).toEqual([
    '2025-03-03: undefined',
    '2025-03-04: 3',
    '2025-03-05: undefined',
    '2025-03-06: 4',
  ]);
  const future = fillDays(PAYMENTS.slice(1), { size: 2, seriesToFuture: true });
  expect(valuesOf(future)).toEqual(['2025-03-04: 1', '2025-03-05: undefined']);
});

it('leaves out what the bars of a period do not show, so that their total is the same', () => {
  expect(pointsWithin(PAYMENTS, { size: 4 }).map(({ value }) => value)).toEqual([1, 2, 4]);
  expect(pointsWithin(PAYMENTS, { size: 0 })).toBe(PAYMENTS);
});
