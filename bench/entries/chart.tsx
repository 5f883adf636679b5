import { registerRootComponent } from 'expo';
import { useEffect, useState } from 'react';

import type { ChartOptions } from '#/components/charts/ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '#/components/charts/ChartWebViewAdapter/ChartWebViewAdapter';

import { buildBarePage } from '../tools/barePage';
import type { Costs } from '../tools/benchmark';

const DAY = 86_400_000;

const series = [
  {
    name: 'Доходность',
    data: Array.from({ length: 365 }, (_, day) => ({ x: day * DAY, y: Math.sin(day / 20) })),
  },
];

const options = {
  chart: { type: 'line', animations: { enabled: false }, toolbar: { show: false } },
  xaxis: { type: 'datetime' },
  // The page calls this once it has drawn the chart.
  grid: { xaxis: { lines: { show: true }, _enhancer: "(() => postToApp('drawn'))" } },
} satisfies ChartOptions;

let show = (_isShown: boolean) => {};

function Chart() {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    show = setShown;
  }, []);
  return isShown && <ChartWebViewAdapter options={options} series={series} />;
}

registerRootComponent(Chart);

/** Returns the milliseconds until a page inside this one has drawn its chart. */
async function timeToDraw(begin: () => void): Promise<number> {
  const start = performance.now();
  const drawn = new Promise<void>((resolve) => {
    const listen = ({ data }: MessageEvent<{ text?: string }>) => {
      if (data.text?.includes('drawn')) {
        removeEventListener('message', listen);
        resolve();
      }
    };
    addEventListener('message', listen);
  });
  begin();
  await drawn;
  return performance.now() - start;
}

async function timeOfBarePage(library: string): Promise<number> {
  const frame = document.createElement('iframe');
  frame.sandbox.add('allow-scripts');
  frame.srcdoc = buildBarePage(library, { ...options, series, grid: {} });
  const time = await timeToDraw(() => document.body.append(frame));
  frame.remove();
  return time;
}

async function timeOfChart(): Promise<number> {
  const time = await timeToDraw(() => show(true));
  show(false);
  return time;
}

globalThis.measureChart = async (library) => ({
  baseline: await timeOfBarePage(library),
  ours: await timeOfChart(),
});

declare global {
  // eslint-disable-next-line no-var
  var measureChart: (library: string) => Promise<Costs>;
}
