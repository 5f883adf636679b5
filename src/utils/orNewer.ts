/**
 * A value in an answer of the platform: one that this version of the app knows, or any other, because the platform may
 * add some later. Such a value doesn't compile as the key of a table of the known ones. `findKnown` looks it up, so that
 * the caller says what is shown for the others.
 */
export type OrNewer<Known extends string | number> =
  | Known
  | (Known extends string ? string & {} : number & {});

type Value = string | number | null | undefined;

/** Whether a table has an entry for a value. */
export const isKnown = <Table extends object>(
  table: Table,
  value: Value,
): value is keyof Table & (string | number) =>
  value !== null && value !== undefined && Object.hasOwn(table, value);

/** Returns the entry of a table for a value, or undefined if it has none. */
export const findKnown = <Table extends object>(
  table: Table,
  value: Value,
): Table[keyof Table] | undefined => (isKnown(table, value) ? table[value] : undefined);
