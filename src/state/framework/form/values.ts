/** What the investor has entered, by the names of the fields. */
export type FormValues = Readonly<Record<string, unknown>>;

type Container = Readonly<Record<string, unknown>> | readonly unknown[];

const isContainer = (value: unknown): value is Container =>
  typeof value === 'object' && value !== null;

/** Splits a path such as "rating_limits[0].max_part" into its keys. */
const keysOf = (path: string) => path.split(/[.[\]]+/).filter(Boolean);

export function getAt(values: unknown, path: string): unknown {
  return keysOf(path).reduce<unknown>(
    (found, key) => (isContainer(found) ? (found as Record<string, unknown>)[key] : undefined),
    values,
  );
}

/** Returns a copy of the values with another value at the path; `undefined` removes the key. */
export function setAt<Values extends Container>(values: Values, path: string, value: unknown) {
  return place(values, keysOf(path), value) as Values;
}

function place(container: unknown, [key = '', ...rest]: string[], value: unknown): unknown {
  const current = isContainer(container) ? (container as Record<string, unknown>)[key] : undefined;
  const next = rest.length > 0 ? place(current, rest, value) : value;
  if (Array.isArray(container) || (!isContainer(container) && /^\d+$/.test(key))) {
    const list: unknown[] = Array.isArray(container) ? [...container] : [];
    list[Number(key)] = next;
    return list;
  }
  const { [key]: _, ...others } = (container ?? {}) as Record<string, unknown>;
  return next === undefined ? others : { ...(container as object), [key]: next };
}

const isRecord = (value: unknown): value is FormValues =>
  isContainer(value) && Object.getPrototypeOf(value) === Object.prototype;

/** Adds the values that are missing from `below`, also in the records inside. */
export function fillUnder(values: FormValues, below: FormValues): FormValues {
  const filled = Object.entries(values).map(([key, value]) => {
    const under = below[key];
    return [key, isRecord(value) && isRecord(under) ? fillUnder(value, under) : value];
  });
  return { ...below, ...Object.fromEntries(filled) };
}
