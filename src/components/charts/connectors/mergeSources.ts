import type { DateSeriesPoint } from '#/utils/dateSeries';
import { readInstant, type Numeric } from '#/utils/format';

import type { DateSeriesChartOptions } from '../dateSeries/options';

type Source = {
  options: DateSeriesChartOptions;
  /** Sorted by date. */
  points: readonly DateSeriesPoint[];
};

/** Reads dates into seconds. Each date is read once, because it stands in all sources, and there are thousands. */
function createReader() {
  const known = new Map<string | number, number>();
  return (date: string | number) => {
    let second = known.get(date);
    if (second === undefined) {
      second = readInstant(date) / 1000;
      known.set(date, second);
    }
    return second;
  };
}

function beginReading(
  { options: { series }, points }: Source,
  secondOf: ReturnType<typeof createReader>,
) {
  const dated = points.filter(({ date }) => !Number.isNaN(secondOf(date)));
  return {
    series,
    points: dated,
    seconds: dated.map(({ date }) => secondOf(date)),
    position: 0,
    /** The point that each row has been made of. */
    taken: [] as DateSeriesPoint[],
  };
}

const pick = (point: DateSeriesPoint, fields: readonly string[]) =>
  Object.fromEntries(fields.map((field) => [field, point[field]]));

const valueOf = ({ value }: DateSeriesPoint) => value;

/**
 * Merges the points of several sources into rows, in which every line has its value under its own `id`. Where a source
 * has no point, such as at weekends, its next one stands in, and after its last point that one. Sources without points
 * have no line.
 */
export function mergeSources(sources: readonly Source[]) {
  const secondOf = createReader();
  const readings = sources
    .map((source) => beginReading(source, secondOf))
    .filter(({ points }) => points.length > 0);
  const rows: DateSeriesPoint[] = [];
  for (;;) {
    let date = Infinity;
    for (const { seconds, position } of readings) {
      date = Math.min(date, seconds[position] ?? Infinity);
    }
    if (date === Infinity) {
      break;
    }
    const row: Record<string, Numeric> & { date: number } = { date };
    for (const reading of readings) {
      const { series, points, seconds, position, taken } = reading;
      const point = points[Math.min(position, points.length - 1)] as DateSeriesPoint;
      for (const { id = '', valueSelector = valueOf } of series) {
        row[id] = valueSelector(point);
      }
      taken.push(point);
      reading.position += seconds[position] === date ? 1 : 0;
    }
    rows.push(row);
  }
  const series = readings.flatMap(({ series: lines, taken }) =>
    lines.map((line) => {
      const { id = '', fields } = line;
      return Object.assign(
        { ...line },
        {
          valueSelector: (row: DateSeriesPoint) => row[id],
          original: fields && taken.map((point) => pick(point, fields)),
        },
      );
    }),
  );
  return { rows, options: { series } };
}
