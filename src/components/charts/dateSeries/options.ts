import type { LegendEntry } from '#/components/charts/ChartLegendList/ChartLegendList';
import type { DateSeriesPoint, PointsReducer } from '#/utils/dateSeries';
import type { Numeric } from '#/utils/format';

/** A line of a chart, or a part of its bars. Investors can only hide it if all have an `id`. */
export type ChartSeriesOptions = LegendEntry & {
  /** Returns what the chart shows of a point; its `value` if left out. */
  valueSelector?: (point: DateSeriesPoint) => Numeric;
  /** Which values of a point the formatters of this line read in the page. They travel there at every change. */
  fields?: readonly string[];
  /** These values, for each point. */
  original?: readonly Readonly<Record<string, Numeric>>[];
};

export type DateSeriesChartOptions = { series: readonly ChartSeriesOptions[] };

/** How a chart shows its points. Formatters named "…Formatter" are texts that run in the page, unless they are functions. */
export type DateSeriesChartConfig = {
  /** The period until the investor chooses one. */
  size?: number;
  /** The ids of the lines or bars that are shown until the investor chooses some; the first one if left out. */
  visibleSeries?: readonly string[];
  allowedSizes?: readonly number[];
  /** Offers the same periods to every investor, however long they have been investing. */
  disablePersonalSizeSwitcher?: boolean;
  /** Hides the axis with the values. */
  simpleAxisLabels?: boolean;
  yLabelFormatter?: string;
  tooltipValueFormatter?: string;
  annotationValueFormatter?: (value: number) => string;
};

export type BarChartConfig = DateSeriesChartConfig & {
  /** Makes one value out of those of a week, month or quarter; the first one if left out. */
  pointsReducer?: PointsReducer;
  /** True for a period that begins with the first point, false for one that ends with the last. */
  seriesToFuture?: boolean;
  /** Draws a line at the highest bar. */
  showMaxValueAnnotation?: boolean;
  /** Adds the sum of all parts to the values under a finger. */
  renderTotalSeries?: boolean;
  totalSeriesLabel?: string;
};

export type LineChartConfig = DateSeriesChartConfig & {
  /** Draws a line at this value. */
  baseYValue?: number;
  minYValue?: number;
  /** The space above and below the lines, as a share of their range. */
  axisDeltaScale?: number;
};

export const nameOf = ({ title }: LegendEntry) => [title].flat().join('');
