import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Frame, Page } from 'playwright-core';

import { restingPlace } from './rest';
import { openApp } from './support';

const path = '/?showcase=charts';

const KINDS = ['line', 'bars', 'tiles', 'revenue', 'debts', 'price'] as const;

type Kind = (typeof KINDS)[number];

/** What the library draws for each point or share. */
const SHAPES = '.apexcharts-series path, .apexcharts-series rect';

declare global {
  /** How many pages of charts have been loaded. */
  // eslint-disable-next-line no-var
  var readyPages: number;
}

/** Waits until a chart is drawn, and returns its page. */
async function openChart(page: Page, kind: Kind): Promise<Frame> {
  const place = page.getByTestId('chart').nth(KINDS.indexOf(kind)).locator('iframe');
  const frame = await (await place.elementHandle())?.contentFrame();
  assert.ok(frame);
  await frame.locator(SHAPES).first().waitFor({ state: 'attached' });
  return frame;
}

/** The line for one point or share in the box that opens under a finger. */
const SHOWN_VALUE = '.apexcharts-tooltip.apexcharts-active .apexcharts-active';

const backgroundOf = (chart: Frame) =>
  chart
    .locator('svg')
    .first()
    .evaluate((svg) => getComputedStyle(svg).backgroundColor);

const LIGHT = 'rgb(255, 255, 255)';
const DARK = 'rgb(30, 32, 33)';

/** Touches a chart at a place given by parts of its width and height. */
async function touch(chart: Frame, across: number, down: number) {
  const drawing = chart.locator('#chart');
  const { width, height } = (await drawing.boundingBox())!;
  await drawing.tap({ position: { x: width * across, y: height * down } });
}

/** Touches a share until the chart shows its name: while a busy machine still adjusts the drawing, it misses touches. */
async function findShare(chart: Frame, across: number, down: number, name: string) {
  const shown = chart.locator(SHOWN_VALUE).getByText(name);
  for (let tries = 0; tries < 20 && !(await shown.isVisible()); tries += 1) {
    await touch(chart, across, down);
    await chart.waitForTimeout(500);
  }
  await shown.waitFor();
}

void test('every chart is drawn, and drawn again for another theme and after a reload', async (t) => {
  const { page } = await openApp(t, { path: '/?showcase' });
  const requests: Frame[] = [];
  page.on('request', (request) => requests.push(request.frame()));
  await page.evaluate(() => {
    globalThis.readyPages = 0;
    addEventListener('message', ({ data, source }: MessageEvent<{ text?: string }>) => {
      const frames = document.querySelectorAll<HTMLIFrameElement>('[data-testid=chart] iframe');
      const isChart = [...frames].some(({ contentWindow }) => contentWindow === source);
      globalThis.readyPages += Number(isChart && data.text === '{"id":"ready"}');
    });
  });
  await page.getByRole('button', { name: 'Графики' }).tap();
  const charts = await Promise.all(KINDS.map((kind) => openChart(page, kind)));
  for (const chart of charts) {
    assert.equal(await backgroundOf(chart), LIGHT);
    const fonts = await chart.evaluate(() => [...document.fonts].map(({ status }) => status));
    assert.deepEqual(fonts, ['loaded', 'loaded'], "the page has the app's font");
    // Screen readers also come to charts that nobody has scrolled to.
    await chart.getByRole('img', { name: /^График\. .*\d/ }).waitFor();
  }
  assert.equal(await page.evaluate(() => globalThis.readyPages), charts.length);

  await page.emulateMedia({ colorScheme: 'dark' });
  for (const chart of charts) {
    await chart.locator(`svg[style*="${DARK}"]`).waitFor();
    // A phone does the same when it had ended the page for lack of memory.
    await chart.evaluate(() => location.reload());
    await chart.locator(`svg[style*="${DARK}"]`).waitFor();
  }
  assert.ok(!requests.some((frame) => charts.includes(frame)), 'no chart has sent a request');

  await page.getByRole('button', { name: 'Назад' }).first().tap();
  await page.getByRole('heading', { name: 'Компоненты' }).waitFor();
  assert.ok(charts.every((chart) => chart.isDetached()));
});

void test('a press on a share shows the name of the creditor exactly as it is written', async (t) => {
  const { page } = await openApp(t, { path, width: 320 });
  const debts = await openChart(page, 'debts');
  await findShare(debts, 0.2, 0.5, 'Лизинг <b>«Ромашка»</b> & партнёры: ');
  const tiles = await openChart(page, 'tiles');
  await findShare(tiles, 0.9, 0.4, 'АО <i>Заря</i>: ');
});

void test('a chart takes nothing from outside for more than text, and draws all that it can', async (t) => {
  const { page } = await openApp(t, { path, expectedErrors: /Content Security Policy/ });
  const bars = await openChart(page, 'bars');
  // The app has no such chart yet. It takes its names from the places where the library expects HTML.
  await bars.evaluate(`{
    const name = '<i>Заря</i>';
    const xaxis = { type: 'category', categories: [name, name, name], labels: { formatter: '(x => x + "!")' } };
    const series = [{ name, data: [1, 2, 3] }, { name: 'Юг', data: [2, 3, 4] }];
    Chart.updateOptions({ chart: { type: 'line', width: 300, height: 200 }, legend: { show: true }, xaxis, series });
  }`);
  await bars.locator('.apexcharts-legend-text').getByText('<i>Заря</i>').waitFor();
  // After a tap, scenarios look at both themes, and for these the app draws its own chart again.
  await bars.locator('svg').first().hover();
  await bars.locator('.apexcharts-tooltip-title').getByText('<i>Заря</i>!').waitFor();

  // A drawing that follows another one is adjusted, too.
  await bars.locator('.apexcharts-xaxis-label[dx="10"]').first().waitFor({ state: 'attached' });

  const refused = await bars.evaluate<string>(`new Promise((resolve) => {
    addEventListener('securitypolicyviolation', ({ effectiveDirective }) => resolve(effectiveDirective));
    const picture = new Image();
    picture.onerror = () => setTimeout(resolve, 1000, 'nothing');
    picture.src = 'https://127.0.0.1:1/picture.png';
  })`);
  assert.equal(refused, 'img-src', 'the page may load nothing');

  const debts = await openChart(page, 'debts');
  await debts.evaluate('Chart.updateSeries([3, null, 1])');
  await debts.locator('[data\\:value="3"]').waitFor();
});

void test('the value under a finger can be read up to the edges of a small phone', async (t) => {
  const { page } = await openApp(t, { path, width: 320 });
  const revenue = await openChart(page, 'revenue');
  const value = revenue.locator('.apexcharts-tooltip.apexcharts-active');
  // A finger that rests shows the value, too. On iPhones, pages can't make such an event from a list.
  await revenue.evaluate(`{
    const target = document.querySelector('.apexcharts-series path');
    const { x, y } = target.getBoundingClientRect();
    const touches = [new Touch({ identifier: 1, target, clientX: x + 1, clientY: y + 1 })];
    const press = new TouchEvent('touchstart', { touches, changedTouches: touches, bubbles: true });
    delete globalThis.TouchEvent;
    target.dispatchEvent(press);
  }`);
  await value.getByText('январь, 2023').waitFor();
  for (const [across, month] of [
    [0.02, 'январь, 2023'],
    [0.5, 'апрель, 2024'],
    [0.98, 'июнь, 2025'],
  ] as const) {
    await touch(revenue, across, 0.8);
    await value.getByText(month).waitFor();
    await restingPlace(value);
    const isInside = await value.evaluate((box) => {
      const { left, right } = box.getBoundingClientRect();
      return left >= 0 && right <= innerWidth;
    });
    assert.ok(isInside, `the value of ${month} is cut off`);
  }
});

void test('a finger moves a line of which only a part is shown', async (t) => {
  const { page } = await openApp(t, { path });
  const chart = await openChart(page, 'line');
  // No screen has such a chart yet, so the scenario turns this one into it.
  await chart.evaluate(`{
    const data = Array.from({ length: 100 }, (_, x) => ({ x, y: x }));
    const toolbar = { show: false, tools: { pan: true }, autoSelected: 'pan' };
    const chart = { type: 'line', width: 300, height: 200, toolbar };
    const xaxis = { type: 'numeric', labels: { rotate: 0, formatter: '(x => Math.round(x))' } };
    Chart.updateOptions({ chart, xaxis, series: [{ name: 'x', data }] });
    Chart.zoomX(69, 99);
  }`);
  const first = chart.locator('.apexcharts-xaxis-label title').first();
  await first.getByText('69').waitFor({ state: 'attached' });
  // A real drag into a frame ends Chromium, so the page gets the events alone.
  const drag = (from: number, to: number) =>
    chart.evaluate(
      ([start, end]) => {
        const target = document.querySelector('svg')!;
        const send = (type: string, across: number) => {
          const clientX = innerWidth * across;
          const changedTouches = [new Touch({ identifier: 1, target, clientX, clientY: 100 })];
          const touches = type === 'touchend' ? [] : changedTouches;
          const init = { touches, changedTouches, bubbles: true };
          target.dispatchEvent(new TouchEvent(type, init));
        };
        send('touchstart', start);
        send('touchmove', (start + end) / 2);
        send('touchmove', end);
        send('touchend', end);
      },
      [from, to] as const,
    );
  await drag(0, 0.5);
  await first.getByText('54').waitFor({ state: 'attached' });
  await drag(0.9, 0);
  await first.getByText('69').waitFor({ state: 'attached' });
});
