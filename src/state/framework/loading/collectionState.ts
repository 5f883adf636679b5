import type { RunMarks } from './fetchRuns';
import type { WithLast } from './lastData';

/** How the last fetch of one item went; times in milliseconds of the Unix epoch. */
export type ItemFetchState = RunMarks & {
  error?: string;
  /** What the platform said when it refused the item. Missing if it gave no reason, or something else went wrong. */
  refusal?: string;
  startTime?: number;
  endTime?: number;
  ready?: boolean;
};

export type Items<Item> = Readonly<Record<string, Item>>;

export type CollectionState<Item> = Pick<WithLast<Items<Item>>, 'last'> & {
  internal: Items<ItemFetchState>;
  data: Items<Item>;
  /** The number of the fetch that has brought each item last. It stays after a global reset. */
  answered?: Items<number>;
};

export const EMPTY_COLLECTION: CollectionState<never> = { internal: {}, data: {} };

export const isGood = (item?: ItemFetchState) => item?.ready === true && item.error === undefined;

function without<Item>(items: Items<Item>, key: string) {
  const { [key]: _, ...others } = items;
  return others;
}

/** Puts an item in the place of the one with that key, or removes that one if there is no new one. */
export function replaceItem<Item>(
  record: CollectionState<Item>,
  key: string,
  item?: Item | null,
): CollectionState<Item> {
  const data =
    item === undefined || item === null
      ? without(record.data, key)
      : { ...record.data, [key]: item };
  return { ...record, data };
}

/** Replaces some fields of an item, or adds the item. After a global reset, it keeps the others of the one that is still shown. */
export const changeItem = <Item>(
  record: CollectionState<Item>,
  key: string,
  fields: Partial<Item>,
) =>
  replaceItem(record, key, {
    ...(record.data[key] ?? record.last?.[key]),
    ...fields,
  } as Item);

export function changeFetchState<Item>(
  record: CollectionState<Item>,
  key: string,
  fields: ItemFetchState,
): CollectionState<Item> {
  const item: ItemFetchState = { ...record.internal[key], ...fields };
  const last = record.last && isGood(item) ? without(record.last, key) : record.last;
  return { ...record, last, internal: { ...record.internal, [key]: item } };
}
