import type { Locator, Page } from 'playwright-core';

import { showHome, withApp } from './tools/app';
import type { Benchmark, Costs } from './tools/benchmark';
import { countDrawings, watchDrawings } from './tools/drawings';
import { measureInBrowser } from './tools/measureInBrowser';
import { openPhone } from './tools/phone';

/** Opens a tab of autoinvest in the app itself, and measures there. */
const inTab = (tab: string, measure: (page: Page) => Promise<Costs>) =>
  withApp(async (browser, address) => {
    const page = await openPhone(browser);
    await watchDrawings(page);
    await showHome(page, address);
    await page.evaluate((id) => (location.hash = `push=autoinvest?tab_id=${id}`), tab);
    await page.getByText('Прогноз').waitFor();
    await page.waitForTimeout(1500);
    return measure(page);
  });

/** Returns how often these parts of the page are drawn while something happens. */
async function drawingsDuring(page: Page, parts: Locator, act: () => Promise<unknown>) {
  const count = async () => {
    const counts = (await parts.all()).map((part) => countDrawings(page, part));
    return (await Promise.all(counts)).reduce((sum, one) => sum + one, 0);
  };
  const before = await count();
  await act();
  await page.waitForTimeout(500);
  return (await count()) - before;
}

const SLIDER = '[data-testid="rail"]';

export const benchmark: Benchmark[] = [
  {
    name: 'Drawings of other sliders for a step of one in the calculator, against its own',
    limit: 0,
    measure: () =>
      inTab('calculator', async (page) => {
        const term = page.getByRole('slider', { name: 'Срок инвестиций' });
        const own = page.locator(SLIDER).filter({ has: term });
        const others = page.locator(SLIDER).filter({ hasNot: term });
        const step = async (way: number) => {
          const { x, y, width, height } = (await term.boundingBox())!;
          const devtools = await page.context().newCDPSession(page);
          const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', left?: number) =>
            devtools.send('Input.dispatchTouchEvent', {
              type,
              touchPoints:
                left === undefined ? [] : [{ x: x + width / 2 + left, y: y + height / 2 }],
            });
          await touch('touchStart', 0);
          await touch('touchMove', way / 2);
          await touch('touchMove', way);
          await touch('touchEnd');
        };
        const baseline = await drawingsDuring(page, own, () => step(-40));
        return { ours: await drawingsDuring(page, others, () => step(-40)), baseline };
      }),
  },
  {
    name: 'Drawings of the limits for ratings for a letter typed in the Safe, against that field',
    limit: 0,
    measure: () =>
      inTab('settings', async (page) => {
        await page.getByRole('switch', { name: 'Сейф', exact: true }).tap();
        const field = page.getByRole('textbox', { name: 'Сумма в Сейфе' });
        const rows = page.getByRole('button', { name: /^Рейтинг/ });
        const own = page.locator('div').filter({ has: field }).last();
        const baseline = await drawingsDuring(page, own, () => field.press('5'));
        return { ours: await drawingsDuring(page, rows, () => field.press('7')), baseline };
      }),
  },
  {
    name: 'First drawing of the whole PRO form, against 18 plain rows of five texts',
    limit: 5,
    measure: () => measureInBrowser('bench/entries/proForm.tsx'),
  },
];
