/*
 * Turns a handler and a few settings into a whole tab: stacked bars of interest and repaid
 * principal, and above them the sum for the period. The chart and the header read the same handler
 * and go by the same chart key, so both follow one choice of series. Each call creates new
 * component types, so it belongs at module level and not in a render.
 */
import { Block } from '#/components/blocks/Block/Block';
import { connectStackedBarDateSeriesChartWithHandler } from '#/components/charts/connectors/connectStackedBarDateSeriesChartWithHandler';
import type { BarChartConfig } from '#/components/charts/dateSeries/options';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { getChartSettingsState } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ChartApiHandler,
  type ConnectOptions,
} from '#/state/framework';
import { evaluateTotalRevenueAmountFromChartData } from '#/state/portfolio';
import { COLOR_GREY, COLOR_SECONDARY } from '#/theme';
import { pointsWithin, sumAreaAccFn, type DateSeriesPoint } from '#/utils/dateSeries';
import { formatAmountShortText, formatAmountWithPostfixText } from '#/utils/format';

const SERIES = [
  {
    id: 'revenue',
    title: 'Доход',
    color: COLOR_SECONDARY,
    valueSelector: ({ revenue }: DateSeriesPoint) => revenue,
  },
  {
    id: 'principal',
    title: 'Возврат',
    color: COLOR_GREY,
    valueSelector: ({ principal }: DateSeriesPoint) => principal,
  },
];

/**
 * Serves both as the chart's initial choice and as the header's fallback. If the two differed, the
 * sum would include series that aren't on display, or leave out some that are.
 */
const VISIBLE = ['revenue'];

type IncomeTab = {
  title: string;
  hint: string;
  chartKey: string;
  handler: ChartApiHandler;
  /**
   * Spread over the common settings last, so a tab can replace any of them. Its seriesToFuture is
   * also read for the sum in the header.
   */
  config: BarChartConfig;
};

/** Makes a tab with payments of borrowers, and with their sum in its header. */
export function connectIncomeTab({ title, hint, chartKey, handler, config }: IncomeTab) {
  const IncomeChart = connectStackedBarDateSeriesChartWithHandler(
    handler,
    { series: SERIES },
    {
      pointsReducer: sumAreaAccFn,
      visibleSeries: VISIBLE,
      simpleAxisLabels: true,
      showMaxValueAnnotation: true,
      annotationValueFormatter: (value) => formatAmountWithPostfixText(value),
      tooltipValueFormatter: '(value => formatAmount(value))',
      renderTotalSeries: true,
      totalSeriesLabel: 'Общая сумма',
      ...config,
    },
  );

  const options = {
    selectors: {
      points: handler.selector,
      dataSize: handler.dataSize,
      settings: getChartSettingsState,
    },
    // The chart loads the same points. Here, this keeps the sum of the old ones while they are loaded again.
    fetch: { handler },
  } satisfies ConnectOptions;

  type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

  // Both load and the optional setRefreshControl come from outside: load is supplied by the
  // connection, for the handler named under fetch.
  function Income({ points, dataSize, settings, load, setRefreshControl }: Props) {
    useTabRefresh(setRefreshControl, load.isFetching, load.reload);
    // Without a saved choice, only the interest is summed up. Once the investor has picked other
    // series in the chart, the saved list decides.
    const { chartTypes = VISIBLE } = settings[chartKey] ?? {};
    const { seriesToFuture } = config;
    // Only points within the loaded period count, and seriesToFuture has to go along so that a
    // calendar of coming payments is cut in its own direction. As long as there are no points,
    // undefined is passed on instead of an empty list, so "not loaded" stays distinct from
    // "nothing paid".
    const total = evaluateTotalRevenueAmountFromChartData(
      points && pointsWithin(points, { size: dataSize, seriesToFuture }),
      chartTypes as readonly string[],
    );
    return (
      <Block noMargin noDelimiter noPadding>
        <Header
          title={title}
          hint={hint}
          tooltipSpotMargin={6}
          value={formatAmountShortText(total)}
        />
        <IncomeChart chartKey={chartKey} />
      </Block>
    );
  }
  return connectFunctionalComponent(Income, options);
}
