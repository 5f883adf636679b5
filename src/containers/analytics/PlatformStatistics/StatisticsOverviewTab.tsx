import { Block } from '#/components/blocks/Block/Block';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  publicPlatformStatisticsHandler,
  publicPlatformStatisticsHistoryHandler,
  publicStatisticsHandler,
} from '#/state/statistics';

import { PlatformFigures } from './PlatformFigures';
import { PlatformsStatisticsChart } from './PlatformsStatisticsChart';

const options = {
  selectors: {
    isFetchingFigures: publicStatisticsHandler.isFetching,
    isFetchingHistory: publicPlatformStatisticsHistoryHandler.isFetching,
    hasHistory: publicPlatformStatisticsHistoryHandler.isLoaded,
  },
  dispatch: {
    refreshFigures: publicStatisticsHandler.fetchUpdate,
    refreshHistory: publicPlatformStatisticsHistoryHandler.fetchUpdate,
  },
  fetch: { platforms: publicPlatformStatisticsHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** The platform in figures, and how it compares with others. */
function OverviewTab({ load, setRefreshControl, ...props }: Props) {
  const isFetching = load.isFetching || props.isFetchingFigures || props.isFetchingHistory;
  useTabRefresh(setRefreshControl, isFetching === true, () => {
    props.refreshFigures();
    load.reload();
    // The history of whole months changes once a month.
    if (!props.hasHistory) {
      props.refreshHistory();
    }
  });
  return (
    <>
      <Block noMargin noDelimiter noPadding>
        <Header title="Статистика" />
        <PlatformFigures />
      </Block>
      <Block noDelimiter noPadding>
        <Header title="Динамика объема выдач" />
        <PlatformsStatisticsChart />
      </Block>
    </>
  );
}

export const StatisticsOverviewTab = connectFunctionalComponent(OverviewTab, options);
