import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';

import { choosePin } from './pin';
import { watchRequests } from './rest';
import { openApp, PATIENCE, type Visit } from './support';

/** What the library draws for each line, or for each part of a bar. */
const SHAPES = '.apexcharts-series path[d]';

export const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().tap();

export const showTab = (page: Page, name: string) =>
  page.getByRole('tab', { name, exact: true }).last().tap();

/** Signs in and shows a tab of the analytics. */
export async function openTab(t: Parameters<typeof openApp>[0], name: string, visit: Visit = {}) {
  const opened = await openApp(t, { path: SIGN_IN, ...visit });
  await choosePin(opened.page);
  await showTab(opened.page, 'Аналитика');
  await showTab(opened.page, name);
  return opened;
}

export const chartOf = (page: Page) => page.frameLocator('[data-testid=chart] iframe');

export const isDrawn = (page: Page) =>
  chartOf(page).locator(SHAPES).first().waitFor({ state: 'attached' });

/** What the page of the chart was told last. */
type Told = {
  names: string[];
  sum: number;
  last: number;
  points: number;
};

/** Bars have records, and lines have pairs. */
type Series = { name: string; data: ({ y: number | null } | [number, number])[] };

export const readChart = (page: Page): Promise<Told> =>
  chartOf(page)
    .locator('#chart')
    .evaluate(() => {
      const series = (globalThis as unknown as { ChartSeries: Series[] }).ChartSeries;
      const sumOf = (points: readonly (Series['data'][number] | undefined)[]) =>
        points.reduce((sum, point) => sum + ((Array.isArray(point) ? point[1] : point?.y) ?? 0), 0);
      return {
        names: series.map(({ name }) => name),
        sum: sumOf(series.flatMap(({ data }) => data)),
        last: sumOf(series.map(({ data }) => data.at(-1))),
        points: series[0]?.data.length ?? 0,
      };
    });

/** Waits until the chart shows what is expected of it. */
export async function chartShows(page: Page, expected: Partial<Told>) {
  let told: Partial<Told> = {};
  for (const end = performance.now() + PATIENCE; performance.now() < end;) {
    const all = await readChart(page).catch(() => undefined);
    told = Object.fromEntries(
      Object.keys(expected).map((name) => [name, all?.[name as keyof Told]]),
    );
    const close = Object.entries(expected).every(([name, value]) => {
      const shown = told[name as keyof Told];
      return typeof value === 'number'
        ? Math.abs(Number(shown) - value) < 0.005
        : JSON.stringify(shown) === JSON.stringify(value);
    });
    if (close) {
      return;
    }
    await page.waitForTimeout(100);
  }
  assert.deepEqual(told, expected);
}

export const digits = (value: number, decimals: number) =>
  value.toLocaleString('ru-RU', {
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
  });

export const sees = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).first().waitFor();

export const accountOf = ({ world }: Sandbox, id = 1017) =>
  world.accounts.find(({ info }) => info.id === id)!;

/** Returns a function that waits until all is loaded, and lists the requests for charts since its last call. */
export function watchCharts(page: Page, sandbox: Sandbox) {
  const latestRequests = watchRequests(page, sandbox);
  return async () =>
    (await latestRequests())
      .map(({ path }) => path)
      .filter((path) => /charts|indices|stats|portfolio|account$|notifications\/v3/.test(path));
}
