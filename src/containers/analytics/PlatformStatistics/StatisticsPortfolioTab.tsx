import { Block } from '#/components/blocks/Block/Block';
import { connectStackedBarDateSeriesChartWithHandler } from '#/components/charts/connectors/connectStackedBarDateSeriesChartWithHandler';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ChartApiHandler,
  type ConnectOptions,
} from '#/state/framework';
import { statisticsLoanDatePortfolioChartHandler } from '#/state/statistics';
import {
  COLOR_ERROR,
  COLOR_GREY,
  COLOR_SECONDARY,
  COLOR_SECONDARY_LIGHT,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_WARNING,
  type ThemedStyleValue,
} from '#/theme';
import { ChartSize, sumAreaAccFn, type DateSeriesPoint } from '#/utils/dateSeries';
import { formatAmountWithPostfixText } from '#/utils/format';

const part = (
  id: string,
  title: string,
  { color, field }: { color: string | ThemedStyleValue<string>; field: string },
) => ({ id, title, color, valueSelector: (point: DateSeriesPoint) => point[field] });

const SERIES = [
  part('paid', 'Выплачено', { color: COLOR_GREY, field: 'paid_amount' }),
  part('active', 'Выплачивается', { color: COLOR_SECONDARY, field: 'active_amount' }),
  part('npl1', 'NPL 1+', { color: COLOR_WARNING, field: 'npl_1_amount' }),
  part('npl15', 'NPL 15+', { color: COLOR_ERROR, field: 'npl_15_amount' }),
  part('restructured', 'Реструктурирован', {
    color: COLOR_SECONDARY_LIGHT,
    field: 'restructured',
  }),
  part('default', 'Дефолт', { color: COLOR_TITLE_ACTIVE__THEMED, field: 'default' }),
];

const buildPortfolioStatisticsChart = (handler: ChartApiHandler) =>
  connectStackedBarDateSeriesChartWithHandler(
    handler,
    { series: SERIES },
    {
      pointsReducer: sumAreaAccFn,
      size: ChartSize.All,
      visibleSeries: SERIES.map(({ id }) => id),
      simpleAxisLabels: true,
      showMaxValueAnnotation: true,
      annotationValueFormatter: (value) => formatAmountWithPostfixText(value),
      yLabelFormatter: '(value => formatAmountWithPostfix(value))',
      disablePersonalSizeSwitcher: true,
      renderTotalSeries: true,
      totalSeriesLabel: 'Общая сумма',
    },
  );

const LoanModePortfolioStatisticsChart = buildPortfolioStatisticsChart(
  statisticsLoanDatePortfolioChartHandler,
);

const options = {
  fetch: { portfolio: statisticsLoanDatePortfolioChartHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** What has become of all loans that were ever issued on the platform. */
function PortfolioTab({ load, setRefreshControl }: Props) {
  useTabRefresh(setRefreshControl, load.isFetching, load.reload);
  return (
    <Block noMargin noDelimiter noPadding>
      <Header
        title="Портфель"
        hint="Статусы всех займов, выданных на платформе"
        tooltipSpotMargin={6}
      />
      <LoanModePortfolioStatisticsChart chartKey="tolvaroPortfolio" />
    </Block>
  );
}

export const StatisticsPortfolioTab = connectFunctionalComponent(PortfolioTab, options);
