import { Refusal, ok } from './routing';

type Value = string | number | undefined;

/** How a list can be searched, sorted and filtered. The keys are the names of fields in the query. */
type ListRules<Row> = {
  search: (row: Row) => string;
  sort: Record<string, (row: Row) => Value>;
  filter: Record<string, (row: Row) => Value>;
};

/** The rules that tell which rows of a list are found. */
export type SearchRules<Row> = Pick<ListRules<Row>, 'search' | 'filter'>;

/** Returns the rows that the query's search and filters leave. */
export function findRows<Row extends object>(
  rows: readonly Row[],
  query: Record<string, string>,
  rules: SearchRules<Row>,
): Row[] {
  const search = (query.search ?? '').trim().toLowerCase();
  const filters = readFilters(query.filter).map(({ field, values }) => ({
    read: ruleFor(rules.filter, field),
    values: new Set(values.map(String)),
  }));
  return rows.filter(
    (row) =>
      rules.search(row).toLowerCase().includes(search) &&
      filters.every(({ read, values }) => values.has(String(read(row)))),
  );
}

/** How often the first page of a list has been asked for. */
const reloads = new WeakMap<object, number>();

/**
 * Answers a page of the rows, searched, filtered and sorted as the query says. Rows with equal values have another order
 * after each reload, as a database may give them, so that a first page can bring rows that the app has from a later one.
 * `rows` must be the same list at each call for that.
 */
export function answerList<Row extends object>(
  rows: readonly Row[],
  query: Record<string, string>,
  rules: ListRules<Row>,
) {
  const limit = readCount(query.limit, 20);
  const offset = readCount(query.offset, 0);
  const found = findRows(rows, query, rules);
  const count = (reloads.get(rows) ?? 0) + (offset === 0 ? 1 : 0);
  reloads.set(rows, count);
  if (query.sort_field) {
    if (count % 2 === 0) {
      found.reverse();
    }
    const read = ruleFor(rules.sort, query.sort_field);
    const direction = query.sort_dir === 'asc' ? 1 : -1;
    found.sort((a, b) => compare(read(a), read(b), direction));
  }
  return ok(found.slice(offset, offset + limit), {
    total: found.length,
    ...(query.aggregate && { aggregation: countValues(found, query.aggregate.split(',')) }),
  });
}

function readCount(text: string | undefined, fallback: number): number {
  if (text && !/^\d+$/.test(text)) {
    throw badQuery(text);
  }
  return text ? Number(text) : fallback;
}

function readFilters(text: string | undefined): { field: string; values: unknown[] }[] {
  try {
    const filters = JSON.parse(text || '[]') as { field: string; values: unknown[] }[];
    if (filters.every(({ field, values }) => typeof field === 'string' && Array.isArray(values))) {
      return filters;
    }
  } catch {
    // Malformed JSON is refused below, like any other malformed filter.
  }
  throw badQuery(text);
}

/** Refuses an unknown field. Otherwise a misspelt one would go unnoticed, and the rows come in a strange order. */
function ruleFor<Rule>(rules: Record<string, Rule>, field: string): Rule {
  const rule = Object.hasOwn(rules, field) ? rules[field] : undefined;
  if (!rule) {
    throw badQuery(field);
  }
  return rule;
}

function badQuery(what: string | undefined): Refusal {
  return new Refusal(400, { detail: `Недопустимое значение в запросе: ${what}` });
}

/** Rows without a value come last in either direction. */
function compare(a: Value, b: Value, direction: number): number {
  if (a === b) {
    return 0;
  }
  if (a === undefined || b === undefined) {
    return a === undefined ? 1 : -1;
  }
  return a < b ? -direction : direction;
}

function countValues(rows: readonly object[], fields: string[]) {
  return Object.fromEntries(
    fields.map((field) => {
      const counts: Record<string, number> = {};
      for (const row of rows) {
        const value = String((row as Record<string, unknown>)[field]);
        counts[value] = (counts[value] ?? 0) + 1;
      }
      return [field, counts];
    }),
  );
}
