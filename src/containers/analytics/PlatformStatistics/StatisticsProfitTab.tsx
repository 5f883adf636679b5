import { Block } from '#/components/blocks/Block/Block';
import { connectMultiSourcesLineDateSeriesChart } from '#/components/charts/connectors/connectMultiSourcesLineDateSeriesChart';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  statisticsIndicesCbondChartHandler,
  statisticsIndicesCbondHighChartHandler,
  statisticsIndicesFetchUpdate,
  statisticsIndicesImoexChartHandler,
  statisticsIndicesIsFetching,
  statisticsIndicesMcftrChartHandler,
  statisticsTolvaroIndicesAutoInvestHandler,
} from '#/state/statistics';
import { COLOR_ADDITIONAL_BLUE_ACCENT, COLOR_ERROR, COLOR_SECONDARY, COLOR_WARNING } from '#/theme';

import { INDEX_CHART_CONFIG, indexSource } from '../AnalyticsScreen/indexCharts';

const HINT =
  'Динамика средневзвешенной доходности индексов всех инвесторов платформы и индексов МосБиржи нетто (IMOEX) / брутто (MTFX), корпоративных облигаций (IFX) и высокодоходных корпоративных облигаций (HY)';

const SOURCES = [
  indexSource(
    statisticsTolvaroIndicesAutoInvestHandler,
    'tolvaro_autoinvest',
    'Индекс Tolvaro',
    COLOR_ADDITIONAL_BLUE_ACCENT,
  ),
  indexSource(statisticsIndicesImoexChartHandler, 'imoex', 'IMOEX', COLOR_ERROR),
  indexSource(statisticsIndicesMcftrChartHandler, 'mcftr', 'MCFTR', COLOR_SECONDARY),
  indexSource(statisticsIndicesCbondChartHandler, 'cbond', 'IFX-CBONDS', COLOR_WARNING),
  indexSource(
    statisticsIndicesCbondHighChartHandler,
    'cbond_ru_high_yield',
    'HY-CBONDS',
    '#F77539',
  ),
];

const PlatformIndicesChart = connectMultiSourcesLineDateSeriesChart(SOURCES, {
  ...INDEX_CHART_CONFIG,
  visibleSeries: SOURCES.flatMap(({ options: { series } }) => series.map(({ id }) => id)),
  disablePersonalSizeSwitcher: true,
});

const options = {
  selectors: { isFetching: statisticsIndicesIsFetching },
  dispatch: { statisticsIndicesFetchUpdate },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** What all investors of the platform earn, compared with the market. */
function ProfitTab({ isFetching, setRefreshControl, ...props }: Props) {
  useTabRefresh(setRefreshControl, isFetching, props.statisticsIndicesFetchUpdate);
  return (
    <Block noMargin noDelimiter noPadding>
      <Header title="Доходность" hint={HINT} />
      <PlatformIndicesChart chartKey="tolvaroPortfolioYield" />
    </Block>
  );
}

export const StatisticsProfitTab = connectFunctionalComponent(ProfitTab, options);
