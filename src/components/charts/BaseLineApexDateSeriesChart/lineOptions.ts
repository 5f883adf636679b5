import {
  CHART_AXIS_COLOR__THEMED,
  CHART_LABEL_COLOR__THEMED,
  CHART_BASE_LINE_COLOR__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  type ThemeContextValue,
} from '#/theme';

import type { ChartCorridor } from '../ChartCorridorBars/ChartCorridorBars';
import type { ChartOptions } from '../ChartWebViewAdapter/chartTypes';
import { buildChartYAnnotation } from '../dateSeries/annotations';
import type { LineChartConfig } from '../dateSeries/options';

type Drawing = LineChartConfig & {
  colors: string[];
  range: { min: number; max: number };
  corridor?: ChartCorridor;
};

/** Two lines that are closer than this share of the value axis have no room for two texts at the same end. */
const CLOSE = 0.1;
const AT_LEFT_END = { position: 'left', textAnchor: 'start', offsetX: 5 } as const;

/** Marks the base value, and the ends of what is normal. */
function annotate(
  { baseYValue = 0, corridor = {}, annotationValueFormatter = String, range }: Drawing,
  baseLineColor: string,
): NonNullable<ChartOptions['annotations']> {
  const ends = [corridor.normalMax, corridor.normalMin].filter((end) => typeof end === 'number');
  const lines = ends.map((end) => buildChartYAnnotation(end, annotationValueFormatter(end)));
  const [upper, lower] = lines;
  if (upper && lower && upper.y - lower.y < (range.max - range.min) * CLOSE) {
    Object.assign(lower.label, AT_LEFT_END);
  }
  return {
    yaxis: [{ y: baseYValue, borderColor: baseLineColor, strokeDashArray: 4 }, ...lines],
  };
}

export function buildLineOptions(drawing: Drawing, { theme, choose }: ThemeContextValue) {
  const { colors, range, simpleAxisLabels, yLabelFormatter, tooltipValueFormatter } = drawing;
  const axisColor = choose(CHART_AXIS_COLOR__THEMED);
  return {
    chart: {
      background: choose(COLOR_OFF_WHITE__THEMED),
      type: 'line',
      toolbar: { show: false },
      zoom: { enabled: false },
      parentHeightOffset: 0,
    },
    grid: {
      padding: { top: -10, left: 0, right: 0, bottom: -26 },
      borderColor: axisColor,
      strokeDashArray: 4,
      xaxis: { lines: { show: true } },
      yaxis: { lines: { show: true } },
    },
    stroke: { curve: 'monotoneCubic', width: 2 },
    markers: { size: 0, colors },
    colors,
    annotations: annotate(drawing, choose(CHART_BASE_LINE_COLOR__THEMED)),
    dataLabels: { enabled: false },
    legend: { show: false },
    tooltip: {
      enabled: true,
      x: { formatter: '(date => formatDate(date))' },
      y: { formatter: tooltipValueFormatter ?? yLabelFormatter },
      theme,
    },
    yaxis: {
      ...range,
      show: !simpleAxisLabels,
      labels: {
        style: { colors: choose(COLOR_TITLE_ACTIVE__THEMED) },
        formatter: yLabelFormatter,
      },
    },
    xaxis: {
      type: 'datetime',
      // One date more wouldn't fit on a small phone.
      tickAmount: 2,
      position: 'top',
      tooltip: { enabled: false },
      axisBorder: { color: axisColor },
      axisTicks: { show: false },
      labels: {
        style: { colors: choose(CHART_LABEL_COLOR__THEMED) },
        formatter: '(date => formatDate(date))',
      },
    },
  } satisfies ChartOptions;
}
