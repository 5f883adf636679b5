import type { ApexOptions } from 'apexcharts';

/** The options of a chart as the app sends them. Functions in them are texts until `prepareOptions` has run. */
export type ChartOptions = ApexOptions;

export type ChartSeries = NonNullable<ApexOptions['series']>;

type PageGlobals = {
  /** Sends the app a message. This function and the next come from the bridge between pages and the app. */
  postToApp: (id: string, data?: unknown) => void;
  asSafe: <Run extends (...values: never[]) => unknown>(run: Run, context?: object) => Run;
  /** The last options and series. Formatters read them. */
  ChartOptions?: ChartOptions;
  ChartSeries?: ChartSeries;
  /** What the app can call. */
  Chart?: Record<string, (...values: never[]) => unknown>;
};

/** What the scripts of the chart page share through its `window`. */
export const page = globalThis as unknown as PageGlobals;
