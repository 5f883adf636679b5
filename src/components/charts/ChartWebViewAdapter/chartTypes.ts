import type { ApexOptions } from 'apexcharts';
import type { Ref } from 'react';

import type { Numeric } from '#/utils/format';

/** Settings as they travel to the chart page: functions are texts in parentheses, such as "(date => formatDate(date))". */
type Sent<Setting> = Setting extends (...values: never[]) => unknown
  ? string
  : Setting extends readonly (infer Item)[]
    ? readonly Sent<Item>[]
    : Setting extends object
      ? { [Name in keyof Setting]: Sent<Setting[Name]> }
      : Setting;

type Grid = NonNullable<ApexOptions['grid']>;

/**
 * The options of the library of charts (apexcharts). The page runs the functions among them, which can call whatever
 * `page/library.ts` exports. It knows them by their names: they are called `formatter`, or `_enhancer` in the grid.
 */
export type ChartOptions = Sent<Omit<ApexOptions, 'series' | 'grid'>> & {
  grid?: Sent<Omit<Grid, 'xaxis'>> & {
    xaxis?: Grid['xaxis'] & {
      /** Is called with each vertical line of the grid, its index, all these lines and the options. */
      _enhancer?: string;
    };
  };
};

/**
 * Either shares of a whole, or lines and bars. `original` is for formatters, which find it in `ChartSeries` as a list of
 * records. Thousands of points and records travel faster by their columns. A series with an `id` travels only once, as
 * long as it stays the same object.
 */
export type ChartSeries =
  | readonly number[]
  | readonly {
      id?: string | number;
      name?: string;
      color?: string;
      /** True if this stands for the sum of the others, and has no bar of its own. */
      isTotal?: boolean;
      data: readonly unknown[] | { x: readonly number[]; y: readonly Numeric[] };
      original?: readonly unknown[] | Readonly<Record<string, readonly unknown[]>>;
    }[];

export type ChartControl = {
  /** Shows only the part of a line between two of its x values. */
  zoomX: (start: number, end: number) => void;
};

export type ChartProps = {
  options?: ChartOptions;
  series?: ChartSeries;
  /** If this is left out, the chart is as wide as its place. */
  width?: number;
  height?: number;
  /** The height of a chart without `height`, as a part of its width. */
  aspectRatio?: number;
  /** The height of the drawing, if that is to differ from the view's. What lies below the view can't be seen. */
  normalizedChartHeight?: number;
  /** Styles for this chart's page. */
  inlineCssStyles?: string;
  instance?: Ref<ChartControl>;
  onLayoutChanged?: (width: number, height: number) => void;
};
