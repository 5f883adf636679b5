import type { Numeric } from '../format/numbers';
import { readInstant } from '../format/parseDate';

/** One point of a chart: a date, and values under the names that the chart reads. Lists of them are sorted by date. */
export type DateSeriesPoint = {
  /** Such as "2025-03-09", or seconds of the Unix epoch. */
  readonly date: string | number;
  readonly idx?: number;
  readonly [value: string]: Numeric;
};

/** Makes one point out of several. The list has at least one. */
export type PointsReducer = (points: readonly DateSeriesPoint[]) => DateSeriesPoint;

const read = (value: Numeric) => Number.parseFloat(String(value));

const valuesOf = ({ idx: _idx, date: _date, ...values }: DateSeriesPoint) => Object.entries(values);

const placeOf = ({ idx, date }: DateSeriesPoint) => (idx === undefined ? { date } : { idx, date });

/** Adds the values up. What is no number counts as 0. */
export const sumAreaAccFn: PointsReducer = (points) => {
  const sums: Record<string, number> = {};
  for (const [name, value] of points.flatMap(valuesOf)) {
    sums[name] = (sums[name] ?? 0) + (read(value) || 0);
  }
  return { ...sums, ...placeOf(points[0] as DateSeriesPoint) };
};

function takeFirst(points: readonly DateSeriesPoint[]): DateSeriesPoint {
  const found: Record<string, number> = {};
  for (const [name, value] of points.flatMap(valuesOf)) {
    const number = read(value);
    if (!(name in found) && !Number.isNaN(number)) {
      found[name] = number;
    }
  }
  return { ...found, ...placeOf(points[0] as DateSeriesPoint) };
}

const byDate = (points: readonly DateSeriesPoint[]) =>
  points
    .map((point) => ({ point, instant: readInstant(point.date) }))
    .sort((one, other) => one.instant - other.instant)
    .map(({ point }) => point);

/** Takes the earliest value of each name. */
export const firstDataAreaAccFn: PointsReducer = (points) => takeFirst(byDate(points));

/** Takes the latest value of each name. Of several points of one day, the last in the list is the latest. */
export const endDataAreaAccFn: PointsReducer = (points) => takeFirst(byDate(points).reverse());
