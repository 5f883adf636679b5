import { readFileSync } from 'node:fs';

import type { Browser, Page } from 'playwright-core';

import { showHome, withApp } from './tools/app';
import { buildBarePage } from './tools/barePage';
import { middleRound, type Benchmark, type Costs } from './tools/benchmark';
import { openPhone, slowDown } from './tools/phone';

/** With fewer rounds, the ratio in the middle differs by a tenth from run to run. */
const ROUNDS = 15;

/** An investor of five years. */
const INVESTOR = 8500;

const LIBRARY = readFileSync(require.resolve('apexcharts/dist/apexcharts.min.js'), 'utf8');

declare global {
  /** Begins something, and returns the milliseconds until a chart has drawn the last of it. */
  // eslint-disable-next-line no-var
  var timeUntilDrawn: (begin: () => void) => Promise<number>;
}

/** Milliseconds without a drawing after which a chart is ready. */
const CALM = 500;

/** Runs in every page. Those of charts tell whenever they draw something, and the app's page measures until then. */
function reportDrawings(calm: number) {
  globalThis.timeUntilDrawn = (begin) =>
    new Promise((resolve) => {
      const start = performance.now();
      let timer: ReturnType<typeof setTimeout>;
      const listen = ({ data }: MessageEvent<{ text?: string }>) => {
        if (data.text === 'drawn') {
          const time = performance.now() - start;
          clearTimeout(timer);
          timer = setTimeout(() => {
            removeEventListener('message', listen);
            resolve(time);
          }, calm);
        }
      };
      addEventListener('message', listen);
      begin();
    });

  let isDue = false;
  const tell = () => {
    isDue = false;
    parent.postMessage({ text: 'drawn' }, '*');
  };
  new MutationObserver((changes) => {
    const isDrawing = changes.some(({ addedNodes }) =>
      [...addedNodes].some((node) => node instanceof SVGElement),
    );
    if (isDrawing && parent !== window && !isDue) {
      isDue = true;
      setTimeout(tell);
    }
  }).observe(document, { childList: true, subtree: true });
}

/** Runs in the app's page. Returns the milliseconds from a press until a chart is drawn, or drawn again. */
function timeToDraw([role, name]: readonly [string, string]) {
  const all = [...document.querySelectorAll<HTMLElement>(`[role=${role}]`)];
  return globalThis.timeUntilDrawn(() =>
    all.findLast(({ textContent }) => textContent === name)!.click(),
  );
}

/** Runs in the app's page. Returns the milliseconds until a bare page has drawn a chart, and has drawn it again. */
async function timesOfBarePage(html: string) {
  const frame = document.createElement('iframe');
  frame.sandbox.add('allow-scripts');
  frame.srcdoc = html;
  const first = await globalThis.timeUntilDrawn(() => document.body.append(frame));
  const again = await globalThis.timeUntilDrawn(() =>
    frame.contentWindow?.postMessage('update', '*'),
  );
  frame.remove();
  return { first, again };
}

const press = (page: Page, role: 'tab' | 'button', name: string) =>
  page.evaluate(timeToDraw, [role, name] as const);

/** Returns a bare page with what the library has been given for the chart on the screen, apart from functions. */
async function copyChart(page: Page, changes: object = {}) {
  const options = await page
    .frameLocator('[data-testid=chart] iframe')
    .locator('#chart')
    .evaluate(() => {
      const { ChartOptions, ChartSeries } = globalThis as unknown as {
        ChartOptions: object;
        ChartSeries: { name: string; color?: string; data: unknown[] }[];
      };
      const series = ChartSeries.map(({ name, color, data }) => ({ name, color, data }));
      return JSON.stringify({ ...ChartOptions, series });
    });
  return buildBarePage(LIBRARY, { ...(JSON.parse(options) as object), ...changes });
}

/** Opens the analytics of an investor on a slow phone. */
async function openAnalytics(browser: Browser, address: string) {
  const page = await openPhone(browser);
  await page.addInitScript(reportDrawings, CALM);
  await showHome(page, address);
  await press(page, 'tab', 'Аналитика');
  return page;
}

/** Shows the six lines of the yield, and returns a bare page with the same lines. */
async function showLines(browser: Browser, address: string) {
  const page = await openAnalytics(browser, `${address}?account=${INVESTOR}`);
  await press(page, 'button', 'MCFTR');
  await press(page, 'button', 'HY-CBONDS');
  const html = await copyChart(page);
  await press(page, 'tab', 'Баланс');
  await slowDown(page);
  return { page, html };
}

const measureLines = (measure: (page: Page, html: string) => Promise<Costs>) =>
  withApp(async (browser, address) => {
    const { page, html } = await showLines(browser, address);
    return middleRound(ROUNDS, () => measure(page, html));
  });

/** The number of contracts whose tiles are drawn. */
const TILES = 1000;

/** An investor with thousands of contracts. */
const KEEN_INVESTOR = 4071;

const measureTiles = () =>
  withApp(async (browser, address, { accounts }) => {
    const account = accounts.find(({ info }) => info.id === KEEN_INVESTOR)!;
    account.contracts = account.contracts
      .filter(({ principal_debt, status }) => principal_debt > 0 && status !== 'default')
      .slice(0, TILES);
    const page = await openAnalytics(browser, `${address}?account=${KEEN_INVESTOR}`);
    await press(page, 'tab', 'Сбалансированность');
    const html = await copyChart(page, { dataLabels: { enabled: false } });
    await press(page, 'tab', 'Баланс');
    await slowDown(page);
    return middleRound(ROUNDS, async () => {
      const ours = await press(page, 'tab', 'Сбалансированность');
      await press(page, 'tab', 'Баланс');
      return { ours, baseline: (await page.evaluate(timesOfBarePage, html)).first };
    });
  });

export const benchmark: Benchmark[] = [
  {
    name: 'Time from the press on a tab until six lines of five years are drawn, against a bare page',
    // The press marks its tab before anything else is drawn, which takes a tenth of this.
    limit: 1.65,
    measure: () =>
      measureLines(async (page, html) => {
        const ours = await press(page, 'tab', 'Доходность');
        await press(page, 'tab', 'Баланс');
        return { ours, baseline: (await page.evaluate(timesOfBarePage, html)).first };
      }),
  },
  {
    name: 'Time from the press on a legend until six lines are drawn, against an update of a bare page',
    limit: 1.3,
    measure: () =>
      measureLines(async (page, html) => {
        await press(page, 'tab', 'Доходность');
        await press(page, 'button', 'MCFTR');
        const ours = await press(page, 'button', 'MCFTR');
        await press(page, 'tab', 'Баланс');
        return { ours, baseline: (await page.evaluate(timesOfBarePage, html)).again };
      }),
  },
  {
    name: 'Time from the press on a tab until 1000 tiles are drawn, against a bare page without labels',
    limit: 1.5,
    measure: measureTiles,
  },
];
