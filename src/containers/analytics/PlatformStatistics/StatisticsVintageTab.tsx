import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { NoDataText } from '#/components/charts/NoDataText/NoDataText';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { statisticsTolvaroYearVintageNplHandler } from '#/state/statistics';

import { TolvaroPortfolioVintageNplChart } from './TolvaroPortfolioVintageNplChart';

const options = {
  selectors: { curves: statisticsTolvaroYearVintageNplHandler.selector },
  fetch: { curves: statisticsTolvaroYearVintageNplHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** Which part of the loans of each year has gone into default. */
function VintageTab({ curves, load, setRefreshControl }: Props) {
  useTabRefresh(setRefreshControl, load.isFetching, load.reload);
  return (
    <Block noMargin noDelimiter noPadding>
      <Header
        title="Винтажный анализ"
        hint="Объем средств, ушедших в дефолт, относительно года выдачи займа"
      />
      <Loaded load={load}>
        {curves?.length ? (
          <TolvaroPortfolioVintageNplChart curves={curves} />
        ) : (
          <NoDataText short />
        )}
      </Loaded>
    </Block>
  );
}

export const StatisticsVintageTab = connectFunctionalComponent(VintageTab, options);
