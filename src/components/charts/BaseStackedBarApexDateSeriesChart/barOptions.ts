import {
  CHART_AXIS_COLOR__THEMED,
  CHART_LABEL_COLOR__THEMED,
  COLOR_GREY__THEMED,
  COLOR_OFF_WHITE__THEMED,
  type ThemeContextValue,
} from '#/theme';
import { RangeType } from '#/utils/dateSeries';
import { toPageJson } from '#/utils/webBridge';

import type { ChartOptions } from '../ChartWebViewAdapter/chartTypes';
import { axisLabelFormatter, TOOLTIP_TITLES } from '../dateLabels';
import { buildChartYAnnotation } from '../dateSeries/annotations';
import type { BarChartConfig } from '../dateSeries/options';

type Drawing = BarChartConfig & {
  colors: string[];
  /** What each bar stands for, and a date of each. */
  rangeType: RangeType;
  dates: readonly (string | number)[];
  /** The height of the highest bar. */
  maximum: number;
  /** True if the last series is the total. */
  hasTotal: boolean;
};

export const MAXIMUM_LINE = { borderColor: '#DFE6E3', color: '#898A8C' };

/** Writes the values under a finger. That of the total is the sum of the others, because it has no bar of its own. */
export const valueFormatter = (
  format: string,
  hasTotal: boolean,
) => `((value, { series, seriesIndex, dataPointIndex }) => {
  const parts = series.slice(0, -1);
  const total = parts.reduce((sum, part) => sum + (part[dataPointIndex] || 0), 0);
  return ${format}(${hasTotal} && seriesIndex === parts.length ? total : value || 0);
})`;

export function buildBarOptions(drawing: Drawing, { theme, choose }: ThemeContextValue) {
  const { colors, rangeType, dates, maximum, hasTotal, showMaxValueAnnotation } = drawing;
  const { simpleAxisLabels, yLabelFormatter, tooltipValueFormatter } = drawing;
  const { annotationValueFormatter = String } = drawing;
  const axisColor = choose(CHART_AXIS_COLOR__THEMED);
  const label = axisLabelFormatter(rangeType, dates);
  const value = tooltipValueFormatter ?? yLabelFormatter ?? '(value => String(value))';
  return {
    chart: {
      background: choose(COLOR_OFF_WHITE__THEMED),
      type: 'bar',
      stacked: true,
      toolbar: { show: false },
      zoom: { enabled: false, type: 'x', autoScaleYaxis: false },
      parentHeightOffset: 0,
    },
    grid: {
      padding: { top: -10, left: 0, right: 0, bottom: -26 },
      borderColor: axisColor,
      strokeDashArray: 4,
      xaxis: {
        lines: { show: true },
        // The line of a bar that has a label stands out. Those of single days would be too many.
        _enhancer: `((line, index) => {
              const date = ${toPageJson(dates)}[index];
              if (date && ${label}(date)) {
                line.setAttribute('stroke', '${choose(COLOR_GREY__THEMED)}');
              } else if (${rangeType === RangeType.DAY}) {
                line.style.opacity = 0;
              }
            })`,
      },
      yaxis: { lines: { show: true } },
    },
    stroke: { width: 1 },
    markers: { size: 0, colors },
    // Narrow bars would become crooked, because the library rounds them by more than half of their width.
    plotOptions: { bar: { borderRadius: dates.length > 20 ? 3 : 5 } },
    colors,
    annotations: {
      yaxis: showMaxValueAnnotation
        ? [buildChartYAnnotation(maximum, annotationValueFormatter(maximum), MAXIMUM_LINE)]
        : [],
    },
    dataLabels: { enabled: false },
    legend: { show: false },
    tooltip: {
      shared: true,
      intersect: false,
      x: { formatter: TOOLTIP_TITLES[rangeType] },
      y: { formatter: valueFormatter(value, hasTotal) },
      theme,
    },
    yaxis: {
      show: !simpleAxisLabels,
      min: 0,
      max: showMaxValueAnnotation ? maximum * 1.25 || 1 : undefined,
      labels: { style: { colors: '#A6A6A6' }, formatter: yLabelFormatter },
    },
    xaxis: {
      categories: dates,
      tickPlacement: 'between',
      position: 'top',
      axisBorder: { color: axisColor },
      axisTicks: { show: false },
      labels: {
        rotate: 0,
        rotateAlways: false,
        hideOverlappingLabels: false,
        showDuplicates: false,
        style: { colors: choose(CHART_LABEL_COLOR__THEMED) },
        formatter: label,
      },
    },
  } satisfies ChartOptions;
}
