import type { CardsListGroup, CardsListItem, MergeKey } from './types';

type Mergeable = Pick<CardsListItem, 'dataIndex' | 'group' | 'mergeKey'>;

/**
 * The rows that others can be merged into, by merge key: the first row of each key and, for each further group, the
 * first row of the key in that group.
 */
type KeptItems = {
  first: Map<MergeKey, Mergeable>;
  further: Map<CardsListGroup['key'], Map<MergeKey, Mergeable>>;
};

/** Finds the row that this one merges into. A row without a group merges with one of any group. */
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

/** The rows that a list shows, in the order of display. Rows are named by their index in the data. */
export type Arrangement<Row> = {
  data: readonly Row[];
  shown: readonly number[];
  /** For each shown row, the rows that are merged into it. */
  merged: ReadonlyMap<number, readonly number[]>;
};

/**
 * Merges each row into the first shown row with its key. A preview takes only as many rows at a time as it shows, and
 * stops when it is full, so that it doesn't go through the whole list.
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
