/*
 * Builds the options of a stacked column chart from the colours of its series, the highest column
 * and the current theme. The maximum sets both the top of the hidden value axis and the labelled
 * line across the chart, so it has to be the height of a whole stack, not of one series. The grid
 * enhancer and the axis formatter are JavaScript source in strings: TypeScript doesn't check the
 * names in them, and they can't use this module's imports.
 */
import {
  valueFormatter,
  MAXIMUM_LINE,
} from '#/components/charts/BaseStackedBarApexDateSeriesChart/barOptions';
import type { ChartOptions } from '#/components/charts/ChartWebViewAdapter/chartTypes';
import { buildChartYAnnotation } from '#/components/charts/dateSeries/annotations';
import {
  CHART_AXIS_COLOR__THEMED,
  CHART_LABEL_COLOR__THEMED,
  COLOR_OFF_WHITE__THEMED,
  type ThemeContextValue,
} from '#/theme';
import { formatAmountWithPostfixText } from '#/utils/format';
import { ALL_AVAILABLE_RATINGS, RATINGS_MAP } from '#/utils/ratings';

type Drawing = {
  /**
   * One colour for each series, matched by position.
   */
  colors: readonly string[];
  /** The height of the highest column. */
  maximum: number;
  /** True if the last series is the total. */
  hasTotal: boolean;
};

/** Options of a chart with a column for each rating of borrowers. */
export function buildRiskOptions(
  { colors, maximum, hasTotal }: Drawing,
  { theme, choose }: ThemeContextValue,
) {
  const axisColor = choose(CHART_AXIS_COLOR__THEMED);
  // A maximum of 200 puts the top of the axis at about 230, which leaves room above the line. With
  // a maximum of 0 the product is falsy and the axis ends at 1, so that it keeps a height, and no
  // line is drawn.
  return {
    chart: {
      type: 'bar',
      stacked: true,
      toolbar: { show: false },
      background: choose(COLOR_OFF_WHITE__THEMED),
      parentHeightOffset: 0,
    },
    plotOptions: { bar: { horizontal: false, borderRadius: 5 } },
    colors,
    grid: {
      padding: { left: 0, right: 0, top: -30, bottom: -10 },
      borderColor: axisColor,
      strokeDashArray: 4,
      xaxis: {
        lines: { show: true },
        // Only the lines between the three groups of ratings stay.
        _enhancer: '((line, index) => { line.style.opacity = index % 6 ? 0 : 1; })',
      },
      yaxis: { lines: { show: true } },
    },
    dataLabels: { enabled: false },
    legend: { show: false },
    xaxis: {
      categories: ALL_AVAILABLE_RATINGS.map((code) => RATINGS_MAP[code]),
      tickPlacement: 'between',
      axisTicks: { show: false },
      axisBorder: { color: axisColor },
      labels: {
        offsetY: 5,
        rotate: -90,
        rotateAlways: true,
        hideOverlappingLabels: false,
        showDuplicates: false,
        style: { colors: choose(CHART_LABEL_COLOR__THEMED) },
      },
    },
    yaxis: {
      show: false,
      min: 0,
      max: maximum * 1.15 || 1,
      tickAmount: 5,
      labels: { formatter: '(value => formatAmountWithPostfix(value))' },
    },
    annotations: {
      yaxis:
        maximum > 0
          ? [buildChartYAnnotation(maximum, formatAmountWithPostfixText(maximum), MAXIMUM_LINE)]
          : [],
    },
    tooltip: {
      shared: true,
      intersect: false,
      y: { formatter: valueFormatter('formatAmount', hasTotal) },
      theme,
    },
  } satisfies ChartOptions;
}
