import { useMemo, type ComponentType, type FunctionComponent, type ReactNode } from 'react';

import { currentSession } from '#/api/client/session';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type ListApiHandler,
  type ListConfig,
  type StoreState,
} from '#/state/framework';
import { withWrapperDisplayName } from '#/utils/displayName';

import type { CardsList } from './CardsList';
import type { ListViewProps, RemoteListProps, RemoteStateChange } from './types';

/** Properties that a screen may set itself in place of the handler's. The omitted ones always come from the handler. */
type Replaceable<Row> = Omit<
  RemoteListProps<Row>,
  'data' | 'config' | 'isFetchingExtra' | 'freshCount' | 'isOutdated' | 'hasFailed' | 'onRetry'
>;

type RemoteCardsList<Row extends object> = {
  <Props extends object = Row>(props: ListViewProps<Row, Props> & Replaceable<Row>): ReactNode;
  displayName?: string;
};

const optionsFor = <Row,>(handler: ListApiHandler<Row>) =>
  ({
    selectors: {
      data: handler.shownSelector,
      freshCount: (state: StoreState) => handler.selector(state).length,
      config: handler.configSelector,
      isFetchingData: handler.isFetching,
      isFetchingExtra: handler.isFetchingExtra,
      isOutdated: handler.isOutdated,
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

/** Removes the binder's internal properties, which a list has no use for. */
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

/**
 * Makes the function by which a list tells its handler the search, sort and filter. The list calls it again whenever the
 * function is a new one. The unused `_cacheVersion` makes a new one after a global reset, which has emptied the handler.
 */
const reporterFor =
  (_cacheVersion: number, updateConfig: (config?: ListConfig) => void) =>
  (_: RemoteStateChange, config: ListConfig) =>
    updateConfig(config);

const NO_ROWS: readonly object[] = [];

/**
 * Binds a list to a handler, so that the platform searches, sorts, filters and pages:
 * `connectRemoteCardsList(CardsList, contractsHandler)`. A screen's own component that passes these properties on to a
 * `CardsList` can take its place.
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
  const { keyOf } = handler;
  // Without it, an open card would become that of another row when a new one arrives.
  const keyExtractor = keyOf && ((row: object) => String(keyOf(row)));

  function RemoteList({ onRefresh: ownRefresh, ...given }: Binding & Replaceable<object>) {
    const { __global_network_state: network, load } = given;
    const { data, freshCount, config, isFetchingData, isFetchingExtra, ...rest } =
      clearFromConnectableProps(given);
    const { isOutdated, hasFailed, updateConfig, fetchNext, fetchUpdate, ...own } = rest;
    const report = useMemo(
      () => reporterFor(network.cacheVersion, updateConfig),
      [network.cacheVersion, updateConfig],
    );
    const refresh = useRefresh(isFetchingData === true, fetchUpdate, ownRefresh);
    return (
      <Control
        // A new session gets a new list, so that the next investor doesn't see this one's search and filters.
        key={currentSession()}
        // After a new search has failed, the investor could take the old rows for its results, and sell them.
        data={isOutdated && hasFailed ? NO_ROWS : data}
        freshCount={freshCount}
        isOutdated={isOutdated}
        hasFailed={hasFailed}
        config={config}
        remoteSource
        // Before the first request is sent, the list must show its spinner and not "Нет данных".
        loading={isFetchingData || load.state === 'new'}
        isFetchingExtra={isFetchingExtra}
        refreshing={refresh.refreshing}
        onRemoteStateChange={report}
        onEndReached={fetchNext}
        onRetry={fetchNext}
        keyExtractor={keyExtractor}
        {...own}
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
