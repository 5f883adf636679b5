import type Library from 'apexcharts';
import russian from 'apexcharts/dist/locales/ru.json';

import { adjustDrawing } from './adjustDrawing';
import { fittingAxis, followFinger, isNavigable, windowBetween } from './axisWindow';
import { describeChart } from './describeChart';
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

/**
 * How many milliseconds a new drawing gets to appear on the screen. Browsers don't tell when it has, as long as the chart
 * lies below what the investor has scrolled to.
 */
const TIME_TO_APPEAR = 50;

let described: ChartSeries | undefined;

/**
 * Lets screen readers say one sentence in place of the drawing, in which they would find only the labels of its axes. The
 * sentence is made once for the same series, and the drawing doesn't wait for it.
 */
function describe(w: unknown) {
  // Beside the drawing, the library keeps an invisible one, in which it measures texts.
  const drawings = document.querySelectorAll('#chart > *, body > svg');
  drawings.forEach((drawing) => drawing.setAttribute('aria-hidden', 'true'));
  const { ChartOptions: options = {}, ChartSeries: series = [] } = page;
  if (described === series) {
    return;
  }
  described = series;
  const tell = page.asSafe(() => {
    if (described === series) {
      container.setAttribute('aria-label', describeChart(options, series, w));
      container.setAttribute('role', 'img');
    }
  });
  setTimeout(tell, TIME_TO_APPEAR);
}

function finish(_: unknown, w: unknown) {
  adjustDrawing(container, page.ChartOptions ?? {});
  describe(w);
}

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
    events: { mounted: finish, updated: finish },
  };
  // The library empties the list of categories that it gets for a line, but they are still needed for its description.
  const own = { ...options, xaxis: { ...options.xaxis } };
  if (chart) {
    // An update draws by itself.
    void chart.updateOptions(own, false, false);
  } else {
    container.textContent = '';
    chart = new ApexCharts(container, own);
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
