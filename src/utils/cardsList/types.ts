export type SortDirection = 'asc' | 'desc';

export type FilterValue = string | number | boolean;

/** What rows are sorted by. One that is absent or can't be read (NaN) leaves its row where it stands. */
export type Comparable = string | number | boolean | Date | null | undefined;

/**
 * One field of a list's records. Controls that don't touch records take a `CardsListField` as it stands, which a field
 * of any record fits.
 */
export type CardsListField<Row = never> = {
  /** The record's member with the field's value, and what the field is known by in a sort or filter. */
  name: string;
  title?: string;
  /** Gives the field's value in place of the record's member. */
  selector?: (value: unknown, record: Row) => unknown;
  searchable?: boolean;
  sort?: boolean;
  /** Stands after "По ", as in "дате инвестиций". */
  sortTitle?: string;
  /** Compared in place of the field's value; asked once for each row. */
  sortKey?: (value: unknown, record: Row) => Comparable;
  /** Wins over `sortKey`. */
  customCompare?: (a: Row, b: Row) => number;
  /** Makes the field filterable; only "multi-check" has a page of values. */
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
  /** Absent in a list that can't be sorted. */
  field?: CardsListField;
  direction: SortDirection;
};

/** Rows whose keys are the same value belong together. */
export type CardsListGroup = {
  key: string | number | boolean | null | undefined;
  /** A function is asked when the title is drawn, as "Сегодня" is another day tomorrow. */
  title?: string | (() => string);
};

/** Absent, null, false, 0, NaN and an empty text merge with nothing. */
export type MergeKey = string | number | boolean | null | undefined;

/** One row as the list draws it. A row that hasn't changed keeps its object from one evaluation to the next. */
export type CardsListItem<Row = unknown, Props = Row> = {
  key: string;
  /** The record's place in the data: what the row is known by, however the list is searched and sorted. */
  dataIndex: number;
  data: Row;
  props: CardProps<Row, Props>;
  group?: CardsListGroup;
  mergeKey?: MergeKey;
  selected: boolean;
  selectable: boolean;
  /** This item and those merged into it, once there are any. */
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

/** What a card is drawn from. */
export type CardProps<Row = unknown, Props = Row> = Props & {
  context?: CardsListItemContext<Row, Props>;
};

/** The state that a list is evaluated for. Search, order and filters are for lists that have all their rows. */
export type CardsListLogicOptions = {
  search?: string;
  orderByField?: string;
  orderDirection?: SortDirection;
  filters?: readonly CardsListFilter[];
  /** Rows of a preview; none or 0 for all. */
  limit?: number;
  /** -1 for none. */
  expandedRowDataId?: number;
  selectedRowDataIds?: readonly number[];
};

/** What a list knows about its records. Each change of one of these evaluates the list anew. */
export type CardsListFunctions<Row, Props = Row> = {
  fields?: readonly CardsListField<Row>[];
  customCompare?: (a: Row, b: Row) => number;
  keyExtractor?: (record: Row) => string;
  buildItemProps?: (record: Row) => Props;
  groupBy?: (record: Row) => CardsListGroup | undefined;
  mergeBy?: (record: Row) => MergeKey;
  canSelectItem?: (record: Row) => boolean;
};
