import type Library from 'apexcharts';
import russian from 'apexcharts/dist/locales/ru.json';

import { adjustDrawing } from './adjustDrawing';
import { fittingAxis, followFinger, isNavigable, windowBetween } from './axisWindow';
import { page, type ChartOptions, type ChartSeries } from './pageGlobals';
import { prepareOptions } from './prepareOptions';
import { readSeries } from './readSeries';
import { readTouches } from './touches';

const container = document.getElementById('chart') as HTMLElement;

/** The library of charts, which has run before this script. */
declare const ApexCharts: typeof Library;

let chart: Library | undefined;

let zoomed: ReturnType<typeof windowBetween> | undefined;

/** Settings of every chart, unless the app sends others. */
const OWN_SETTINGS: ChartOptions['chart'] = {
  // Bars that grow for a second can't be read, and they keep a cheap phone busy.
  animations: { enabled: false },
  locales: [russian],
  defaultLocale: 'ru',
  // The app sends each new size by itself.
  redrawOnParentResize: false,
  redrawOnWindowResize: false,
};

const adjust = () => adjustDrawing(container, page.ChartOptions ?? {});

function updateOptions(options: ChartOptions) {
  const series = readSeries(options.series ?? page.ChartSeries);
  if (!series) {
    return;
  }
  options.series = series;
  page.ChartSeries = series;
  page.ChartOptions = prepareOptions(options);
  options.chart = {
    ...OWN_SETTINGS,
    ...options.chart,
    events: { mounted: adjust, updated: adjust },
  };
  if (chart) {
    // An update draws by itself.
    void chart.updateOptions(options, false, false);
  } else {
    container.textContent = '';
    chart = new ApexCharts(container, options);
    void chart.render();
  }
}

function updateSeries(sent: ChartSeries) {
  const series = readSeries(sent);
  if (!series) {
    return;
  }
  page.ChartSeries = series;
  if (!chart) {
    page.postToApp('ready');
  } else if (isNavigable(page.ChartOptions)) {
    void chart.updateOptions({ series, ...fittingAxis() });
  } else {
    void chart.updateSeries(series, false);
  }
}

/** Shows only the part of a line between two x values. */
function zoomX(start: number, end: number) {
  if (!chart) {
    return;
  }
  zoomed = windowBetween(start, end);
  if (isNavigable(page.ChartOptions)) {
    void chart.updateOptions(fittingAxis(zoomed), false, false);
  }
  chart.zoomX(start, end);
}

/** Puts styles into the page, in place of those from the last call. */
function inlineStyles(css: string | null) {
  document.getElementById('app-styles')?.remove();
  if (css) {
    const element = document.createElement('style');
    element.id = 'app-styles';
    element.textContent = css;
    document.head.append(element);
  }
}

/**
 * Waits while another screen covers the chart in a browser. Nothing has a size then, and the library would draw a broken
 * ring, which would still be there when the chart can be seen again.
 */
function whenShown() {
  if (container.getClientRects().length > 0) {
    return undefined;
  }
  return new Promise<void>((resolve) => {
    const observer = new ResizeObserver(() => {
      observer.disconnect();
      // A drawing inside of this call could change the observed size again, which browsers report as an error.
      setTimeout(resolve);
    });
    observer.observe(container);
  });
}

/** Starts the chart page, which draws nothing until the app calls it. Calls wait until `whenReady` has ended. */
export function startChart(whenReady: Promise<unknown>) {
  // Each call waits for the one before, because it may name series that came with that one.
  let lastCall = whenReady;
  const method =
    <Values extends unknown[]>(run: (...values: Values) => void) =>
    (...values: Values) => {
      lastCall = lastCall.then(whenShown).then(() => page.asSafe(run)(...values));
      return true;
    };
  page.Chart = {
    updateOptions: method(updateOptions),
    updateSeries: method(updateSeries),
    zoomX: method(zoomX),
    inlineStyles: method(inlineStyles),
  };
  // This comes first, because it must know where a finger lies before the touch is repeated as a movement.
  followFinger(container, () => zoomed, zoomX);
  readTouches(container);
}
