import type { DateSeriesPoint } from '#/utils/dateSeries';
import { readInstant, type Numeric } from '#/utils/format';

import type { DateSeriesChartOptions } from '../dateSeries/options';

type Source = {
  options: DateSeriesChartOptions;
  /** Sorted by date. */
  points: readonly DateSeriesPoint[];
};

/** A source with its position, and the names under which its values stand in the rows. */
function beginReading({ options: { series }, points }: Source) {
  const [{ idx: _idx, date: _date, ...values } = {} as DateSeriesPoint] = points;
  const dated = points
    .map((point) => ({ point, second: readInstant(point.date) / 1000 }))
    .filter(({ second }) => !Number.isNaN(second));
  const lines = series.map((one) => ({
    ...one,
    id: one.id ?? '',
    names: Object.keys(values).map((name) => [name, `${one.id}_${name}`] as const),
  }));
  return { dated, lines, position: 0 };
}

const valueOf = ({ value }: DateSeriesPoint) => value;

type Reading = ReturnType<typeof beginReading>;

/** Copies a source's present point into a row. After its last point, that one stays. */
function fill(row: Record<string, Numeric>, { dated, lines, position }: Reading) {
  const point = (dated[position] ?? dated.at(-1))?.point;
  if (point) {
    for (const { id, valueSelector = valueOf, names } of lines) {
      row[id] = valueSelector(point);
      for (const [name, ownName] of names) {
        row[ownName] = point[name];
      }
    }
  }
}

/**
 * Merges the points of several sources into rows with a value of each. Where a source has no point, such as at weekends,
 * its next one stands in. Every line has its value under its own `id`, and the other values of its points as
 * "<id>_<name>". Sources without points have no line.
 */
export function mergeSources(sources: readonly Source[]) {
  const readings = sources.map(beginReading).filter(({ dated }) => dated.length > 0);
  const rows: DateSeriesPoint[] = [];
  for (;;) {
    const second = Math.min(
      ...readings.map(({ dated, position }) => dated[position]?.second ?? Infinity),
    );
    if (second === Infinity) {
      break;
    }
    const row: Record<string, Numeric> & { date: number } = { date: second };
    for (const reading of readings) {
      fill(row, reading);
    }
    for (const reading of readings) {
      reading.position += Number(reading.dated[reading.position]?.second === second);
    }
    rows.push(row);
  }
  const series = readings.flatMap(({ lines }) =>
    lines.map(({ names, ...line }) => ({
      ...line,
      fields: names.map(([, ownName]) => ownName),
      valueSelector: (row: DateSeriesPoint) => row[line.id],
    })),
  );
  return { rows, options: { series } };
}
