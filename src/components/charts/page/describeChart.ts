import { formatDate, parseDate, splitNumberWithDigestGroups } from './library';
import type { ChartOptions, ChartSeries } from './pageGlobals';

type Value = number | null;

/** A line, a part of all bars, or a group of tiles. */
type Series = { name?: string; isTotal?: boolean; data: readonly unknown[] };

const xOf = (point: unknown): unknown => (Array.isArray(point) ? point[0] : Object(point).x);

function yOf(point: unknown): Value {
  const y: unknown = Array.isArray(point) ? point[1] : Object(point).y;
  const value = y === undefined ? point : y;
  return value === null || Number.isNaN(Number(value)) ? null : Number(value);
}

const sumOf = (values: readonly Value[]) =>
  values.reduce<number>((sum, value) => sum + (value ?? 0), 0);

/** Tells how large each part of a whole is. A part without a share can't be seen either. */
function tellShares(parts: readonly { name: unknown; value: Value }[]) {
  const total = sumOf(parts.map(({ value }) => value));
  return parts
    .filter(({ value }) => Number(value) > 0)
    .map(({ name, value }) => {
      const percent = Math.round((Number(value) / total) * 100);
      return `${String(name)} ${percent || 'меньше 1'} %`;
    });
}

/** What a formatter returns. That is nothing after an error, which the app has been told of. */
type Written = string | string[] | number | null | undefined;

type Formatter = ((value: never, place: never) => Written) | undefined;

const SIGNS: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', nbsp: ' ' };

/** Makes words of what a formatter has written for eyes. That may be HTML, or a short amount such as "2,5M ₽". */
const toWords = (text: Written) =>
  String(text ?? '')
    .replace(/<\/?\w[^>]*>/g, '')
    .replace(/&(\w+);/g, (entity, name: string) => SIGNS[name] ?? entity)
    .replace(/(\d)M(?!\S)/, '$1 млн')
    .replace(/(\d)т(?!\S)/, '$1 тыс.');

/** Reads a date. The number of a rating or a month is none, though it could be a moment in 1970. */
function readDate(x: unknown) {
  const date = parseDate(x, true);
  return date && date.year() > 1970 ? date : undefined;
}

const DAY = 86_400_000;

/** Writes a date as exactly as its point is, which may stand for a whole month or quarter. */
function writeDate(date: NonNullable<ReturnType<typeof readDate>>, daysOfPoint: number) {
  if (daysOfPoint > 45) {
    return `${Math.floor(date.month() / 3) + 1} квартал ${date.year()}`;
  }
  return daysOfPoint > 14 ? date.format('MMMM YYYY') : formatDate(date);
}

const writeNumber = (value: number) => splitNumberWithDigestGroups(value, 2, '', true);

/**
 * Chooses what writes the values. The tooltip does, as under a finger, unless it adds other values of a point: six lines
 * with all of them would be too much to listen to, and the axis only needs the value itself.
 */
function chooseWriter({ tooltip, yaxis }: ChartOptions, series: readonly Series[]): Formatter {
  const axis = [yaxis].flat()[0]?.labels?.formatter;
  const own = [tooltip?.y].flat()[0]?.formatter;
  const writers = series.some((one) => 'original' in one) ? [axis, own] : [own, axis];
  return writers.find((writer) => typeof writer === 'function') ?? writeNumber;
}

/** Finds the places of the least, the greatest and the last value. A line without any gets none. */
function findEnds(row: readonly Value[]) {
  let [least, greatest, last] = [-1, -1, -1];
  row.forEach((value, place) => {
    if (value !== null) {
      least = value < (row[least] ?? Infinity) ? place : least;
      greatest = value > (row[greatest] ?? -Infinity) ? place : greatest;
      last = place;
    }
  });
  return last < 0 ? [] : [least, greatest, last];
}

/** Tells where a chart begins and ends, and the least, the greatest and the last value of each line or part. */
function tellValues(options: ChartOptions, series: readonly Series[], w: unknown) {
  const { chart, xaxis, tooltip } = options;
  const xs = (series[0]?.data ?? []).map((one, index) => xOf(one) ?? xaxis?.categories?.[index]);
  if (xs.length === 0) {
    return [];
  }
  const gap = chart?.type === 'bar' ? 0 : null;
  const rows = series.map(({ data }) => data.map((point) => yOf(point) ?? gap));
  const total = series.findIndex(({ isTotal }) => isTotal);
  if (total >= 0) {
    rows[total] = xs.map((_, column) => sumOf(rows.map((row) => row[column] ?? 0)));
  }
  /** Calls a formatter as the library does for the box under a finger. */
  const write = (format: Formatter, value: unknown, [seriesIndex, dataPointIndex]: number[]) =>
    toWords(format?.(value as never, { series: rows, seriesIndex, dataPointIndex, w } as never));

  const end = xs.length - 1;
  const [from, until] = [readDate(xs[0]), readDate(xs[end])];
  // A point alone doesn't tell whether it stands for a day or a month, but its heading does.
  const hasLength = end > 0 || !tooltip?.x?.formatter;
  const period =
    from && until && hasLength
      ? [from, until].map((date) => writeDate(date, until.diff(from) / DAY / end))
      : [0, end].map((index) => write(tooltip?.x?.formatter, xs[index], [0, index]));

  const writer = chooseWriter(options, series);
  const values = series.flatMap(({ name }, index) => {
    const row = rows[index] ?? [];
    const ends = findEnds(row).map((place) => write(writer, row[place], [index, place]));
    const [least, greatest, last] = ends;
    const isRange = least && greatest && least !== greatest;
    const text = isRange ? `от ${least} до ${greatest}, в конце ${last}` : last;
    return ends.length > 0 ? [name, text].filter(Boolean).join(': ') : [];
  });
  // A heading such as "Возраст: 0 месяцев" names its axis, which needn't be said twice.
  return [[...new Set(period)].join(' – ').replace(/– .*: /, '– '), ...values];
}

/** Lists the parts of a ring, of tiles, or of bars that don't stand for dates. */
const listParts = (series: readonly (Series | number)[], { labels }: ChartOptions) =>
  series.flatMap((one, index) => {
    if (typeof one === 'number') {
      return { name: labels?.[index], value: one };
    }
    const { name, isTotal, data } = one;
    if (name) {
      return isTotal ? [] : { name, value: sumOf(data.map(yOf)) };
    }
    return data.map((point) => ({ name: xOf(point), value: yOf(point) }));
  });

/** True if a chart has an axis with dates, or with anything else that a line can follow. */
function isHistory({ chart, xaxis }: ChartOptions, [first]: readonly (Series | number)[]) {
  const type = chart?.type ?? 'line';
  const x = xOf(Object(first).data?.[0]) ?? xaxis?.categories?.[0];
  return type === 'bar' ? readDate(x) !== undefined : type === 'line' || type === 'area';
}

/** Says what a chart shows, for those who can't see it. Formatters also get `w`, which is the state of the library. */
export function describeChart(options: ChartOptions, series: ChartSeries, w?: unknown): string {
  const all = series as readonly (Series | number)[];
  const told = isHistory(options, all)
    ? tellValues(options, all as readonly Series[], w)
    : tellShares(listParts(all, options));
  return ['График', ...(told.length > 0 ? told : ['Нет данных'])].filter(Boolean).join('. ');
}
