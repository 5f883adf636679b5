import { COLOR_GREY__THEMED, COLOR_OFF_WHITE__THEMED, type ThemeContextValue } from '#/theme';
import { RangeType } from '#/utils/dateSeries';

import type { ChartOptions } from '../ChartWebViewAdapter/chartTypes';
import { buildDateAxis } from '../dateAxis';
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

export function buildBarOptions(drawing: Drawing, themeContext: ThemeContextValue) {
  const { theme, choose } = themeContext;
  const { colors, rangeType, dates, maximum, hasTotal, showMaxValueAnnotation } = drawing;
  const { simpleAxisLabels, yLabelFormatter, tooltipValueFormatter } = drawing;
  const { annotationValueFormatter = String } = drawing;
  const axis = buildDateAxis(
    {
      dates,
      label: axisLabelFormatter(rangeType, dates),
      lineColor: choose(COLOR_GREY__THEMED),
      hidesOthers: rangeType === RangeType.DAY,
    },
    themeContext,
  );
  const value = tooltipValueFormatter ?? yLabelFormatter ?? '(value => String(value))';
  return {
    ...axis,
    chart: {
      background: choose(COLOR_OFF_WHITE__THEMED),
      type: 'bar',
      stacked: true,
      toolbar: { show: false },
      zoom: { enabled: false, type: 'x', autoScaleYaxis: false },
      parentHeightOffset: 0,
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
  } satisfies ChartOptions;
}
