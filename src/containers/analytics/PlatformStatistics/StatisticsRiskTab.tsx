import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { statisticsTolvaroRiskDistributionHandler } from '#/state/statistics';

import { BaseRiskDistributionChart } from '../RiskDistributionChart/BaseRiskDistributionChart';

const HINT =
  'Структура всех займов, выданных на платформе по риск-сегментам, в том числе с просроченной задолженностью более 1 дня (NPL1+) и 15 дней (NPL15+)';

const options = {
  selectors: { risks: statisticsTolvaroRiskDistributionHandler.selector },
  fetch: { risks: statisticsTolvaroRiskDistributionHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** How reliable the platform's borrowers are. */
function RiskTab({ risks, load, setRefreshControl }: Props) {
  useTabRefresh(setRefreshControl, load.isFetching, load.reload);
  return (
    <Block noMargin noDelimiter noPadding>
      <Header title="Распределение риска" hint={HINT} />
      <Loaded load={load}>
        <BaseRiskDistributionChart
          chartKey="tolvaroPortfolioRiskDistribution"
          distribution={risks?.ratings}
        />
      </Loaded>
    </Block>
  );
}

export const StatisticsRiskTab = connectFunctionalComponent(RiskTab, options);
