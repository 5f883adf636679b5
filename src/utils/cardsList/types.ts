export type SortDirection = 'asc' | 'desc';

export type FilterValue = string | number | boolean;

/** A value by which rows are sorted. A row without one, or with NaN, stays where it is. */
type Comparable = string | number | boolean | Date | null | undefined;

/**
 * One field of a list's records. Controls that don't touch records take a `CardsListField` without a row's type, which
 * accepts the fields of any list.
 */
export type CardsListField<Row = never> = {
  /**
   * The name of the record's member that holds the field's value. Sorts and filters refer to the field by this name.
   */
  name: string;
  title?: string;
  /** Computes the field's value, which is otherwise the record's member itself. */
  selector?: (value: unknown, record: Row) => unknown;
  searchable?: boolean;
  sort?: boolean;
  /** The field's name in the choice of sorts, where it follows "По ", such as "дате инвестиций". */
  sortTitle?: string;
  /** Computes the value to sort by, if it isn't the field's own value. It is called once for each row. */
  sortKey?: (value: unknown, record: Row) => Comparable;
  /** Compares two records, in place of `sortKey`. */
  customCompare?: (a: Row, b: Row) => number;
  /** Makes the field filterable. Only "multi-check" has a page on which values can be chosen. */
  filterType?: string;
  filterValues?: readonly FilterValue[];
  renderFilterItem?: (value: FilterValue) => string;
  renderFilterItems?: (values: readonly FilterValue[]) => string;
};

/** One active filter: the field's value is one of `values` or, without any, lies within the bounds. */
export type CardsListFilter = {
  field: string;
  values?: readonly FilterValue[];
  from?: string | number;
  to?: string | number;
};

export type CardsListSort = {
  /** The field that the list is sorted by; absent in a list that can't be sorted. */
  field?: CardsListField;
  direction: SortDirection;
};

/** The group that a row belongs to. Rows with the same key are in the same group. */
export type CardsListGroup = {
  key: string | number | boolean | null | undefined;
  /** A function is called whenever the title is drawn: yesterday's "Сегодня" would be wrong today. */
  title?: string | (() => string);
};

/**
 * Rows with the same merge key share a card. Rows whose key is absent, null, false, 0, NaN or an empty text are never
 * merged.
 */
export type MergeKey = string | number | boolean | null | undefined;

/** One row as the list draws it. A row that hasn't changed keeps its object from one evaluation to the next. */
export type CardsListItem<Row = unknown, Props = Row> = {
  key: string;
  /** The record's index in the data. It identifies the row, however the list is searched and sorted. */
  dataIndex: number;
  data: Row;
  /** What the card is drawn from, still without its `context`. */
  props: Props;
  group?: CardsListGroup;
  mergeKey?: MergeKey;
  selected: boolean;
  selectable: boolean;
  /** This item and those merged into it; absent if there are none. */
  merged?: readonly CardsListItem<Row, Props>[];
  shouldRenderGroup: boolean;
  expanded: boolean;
};

export type CardsListItemContext<Row = unknown, Props = Row> = {
  renderItem: CardsListItem<Row, Props>;
  expanded: boolean;
  merged?: readonly CardsListItem<Row, Props>[];
  mergedData?: readonly Row[];
};

/** The properties that a card gets. */
export type CardProps<Row = unknown, Props = Row> = Props & {
  context?: CardsListItemContext<Row, Props>;
};

/** What a list is evaluated for. Only lists that hold all their rows use the search, the order and the filters. */
export type CardsListLogicOptions = {
  search?: string;
  orderByField?: string;
  orderDirection?: SortDirection;
  filters?: readonly CardsListFilter[];
  /** How many rows a preview shows; absent or 0 for all rows. */
  limit?: number;
  /** The index of the expanded row in the data; -1 for none. */
  expandedRowDataId?: number;
  selectedRowDataIds?: readonly number[];
};

/**
 * What a list needs to know about its records. Whenever one of these members changes, the whole list is evaluated anew.
 */
export type CardsListFunctions<Row, Props = Row> = {
  fields?: readonly CardsListField<Row>[];
  customCompare?: (a: Row, b: Row) => number;
  keyExtractor?: (record: Row) => string;
  buildItemProps?: (record: Row) => Props;
  groupBy?: (record: Row) => CardsListGroup | undefined;
  mergeBy?: (record: Row) => MergeKey;
  canSelectItem?: (record: Row) => boolean;
};
