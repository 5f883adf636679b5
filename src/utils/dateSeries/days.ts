import { ChartSize, dateOfDay, dayNumber, rangeNumber, getChartDateRangeType } from './periods';
import {
  firstDataAreaAccFn,
  sumAreaAccFn,
  type DateSeriesPoint,
  type PointsReducer,
} from './points';

type Days<Row> = {
  /** The numbers of the first day and of the day after the last one. */
  from: number;
  until: number;
  /** Makes the row of a day of the points that it has, often none. */
  makeRow(points: readonly DateSeriesPoint[], date: string): Row;
};

/** Makes a row for each day, whether it has points or not. Points of other days, and those without a date, are skipped. */
export function spreadOverDays<Row>(
  points: readonly DateSeriesPoint[],
  { from, until, makeRow }: Days<Row>,
): Row[] {
  const dated = points
    .map((point) => ({ point, day: dayNumber(point.date) }))
    .filter(({ day }) => day >= from);
  const rows: Row[] = [];
  let position = 0;
  for (let day = from; day < until; day += 1) {
    const ofDay: DateSeriesPoint[] = [];
    for (; dated[position]?.day === day; position += 1) {
      ofDay.push((dated[position] as (typeof dated)[number]).point);
    }
    rows.push(makeRow(ofDay, dateOfDay(day)));
  }
  return rows;
}

type Period = {
  size?: number;
  /** True for a period that begins with the first point, false for one that ends with the last. */
  seriesToFuture?: boolean;
};

/** The days of a chart's period, or undefined if the period is the whole history. */
function daysOf(points: readonly DateSeriesPoint[], { size, seriesToFuture }: Period) {
  const edge = dayNumber((seriesToFuture ? points[0] : points.at(-1))?.date ?? '');
  if (!size || Number.isNaN(edge)) {
    return undefined;
  }
  return seriesToFuture
    ? { from: edge, until: edge + size }
    : { from: edge - size + 1, until: edge + 1 };
}

/** Leaves out what lies outside of a chart's period, so that a total of the points is also that of the bars. */
export function pointsWithin(points: readonly DateSeriesPoint[], period: Period) {
  const days = daysOf(points, period);
  return days
    ? points.filter(({ date }) => dayNumber(date) >= days.from && dayNumber(date) < days.until)
    : points;
}

/** Gives each day of a chart's period one point. A day without any gets one that has only a date. */
export function fillDays(
  points: readonly DateSeriesPoint[],
  { pointsReducer = firstDataAreaAccFn, ...period }: Period & { pointsReducer?: PointsReducer },
): readonly DateSeriesPoint[] {
  const days = daysOf(points, period);
  const makeRow = (ofDay: readonly DateSeriesPoint[], date: string) =>
    ofDay.length > 1 ? pointsReducer(ofDay) : (ofDay[0] ?? { date });
  return days ? spreadOverDays(points, { ...days, makeRow }) : points;
}

type Buckets = {
  size?: number;
  accumulator?: PointsReducer;
  /** How many days the points cover; the number of points if left out. */
  count?: number;
  /** Keeps the first `size` points. Otherwise the last ones are kept. */
  sliceFromStart?: boolean;
};

/** Merges the points of each week, month or quarter, as is right for the period. A shorter period keeps its days. */
export function reduceAreaDateSeries(
  points: readonly DateSeriesPoint[] = [],
  {
    size = ChartSize.All,
    accumulator = sumAreaAccFn,
    count = points.length,
    sliceFromStart = false,
  }: Buckets = {},
): DateSeriesPoint[] {
  const type = getChartDateRangeType(size, count);
  const kept = sliceFromStart ? points.slice(0, size || undefined) : points.slice(-size);
  const runs: { range: number; points: DateSeriesPoint[] }[] = [];
  for (const point of kept) {
    const range = rangeNumber(dayNumber(point.date), type);
    const run = runs.at(-1);
    if (run?.range === range) {
      run.points.push(point);
    } else {
      runs.push({ range, points: [point] });
    }
  }
  return runs.map((run) => accumulator(run.points));
}
