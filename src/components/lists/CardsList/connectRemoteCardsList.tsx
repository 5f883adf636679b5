import {
  useCallback,
  useMemo,
  useState,
  type ComponentType,
  type FunctionComponent,
  type ReactNode,
} from 'react';

import { currentSession } from '#/api/client/session';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type ListApiHandler,
  type ListConfig,
} from '#/state/framework';
import { withWrapperDisplayName } from '#/utils/displayName';

import type { CardsList } from './CardsList';
import type { ListViewProps, RemoteListProps, RemoteStateChange } from './types';

/** What a screen may still say itself: the rest comes from the handler alone. */
type Replaceable<Row> = Omit<RemoteListProps<Row>, 'data' | 'config' | 'isFetchingExtra'>;

type RemoteCardsList<Row extends object> = {
  <Props extends object = Row>(props: ListViewProps<Row, Props> & Replaceable<Row>): ReactNode;
  displayName?: string;
};

const optionsFor = <Row,>(handler: ListApiHandler<Row>) =>
  ({
    selectors: {
      data: handler.selector,
      config: handler.configSelector,
      isFetchingData: handler.isFetching,
      isFetchingExtra: handler.isFetchingExtra,
      hasFailed: handler.hasFailed,
    },
    dispatch: {
      updateConfig: handler.updateConfig,
      fetchNext: handler.fetchNext,
      fetchUpdate: handler.fetchUpdate,
    },
    fetch: { data: handler },
  }) satisfies ConnectOptions;

type Binding = BoundProps<ReturnType<typeof optionsFor<object>>>;

/** Leaves out what the binder gives for its own purposes. */
function clearFromConnectableProps({
  fetch_data: _fetch,
  fetch_data_state: _state,
  __global_network_state: _network,
  fetchingReady: _ready,
  load: _load,
  ...props
}: Binding) {
  return props;
}

/** The spinner of a list that was pulled down, until its first page is there or couldn't be had. */
function useRefresh(isFetching: boolean, fetchUpdate: () => void, ownRefresh?: () => void) {
  const [refreshing, setRefreshing] = useState(false);
  if (refreshing && !isFetching) {
    setRefreshing(false);
  }
  const onRefresh = useCallback(() => {
    fetchUpdate();
    setRefreshing(true);
    ownRefresh?.();
  }, [fetchUpdate, ownRefresh]);
  return { refreshing, onRefresh };
}

/**
 * After a global reset the source has forgotten what it was asked for. A new reporter for each version of the cache makes
 * the list tell that once more, before the binder loads the first page; at any other time that would load it for nothing.
 */
const reporterFor =
  (_cacheVersion: number, updateConfig: (config?: ListConfig) => void) =>
  (_: RemoteStateChange, config: ListConfig) =>
    updateConfig(config);

/**
 * In place of the rows of an earlier search: who reads, ticks or sells those would take them for what the screen says.
 * Without a next page, for which the list would ask again and again.
 */
const NOTHING_LOADED = {
  data: [],
  emptyText: 'Не удалось загрузить данные',
  onEndReached: undefined,
};

/**
 * Binds a list to its handler, whose server searches, sorts, filters and pages: `connectRemoteCardsList(CardsList,
 * contractsHandler)`. In place of `CardsList` a screen's own component can pass the same properties on to one.
 */
export function connectRemoteCardsList<Row extends object>(
  List: typeof CardsList,
  handler: ListApiHandler<Row>,
): RemoteCardsList<Row>;
export function connectRemoteCardsList<Row extends object, Props extends RemoteListProps<Row>>(
  List: ComponentType<Props>,
  handler: ListApiHandler<Row>,
): FunctionComponent<Omit<Props, keyof RemoteListProps<Row>> & Replaceable<Row>>;
export function connectRemoteCardsList(
  List: unknown,
  handler: ListApiHandler<object>,
): FunctionComponent<never> {
  const Control = List as FunctionComponent<RemoteListProps<object>>;

  function RemoteList({ onRefresh: ownRefresh, ...given }: Binding & Replaceable<object>) {
    const { __global_network_state: network, load } = given;
    const { data, config, isFetchingData, isFetchingExtra, hasFailed, ...rest } =
      clearFromConnectableProps(given);
    const { updateConfig, fetchNext, fetchUpdate, ...own } = rest;
    const report = useMemo(
      () => reporterFor(network.cacheVersion, updateConfig),
      [network.cacheVersion, updateConfig],
    );
    const refresh = useRefresh(isFetchingData === true, fetchUpdate, ownRefresh);
    return (
      <Control
        // What one investor has searched and chosen is nothing for the next.
        key={currentSession()}
        data={data}
        config={config}
        remoteSource
        // Before the first request is sent, a list that is about to load isn't an empty one.
        loading={isFetchingData || load.state === 'new'}
        isFetchingExtra={isFetchingExtra}
        refreshing={refresh.refreshing}
        onRemoteStateChange={report}
        onEndReached={fetchNext}
        {...own}
        {...(hasFailed && NOTHING_LOADED)}
        onRefresh={refresh.onRefresh}
      />
    );
  }
  const Named: FunctionComponent<Binding & Replaceable<object>> = RemoteList;
  return connectFunctionalComponent(
    withWrapperDisplayName(Named, 'connectRemoteCardsList', Control),
    optionsFor(handler),
  );
}
