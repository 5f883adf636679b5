const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Replaces the values of an older record by those that a newer one has, also in the records inside. */
export function overlay(older: object, newer: object): object {
  const values = Object.entries(newer).map(([key, value]) => {
    const replaced = (older as Record<string, unknown>)[key];
    return [key, isRecord(replaced) && isRecord(value) ? overlay(replaced, value) : value];
  });
  return { ...older, ...Object.fromEntries(values) };
}
