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

/** What a card is drawn from: the row's properties, and how the row stands in its list. */
export type CardsListCardProps<Row, Props = Row> = CardProps<Row, Props> & {
  expanded: boolean;
  selected: boolean;
  selectionType: SelectionType;
};

export type CardsListExpandProps<Row, Props = Row> = CardProps<Row, Props> & { expanded: boolean };

/** Why a list tells its owner of its state. */
export type RemoteStateChange = 'onPropsChange' | 'search' | 'sort' | 'filter';

export type RowLayoutHandler = (
  dataIndex: number,
  displayIndex: number,
  event: LayoutChangeEvent,
) => void;

/** What binds a list to a source that searches, sorts, filters and pages for it. */
export type RemoteListProps<Row> = {
  /** Absent or null while nothing is known. */
  data?: readonly Row[] | null;
  /** What the source was last asked for. A `filter` in it becomes the list's; without one the list keeps its own. */
  config?: ListConfig;
  remoteSource?: boolean;
  onRemoteStateChange?: (reason: RemoteStateChange, config: ListConfig) => void;
  loading?: boolean;
  refreshing?: boolean;
  /** A further page is on its way. Left out by a list that has all its rows. */
  isFetchingExtra?: boolean;
  /** Stands where there are no rows. */
  emptyText?: string;
  onRefresh?: () => void;
  onEndReached?: () => void;
};

/** How a list looks, and what a screen hears of it. */
export type ListViewProps<Row extends object, Props extends object = Row> = CardsListFunctions<
  Row,
  Props
> & {
  cardComponent: ComponentType<CardsListCardProps<Row, NoInfer<Props>>>;
  /** Opens below a card that is pressed. */
  expandComponent?: ComponentType<CardsListExpandProps<Row, NoInfer<Props>>>;
  expandedShadow?: boolean;
  /** For the main list of a page: an opened card is framed in green. */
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
  /** Places in the data. While given, only the owner moves them when the rows change. */
  selectedDataIds?: readonly number[];
  onCardSelected?: (isChecked: boolean, props: CardProps<Row, NoInfer<Props>>) => void;
  onAllSelected?: (isChecked: boolean) => void;
  /** A press on a card that doesn't open. */
  onCardClicked?: (props: CardProps<Row, NoInfer<Props>>) => void;
  onRowLayout?: RowLayoutHandler;
  onSearchChanged?: (search: string) => void;
  onSortChanged?: (field: string | undefined, direction: SortDirection) => void;
  onFilterChanged?: (filter: readonly CardsListFilter[]) => void;
};

/**
 * `Row` comes from the data, `Props` from what `buildItemProps` gives, whose parameter needs its type for that. Functions
 * and components that are made anew at every drawing make the list go through all its rows again: declare them outside
 * the screen, or memoise them.
 */
export type CardsListProps<Row extends object, Props extends object = Row> = RemoteListProps<Row> &
  ListViewProps<Row, Props>;
