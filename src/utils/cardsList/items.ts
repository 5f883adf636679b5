import type { CardsListFunctions, CardsListItem, CardsListItemContext } from './types';

export type ItemFlags<Row, Props> = {
  selected: boolean;
  shouldRenderGroup: boolean;
  expanded: boolean;
  /** The items merged into this one. */
  others?: readonly CardsListItem<Row, Props>[];
};

/**
 * Keeps the latest item of each row. A row gets the same item and card properties again until something in them
 * changes, so that its card isn't drawn again for nothing.
 */
export function createItems<Row extends object, Props extends object>({
  keyExtractor,
  buildItemProps,
  groupBy,
  mergeBy,
  canSelectItem,
}: CardsListFunctions<Row, Props>) {
  type Item = CardsListItem<Row, Props>;
  const latest: Item[] = [];
  /** True if a row's latest item is being shown, and so mustn't be changed any more. */
  const isShown: boolean[] = [];

  function get(data: readonly Row[], dataIndex: number): Item {
    if (dataIndex >= latest.length) {
      // The lists get their full length at once. Filled in the order of display, they would count as sparse and be
      // slow.
      latest.length = data.length;
      isShown.length = data.length;
    }
    const record = data[dataIndex] as Row;
    const known = latest[dataIndex];
    if (known?.data === record) {
      return known;
    }
    const item: Item = {
      key: keyExtractor ? keyExtractor(record) : String(dataIndex),
      dataIndex,
      data: record,
      props: (buildItemProps ? buildItemProps(record) : record) as Props,
      group: groupBy?.(record),
      mergeKey: mergeBy?.(record),
      selectable: canSelectItem ? canSelectItem(record) : true,
      // These fields are written out here because it takes far longer to spread a record into another.
      selected: false,
      shouldRenderGroup: false,
      expanded: false,
      merged: undefined,
    };
    latest[dataIndex] = item;
    isShown[dataIndex] = false;
    return item;
  }

  function update(item: Item, flags: ItemFlags<Row, Props>): Item {
    const { selected, shouldRenderGroup, expanded, others } = flags;
    if (
      item.selected === selected &&
      item.shouldRenderGroup === shouldRenderGroup &&
      item.expanded === expanded &&
      hasMerged(item, others)
    ) {
      isShown[item.dataIndex] = true;
      return item;
    }
    const updated = isShown[item.dataIndex] ? { ...item } : item;
    updated.selected = selected;
    updated.shouldRenderGroup = shouldRenderGroup;
    updated.expanded = expanded;
    updated.merged = others && [updated, ...others];
    latest[item.dataIndex] = updated;
    isShown[item.dataIndex] = true;
    return updated;
  }

  return { get, update };
}

export type Items<Row extends object, Props extends object> = ReturnType<
  typeof createItems<Row, Props>
>;

function hasMerged<Row, Props>(
  { merged }: CardsListItem<Row, Props>,
  others: readonly CardsListItem<Row, Props>[] | undefined,
): boolean {
  if (!merged || !others) {
    return merged === others;
  }
  return (
    merged.length === others.length + 1 &&
    others.every((other, position) => other === merged[position + 1])
  );
}

/**
 * What the list tells a card about its row. It is made when the card is drawn, and never put into the record: that would
 * then refer to itself, and couldn't be compared or written as JSON.
 */
export function buildItemContext<Row, Props>(
  item: CardsListItem<Row, Props>,
): CardsListItemContext<Row, Props> {
  const { expanded, merged } = item;
  return { renderItem: item, expanded, merged, mergedData: merged?.map(({ data }) => data) };
}
