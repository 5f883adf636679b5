import type { CardsListGroup, CardsListItem, MergeKey } from './types';

type Mergeable = Pick<CardsListItem, 'dataIndex' | 'group' | 'mergeKey'>;

/** The rows kept so far, by merge key: the first of each key, and those of further groups apart. */
type KeptItems = {
  first: Map<MergeKey, Mergeable>;
  further: Map<CardsListGroup['key'], Map<MergeKey, Mergeable>>;
};

/** A row without a group merges with one of any group. */
function findItemByGroupAndMergeKey(
  { first, further }: KeptItems,
  { group, mergeKey }: Mergeable,
): Mergeable | undefined {
  const found = first.get(mergeKey);
  if (!found?.group || !group || found.group.key === group.key) {
    return found;
  }
  return further.get(group.key)?.get(mergeKey);
}

function keep({ first, further }: KeptItems, item: Mergeable) {
  const { group, mergeKey } = item;
  if (!first.has(mergeKey)) {
    first.set(mergeKey, item);
    return;
  }
  const ofGroup = further.get(group?.key) ?? new Map<MergeKey, Mergeable>();
  further.set(group?.key, ofGroup.set(mergeKey, item));
}

/** The rows in the order of display, all by their places in the data. */
export type Arrangement<Row> = {
  data: readonly Row[];
  shown: readonly number[];
  /** By a shown row the rows merged into it. */
  merged: ReadonlyMap<number, readonly number[]>;
};

/**
 * Merges rows with the first shown row of their key. A preview takes as many rows as it shows at a time, until it is
 * full, so that it doesn't go through the whole list.
 */
export function mergeIndexes(
  indexes: readonly number[],
  limit: number,
  itemAt: (dataIndex: number) => Mergeable,
): Omit<Arrangement<never>, 'data'> {
  const kept: KeptItems = { first: new Map(), further: new Map() };
  const shown: number[] = [];
  const merged = new Map<number, number[]>();
  for (let start = 0; start < indexes.length && shown.length < limit; start += limit) {
    for (const index of indexes.slice(start, start + limit)) {
      const item = itemAt(index);
      const found = item.mergeKey ? findItemByGroupAndMergeKey(kept, item) : undefined;
      if (found) {
        const others = merged.get(found.dataIndex);
        if (others) {
          others.push(index);
        } else {
          merged.set(found.dataIndex, [index]);
        }
      } else {
        shown.push(index);
        if (item.mergeKey) {
          keep(kept, item);
        }
      }
    }
  }
  return { shown: shown.slice(0, limit), merged };
}
