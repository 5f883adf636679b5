/*
 * Draws the share of overdue debt as a line over time, within a corridor of normal values that
 * comes from a configuration of its own. The inner component fetches that configuration and hands
 * its limits to the chart, whose points come from another handler. The outer tab passes no data
 * down: it watches both loads for the refresh control and repeats both when the user refreshes.
 */
import { useMemo } from 'react';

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
import { portfolioNplChartConfigurationHandler, portfolioNplChartHandler } from '#/state/portfolio';
import { ChartSize, type DateSeriesPoint } from '#/utils/dateSeries';
import { formatPercent } from '#/utils/format';

const HINT =
  'На данном графике представлены данные по показателям просроченной задолженности NPL1+. Данные о задолженности фиксируются ежедневно. График позволяет проверить, какие показатели по просроченной задолженности были на момент времени в выбранный период, а также отследить динамику.';

/**
 * Made once at module level. Inside a component, each render would produce a new component type,
 * and React would mount the chart anew.
 */
const NplChart = connectMultiSourcesLineDateSeriesChart(
  [
    {
      handler: portfolioNplChartHandler,
      options: {
        series: [
          {
            id: 'npl_1',
            title: 'NPL1+',
            color: '#EBB816',
            // A point without a value is drawn at zero, so on the line it looks the same as a day
            // without overdue debt.
            valueSelector: ({ npl_1 }: DateSeriesPoint) => npl_1 ?? 0,
          },
        ],
      },
    },
  ],
  {
    size: ChartSize.All,
    minYValue: 0,
    simpleAxisLabels: true,
    yLabelFormatter: '(value => formatPercent(value))',
    // This is a real function, unlike yLabelFormatter, which is source text and so can't use the
    // imports or variables of this module.
    annotationValueFormatter: (value) => formatPercent(value),
  },
);

const configurationOptions = {
  selectors: { configuration: portfolioNplChartConfigurationHandler.selector },
  fetch: { configuration: portfolioNplChartConfigurationHandler },
} satisfies ConnectOptions;

/** The chart with what counts as normal. Until that is known, it shows the line alone. */
const ConfiguredPortfolioNplChart = connectFunctionalComponent(
  ({ configuration }: BoundProps<typeof configurationOptions>) => {
    // Before the configuration is there, both limits are undefined and the chart gets a corridor
    // without bounds.
    const { normal_min: normalMin, normal_max: normalMax } = configuration ?? {};
    // Keeps the same object as long as both limits stay the same. A new one at each render would
    // look like a changed prop to the chart.
    const corridor = useMemo(() => ({ normalMin, normalMax }), [normalMin, normalMax]);
    return <NplChart chartKey="npl" corridor={corridor} />;
  },
  configurationOptions,
);

const options = {
  selectors: {
    nplChartConfigurationFetching: portfolioNplChartConfigurationHandler.isFetching,
    nplChartFetching: portfolioNplChartHandler.isFetching,
  },
  dispatch: {
    fetchNplChartConfiguration: portfolioNplChartConfigurationHandler.fetchUpdate,
    fetchNplChart: portfolioNplChartHandler.fetchUpdate,
  },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** Which share of the investor's money is overdue. */
function NplTab({ setRefreshControl, ...props }: Props) {
  // The refresh lasts until both loads have ended. A flag may be undefined, hence the comparison
  // with true below.
  const isFetching = props.nplChartConfigurationFetching || props.nplChartFetching;
  // Both are loaded again, as new points alone would leave an outdated corridor in place.
  useTabRefresh(setRefreshControl, isFetching === true, () => {
    props.fetchNplChartConfiguration();
    props.fetchNplChart();
  });
  return (
    <Block noMargin noDelimiter noPadding>
      <Header title="Динамика просроченной задолженности" hint={HINT} />
      <ConfiguredPortfolioNplChart />
    </Block>
  );
}

export const PortfolioNplTab = connectFunctionalComponent(NplTab, options);
