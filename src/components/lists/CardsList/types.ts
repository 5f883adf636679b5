import type { ComponentType, ReactNode } from 'react';
import type { LayoutChangeEvent } from 'react-native';

import type { ListConfig } from '#/state/framework';
import type {
  CardProps,
  CardsListFilter,
  CardsListFunctions,
  SortDirection,
} from '#/utils/cardsList';

export type SelectionType = 'none' | 'one' | 'multiple';

/** Properties of a card component: those of its row, and whether the row is open and selected. */
export type CardsListCardProps<Row, Props = Row> = CardProps<Row, Props> & {
  expanded: boolean;
  selected: boolean;
  selectionType: SelectionType;
};

export type CardsListExpandProps<Row, Props = Row> = CardProps<Row, Props> & { expanded: boolean };

/** Why a remote list reports its search, sort and filter: `onPropsChange` comes at first and after every change. */
export type RemoteStateChange = 'onPropsChange' | 'search' | 'sort' | 'filter';

export type RowLayoutHandler = (
  dataIndex: number,
  displayIndex: number,
  event: LayoutChangeEvent,
) => void;

/** Properties that bind a list to a source, which searches, sorts, filters and pages for it. */
export type RemoteListProps<Row> = {
  /** Absent or null until the first rows are there. */
  data?: readonly Row[] | null;
  /**
   * How many rows of `data` are up to date; all of them if left out. The others are from before a reload, and
   * `onEndReached` is also called when the investor sees one of them.
   */
  freshCount?: number;
  /** True while `data` belong to an earlier search, sort or filter than the present one. */
  isOutdated?: boolean;
  /** What the source was last asked for. The list takes over a `filter` in it, and keeps its own if there is none. */
  config?: ListConfig;
  remoteSource?: boolean;
  onRemoteStateChange?: (reason: RemoteStateChange, config: ListConfig) => void;
  loading?: boolean;
  refreshing?: boolean;
  /** True while the next page is loading. Left out by a list that has all its rows. */
  isFetchingExtra?: boolean;
  /** True if the last load has failed. The list then says so, below its rows or in their place. */
  hasFailed?: boolean;
  /** Returns the id of a row, by which the list finds an open card again after a reload. */
  keyExtractor?: (row: Row) => string;
  /** Called when the investor wants to repeat a failed load. */
  onRetry?: () => void;
  /** Shown when there are no rows. */
  emptyText?: string;
  onRefresh?: () => void;
  onEndReached?: () => void;
};

/** Properties by which a screen decides how a list looks, and learns what the investor does in it. */
export type ListViewProps<Row extends object, Props extends object = Row> = CardsListFunctions<
  Row,
  Props
> & {
  cardComponent: ComponentType<CardsListCardProps<Row, NoInfer<Props>>>;
  /**
   * Stands in the frame of each card, below its content. A card that opens is a single button to a screen reader, which
   * wouldn't find any controls inside of it.
   */
  controlsComponent?: ComponentType<CardProps<Row, NoInfer<Props>>>;
  /** Opens below a card that is pressed. */
  expandComponent?: ComponentType<CardsListExpandProps<Row, NoInfer<Props>>>;
  expandedShadow?: boolean;
  /** For the main list of a screen: an opened card is framed in green. */
  main?: boolean;
  /** Makes the list a short preview without header and controls, as high as its rows. */
  limit?: number;
  header?: ReactNode;
  /** Stands below the search field. */
  actions?: ReactNode;
  /** Stands beside "Выбрать все". */
  selectionActions?: ReactNode;
  enableSearch?: boolean;
  enableSort?: boolean;
  enableFilter?: boolean;
  selectionMode?: SelectionType;
  /** What screen readers call a row when they come to its checkbox, which stands before the card. */
  nameRow?: (row: Row) => string | undefined;
  /** Positions of the selected rows in `data`. The owner must update them when `data` changes; the list doesn't. */
  selectedDataIds?: readonly number[];
  onCardSelected?: (isChecked: boolean, props: CardProps<Row, NoInfer<Props>>) => void;
  onAllSelected?: (isChecked: boolean) => void;
  /** Called when a card that has nothing to open is pressed. */
  onCardClicked?: (props: CardProps<Row, NoInfer<Props>>) => void;
  onRowLayout?: RowLayoutHandler;
  onSearchChanged?: (search: string) => void;
  onSortChanged?: (field: string | undefined, direction: SortDirection) => void;
  onFilterChanged?: (filter: readonly CardsListFilter[]) => void;
};

/**
 * TypeScript infers `Row` from `data`, and `Props` from the result of `buildItemProps` if its parameter has a type.
 * Declare functions and components outside the screen, or memoise them: each new one makes the list process all rows.
 */
export type CardsListProps<Row extends object, Props extends object = Row> = RemoteListProps<Row> &
  ListViewProps<Row, Props>;
