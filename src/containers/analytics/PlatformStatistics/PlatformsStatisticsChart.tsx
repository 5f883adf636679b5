import { useMemo } from 'react';

import type { PlatformsStatisticsHistory } from '#/api/analyticsPlatform';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { ChartLegendList } from '#/components/charts/ChartLegendList/ChartLegendList';
import type { ChartOptions } from '#/components/charts/ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '#/components/charts/ChartWebViewAdapter/ChartWebViewAdapter';
import { buildDateAxis } from '#/components/charts/dateAxis';
import { labelOfMonths } from '#/components/charts/dateLabels';
import { useVisibleSeries } from '#/components/charts/dateSeries/useVisibleSeries';
import { NoDataText } from '#/components/charts/NoDataText/NoDataText';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { publicPlatformStatisticsHistoryHandler } from '#/state/statistics';
import {
  COLOR_GREY_DARK,
  COLOR_OFF_WHITE__THEMED,
  useThemeContext,
  type ThemeContextValue,
} from '#/theme';
import { formatDate } from '#/utils/format';
import { toPageJson } from '#/utils/webBridge';

import { getSortedPlatforms, isOwn, platformLines } from './sortedPlatforms';

type Drawing = { dates: readonly string[]; lines: ReturnType<typeof platformLines> };

function buildOptions({ dates, lines }: Drawing, themeContext: ThemeContextValue) {
  const { theme, choose } = themeContext;
  const { grid, xaxis } = buildDateAxis(
    { dates, label: labelOfMonths(dates.length), lineColor: COLOR_GREY_DARK },
    themeContext,
  );
  const colors = lines.map(({ color }) => color);
  return {
    chart: {
      type: 'line',
      background: choose(COLOR_OFF_WHITE__THEMED),
      toolbar: { show: false },
      zoom: { enabled: false },
      parentHeightOffset: 0,
    },
    colors,
    stroke: { curve: 'monotoneCubic', width: lines.map((line) => (isOwn(line) ? 3 : 2)) },
    // The library draws a dot where a line goes on after a gap. It would be white.
    markers: { size: 0, strokeColors: colors },
    dataLabels: { enabled: false },
    legend: { show: false },
    grid,
    xaxis: {
      ...xaxis,
      type: 'category',
      tickPlacement: 'on',
      tickAmount: dates.length - 1,
      tooltip: { enabled: false },
    },
    yaxis: { show: false, labels: { formatter: '(value => formatAmountWithPostfix(value))' } },
    tooltip: {
      shared: true,
      intersect: false,
      x: {
        formatter: `((_, { dataPointIndex }) =>
          parseDate(${toPageJson(dates)}[dataPointIndex]).format("MMM'YY"))`,
      },
      // A platform without a volume in this month has no row.
      y: {
        formatter: '(value => isEmptyFloat(value) ? undefined : formatAmountWithPostfix(value))',
      },
      theme,
    },
  } satisfies ChartOptions;
}

/** How many platforms are shown until the investor chooses others. */
const SHOWN_AT_FIRST = 5;

function PlatformLines({ statistics }: { statistics: PlatformsStatisticsHistory }) {
  const theme = useThemeContext();
  const lines = useMemo(() => platformLines(statistics), [statistics]);
  const largest = getSortedPlatforms(statistics).slice(0, SHOWN_AT_FIRST);
  const { shown, toggle } = useVisibleSeries(
    lines,
    largest.map(({ id }) => id),
  );
  const series = useMemo(() => shown.map(({ title, data }) => ({ name: title, data })), [shown]);
  const options = useMemo(
    () => buildOptions({ dates: statistics.history.map(({ date }) => date), lines: shown }, theme),
    [statistics, shown, theme],
  );
  return (
    <>
      <ChartWebViewAdapter options={options} series={series} />
      <ChartLegendList
        series={lines}
        visibleSeries={shown.map(({ id }) => id)}
        allowSeriesVisibleManage
        onSeriesSelected={toggle}
      />
      <TextParagraph type="muted" align="right" noMargin>
        * Данные обновлены {formatDate(statistics.date)}
      </TextParagraph>
    </>
  );
}

const options = {
  selectors: { statistics: publicPlatformStatisticsHistoryHandler.selector },
  fetch: { statistics: publicPlatformStatisticsHistoryHandler },
} satisfies ConnectOptions;

/** How much lending platforms have lent in each month. */
export const PlatformsStatisticsChart = connectFunctionalComponent(
  ({ statistics, load }: BoundProps<typeof options>) => (
    <Loaded load={load}>
      {statistics?.history.length ? (
        <PlatformLines statistics={statistics} />
      ) : (
        <NoDataText short />
      )}
    </Loaded>
  ),
  options,
);
