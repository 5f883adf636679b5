import { createFlagging, type RowFlags } from './flagging';
import { createItems, type Items } from './items';
import { buildMatchers } from './matching';
import { mergeIndexes, type Arrangement } from './merging';
import { getCompareFunctionForSort, sortIndexes } from './sorting';
import type { CardsListFunctions, CardsListItem, CardsListLogicOptions } from './types';

/**
 * The first stage of evaluating a list: searches, filters, sorts and merges the rows. It does all the slow work, which
 * isn't repeated when a row is expanded or selected.
 */
export function arrangeRows<Row extends object, Props extends object>(
  data: readonly Row[] = [],
  options: Omit<CardsListLogicOptions, keyof RowFlags>,
  list: CardsListFunctions<Row, Props>,
  items: Items<Row, Props>,
): Arrangement<Row> {
  const matchers = buildMatchers(list.fields ?? [], options.search, options.filters);
  const found: number[] = [];
  data.forEach((record, index) => {
    if (matchers.every((matches) => matches(record))) {
      found.push(index);
    }
  });
  const order = getCompareFunctionForSort(list, options.orderByField);
  const indexes = order ? sortIndexes(data, found, order, options.orderDirection) : found;
  const limit = options.limit && options.limit > 0 ? options.limit : Infinity;
  const { shown, merged } = list.mergeBy
    ? mergeIndexes(indexes, limit, (index) => items.get(data, index))
    : { shown: indexes.slice(0, limit), merged: new Map<number, number[]>() };
  return { data, shown, merged };
}

/** Returns the rows that a list shows, in their order. */
export function evaluateCardsList<Row extends object, Props extends object = Row>(
  data: readonly Row[] | undefined,
  options: CardsListLogicOptions,
  list: CardsListFunctions<Row, Props>,
): readonly CardsListItem<Row, Props>[] {
  const items = createItems(list);
  return createFlagging(arrangeRows(data, options, list, items), items)(options);
}
