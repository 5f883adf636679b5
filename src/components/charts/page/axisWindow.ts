import { safeMax, safeMin } from './library';
import { page, type ChartOptions } from './pageGlobals';

type Point = { x: number; y: number | null };

/** The part of a line that fills the chart, by the positions of its first and last points. */
type AxisWindow = { from: number; to: number };

const pointsOfSeries = () => (page.ChartSeries ?? []).map((one) => Object(one).data as Point[]);

const xValues = () => pointsOfSeries()[0]?.map(({ x }) => x) ?? [];

/** True if the investor can move a zoomed line with a finger. */
export function isNavigable({ chart }: ChartOptions = {}): boolean {
  const { tools, autoSelected } = chart?.toolbar ?? {};
  const isLine = chart?.type === 'line' || chart?.type === 'area';
  return isLine && Boolean(tools?.pan) && autoSelected === 'pan';
}

/** Settings that fit the y axis to the points of a window, or to all of them, with some space above and below. */
export function fittingAxis({ from, to }: AxisWindow = { from: 0, to: Infinity }): ChartOptions {
  const values = pointsOfSeries().flatMap((points) => points.slice(from, to).map(({ y }) => y));
  const min = values.reduce<number | undefined>((least, y) => safeMin(least, y), undefined) ?? 0;
  const max = values.reduce<number | undefined>((most, y) => safeMax(most, y), undefined) ?? 1;
  const space = (max - min) * 0.2;
  // The library forgets all settings of the axis that aren't repeated.
  const [axis] = [page.ChartOptions?.yaxis ?? {}].flat();
  return { yaxis: { ...axis, show: false, min: min - space, max: max + space } };
}

/** Finds the window between two x values. */
export function windowBetween(start: number, end: number): AxisWindow {
  const values = xValues();
  const from = Math.max(values.indexOf(start), 0);
  const to = values.indexOf(end, from);
  return { from, to: to < 0 ? values.length - 1 : to };
}

/**
 * Lets a finger on the chart move the window: to the left for later points. `getWindow` gives the current window, and
 * `show` gets the x values between which the next one lies.
 */
export function followFinger(
  chart: HTMLElement,
  getWindow: () => AxisWindow | undefined,
  show: (start: number, end: number) => void,
) {
  let last = 0;
  const readTouch = ({ touches }: TouchEvent) => touches[0]?.clientX ?? 0;

  function move(event: TouchEvent) {
    const shown = getWindow();
    if (!shown || event.touches.length !== 1 || !isNavigable(page.ChartOptions)) {
      return;
    }
    const values = xValues();
    const size = shown.to - shown.from;
    const widthOfPoint = innerWidth / size;
    const steps = Math.trunc((last - readTouch(event)) / widthOfPoint);
    if (steps !== 0) {
      // What is left of the way counts for the next step.
      last -= steps * widthOfPoint;
      const from = Math.min(Math.max(shown.from + steps, 0), values.length - 1 - size);
      show(values[from] ?? 0, values[from + size] ?? 0);
    }
  }

  chart.addEventListener('touchstart', (event) => {
    last = readTouch(event);
    // The first step replaces the whole drawing. From then on, only the touched element itself hears of the finger.
    event.target?.addEventListener('touchmove', move as EventListener);
  });
}
