import { getFieldValue } from './getFieldValue';
import type { CardsListField, CardsListFunctions, SortDirection } from './types';

/** How records are sorted. `comparedOf` is called once for each record, and `compare` gets its results. */
type Order<Row> = {
  comparedOf: (record: Row) => unknown;
  compare: (a: never, b: never) => number;
};

/**
 * Compares two values; texts come after all others. If a text counted as equal to numbers, it would spoil their order.
 */
function compareValues(a: string | number, b: string | number): number {
  if (typeof a !== typeof b && (typeof a === 'string' || typeof b === 'string')) {
    return typeof a === 'string' ? 1 : -1;
  }
  if (a < b) {
    return -1;
  }
  return a > b ? 1 : 0;
}

function comparedValueOf<Row>(field: CardsListField<Row>, record: Row): unknown {
  const value = getFieldValue(field, record);
  const compared = field.sortKey ? field.sortKey(value, record) : value;
  // A date is compared by its number, which is NaN for an invalid one.
  return (compared as object | null | undefined)?.valueOf();
}

/** Returns how a list is sorted, or `undefined` if it keeps the order of its data. */
export function getCompareFunctionForSort<Row>(
  { fields, customCompare }: Pick<CardsListFunctions<Row>, 'fields' | 'customCompare'>,
  orderByField: string | undefined,
): Order<Row> | undefined {
  const field = orderByField ? fields?.find(({ name }) => name === orderByField) : undefined;
  const compareRecords = customCompare ?? field?.customCompare;
  if (compareRecords) {
    return { comparedOf: (record) => record, compare: compareRecords };
  }
  return (
    field && { comparedOf: (record) => comparedValueOf(field, record), compare: compareValues }
  );
}

const isComparable = ({ compared }: { compared: unknown }) =>
  compared != null && !Number.isNaN(compared);

/**
 * Sorts rows, which are given by their index in the data. A row without a value to compare stays where it is, and the
 * others are sorted around it.
 */
export function sortIndexes<Row>(
  data: readonly Row[],
  indexes: readonly number[],
  { comparedOf, compare }: Order<Row>,
  direction: SortDirection | undefined,
): readonly number[] {
  const rows = indexes.map((index) => ({ index, compared: comparedOf(data[index] as Row) }));
  // The direction is part of the comparison. Reversing the sorted list instead would also reverse equal rows.
  const sign = direction === 'desc' ? -1 : 1;
  const sorted = rows
    .filter(isComparable)
    .sort((a, b) => sign * compare(a.compared as never, b.compared as never));
  let next = 0;
  return rows.map((row) => (isComparable(row) ? (sorted[next++] as typeof row) : row).index);
}
