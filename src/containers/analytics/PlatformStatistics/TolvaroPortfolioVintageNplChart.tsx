import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';

import type { YearVintageCurve } from '#/api/analyticsPlatform';
import { ChartLegendList } from '#/components/charts/ChartLegendList/ChartLegendList';
import type { ChartOptions } from '#/components/charts/ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '#/components/charts/ChartWebViewAdapter/ChartWebViewAdapter';
import { useVisibleSeries } from '#/components/charts/dateSeries/useVisibleSeries';
import {
  CHART_AXIS_COLOR__THEMED,
  CHART_LABEL_COLOR__THEMED,
  COLOR_OFF_WHITE__THEMED,
  useThemeContext,
  type ThemeContextValue,
} from '#/theme';

const COLORS = [
  '#47BED3',
  '#00A1BE',
  '#F2C94C',
  '#2CAC8D',
  '#46BEE8',
  '#FB22FF',
  '#FEB019',
  '#0BD194',
  '#775DD0',
  '#FF4560',
  '#D44A21',
  '#137F25',
];

/** The ages of loans, from the month in which they were issued. */
const MONTHS = Array.from({ length: 37 }, (_, month) => month);

function buildOptions(colors: string[], { theme, choose }: ThemeContextValue) {
  const axisColor = choose(CHART_AXIS_COLOR__THEMED);
  const labelColor = choose(CHART_LABEL_COLOR__THEMED);
  return {
    chart: {
      type: 'area',
      background: choose(COLOR_OFF_WHITE__THEMED),
      toolbar: { show: false },
      zoom: { enabled: false },
      parentHeightOffset: 0,
    },
    colors,
    fill: { type: 'gradient', gradient: { opacityFrom: 0.4, opacityTo: 0.2 } },
    stroke: { width: 2, curve: 'straight' },
    markers: { size: 0 },
    dataLabels: { enabled: false },
    legend: { show: false },
    grid: {
      padding: { top: -20, bottom: -10 },
      borderColor: axisColor,
      strokeDashArray: 4,
      xaxis: {
        lines: { show: true },
        // Only the lines between years stay.
        _enhancer: '((line, index) => { line.style.opacity = index % 12 ? 0 : 1; })',
      },
    },
    xaxis: {
      type: 'category',
      categories: MONTHS,
      tickPlacement: 'on',
      axisTicks: { show: false },
      axisBorder: { color: axisColor },
      title: {
        text: 'Поколение займа',
        offsetY: -15,
        style: { fontSize: '13px', fontWeight: 500, color: labelColor },
      },
      tooltip: { enabled: false },
      labels: {
        rotate: -90,
        rotateAlways: true,
        hideOverlappingLabels: false,
        style: { fontSize: '10px', colors: labelColor },
        formatter: "(month => month % 6 ? '' : String(month))",
      },
    },
    yaxis: {
      min: 0,
      labels: {
        minWidth: 20,
        align: 'left',
        style: { colors: labelColor },
        formatter: "(value => formatPercent(value, '-', false))",
      },
    },
    tooltip: {
      shared: true,
      intersect: false,
      x: {
        formatter: `((_, { dataPointIndex }) =>
          'Поколение займа: ' + numWordForm(dataPointIndex, ['месяц', 'месяца', 'месяцев']))`,
      },
      // A year that is too young for this month has no row.
      y: { formatter: '(value => isEmptyFloat(value) ? undefined : formatPercent(value))' },
      theme,
    },
  } satisfies ChartOptions;
}

/** A line for the loans of each year, so that years can be compared when their loans were equally old. */
export function TolvaroPortfolioVintageNplChart({
  curves,
}: {
  curves: readonly YearVintageCurve[];
}) {
  const theme = useThemeContext();
  const height = Math.round(useWindowDimensions().height * 0.4);
  const years = useMemo(
    () =>
      curves.map(({ year, values }, index) => ({
        id: String(year),
        title: String(year),
        color: COLORS[index % COLORS.length] ?? '',
        data: MONTHS.map((month) => values[month]?.debt ?? null),
      })),
    [curves],
  );
  const { shown, toggle } = useVisibleSeries(
    years,
    years.map(({ id }) => id),
  );
  const series = useMemo(() => shown.map(({ title, data }) => ({ name: title, data })), [shown]);
  const options = useMemo(
    () =>
      buildOptions(
        shown.map(({ color }) => color),
        theme,
      ),
    [shown, theme],
  );
  return (
    <>
      <ChartWebViewAdapter options={options} series={series} height={height} />
      <ChartLegendList
        series={years}
        visibleSeries={shown.map(({ id }) => id)}
        allowSeriesVisibleManage
        onSeriesSelected={toggle}
        maxRowSize={4}
      />
    </>
  );
}
