import type { ChartSeries } from './pageGlobals';

type Columns = Readonly<Record<string, readonly unknown[]>>;

/** A series as the app sends it: see `ChartSeries` there. */
type Sent = { id?: unknown; data?: unknown; original?: unknown };

const isColumns = (value: unknown): value is Columns =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function makeRows(columns: Columns) {
  const names = Object.keys(columns);
  return (columns[names[0] ?? ''] ?? []).map((_, index) =>
    Object.fromEntries(names.map((name) => [name, columns[name]?.[index]])),
  );
}

/** Makes points of columns. The rows for formatters are only made when a finger asks for a value. */
function unpack(series: Sent) {
  const { data, original } = series;
  if (isColumns(data)) {
    const { x = [], y = [] } = data;
    series.data = y.map((value, index) => [x[index], value]);
  }
  if (isColumns(original)) {
    let rows: unknown;
    // The library copies what it can list, so this property is hidden from it.
    Object.defineProperty(series, 'original', {
      enumerable: false,
      get: () => (rows ??= makeRows(original)),
    });
  }
}

/** The last series with each `id`. */
const known = new Map<unknown, Sent>();

function readOne(sent: unknown) {
  const series = Object(sent) as Sent;
  const { id, data } = series;
  if (data) {
    unpack(series);
    known.set(id, series);
    return sent;
  }
  // The library would throw an error for a missing share of a donut, and draw none of the others either.
  return id === undefined ? (sent ?? 0) : known.get(id);
}

/**
 * Makes series from the app fit for the library, and completes those that came without what the page has already. Returns
 * undefined if the page doesn't have it: it was loaded again a moment ago, and the app is about to send everything.
 */
export function readSeries(sent: readonly unknown[] = []) {
  const series = sent.map(readOne);
  return series.includes(undefined) ? undefined : (series as ChartSeries);
}
