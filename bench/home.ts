import type { Browser, Page } from 'playwright-core';

import { MONEY, showHome, withApp } from './tools/app';
import { middleRound, type Benchmark } from './tools/benchmark';
import { countDrawings, countDrawingsOutside, watchDrawings } from './tools/drawings';
import { enterPin, openPhone, signInBy, slowDown } from './tools/phone';

const ROUNDS = 5;

/** Shows the home screen, and counts drawings from the start. */
async function watchHome(browser: Browser, address: string): Promise<Page> {
  const page = await openPhone(browser);
  await watchDrawings(page);
  await showHome(page, address);
  return page;
}

/** Returns the time from the answer with the balance until the balance can be read. */
async function timeToBalance(browser: Browser, address: string): Promise<number> {
  const page = await openPhone(browser);
  await signInBy(page, address);
  await enterPin(page, 'Введите новый PIN-код');
  await slowDown(page);
  await enterPin(page, 'Подтвердите PIN-код');
  const shown = await page.waitForFunction((money) => {
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const answer = answers.find(({ name }) => name.endsWith('/account/details'));
    // Only the text above the button "Вывести" counts, because the events below it have amounts, too.
    const [header] = document.body.textContent.split('Вывести');
    return answer && new RegExp(money).test(header!) && performance.now() - answer.responseEnd;
  }, MONEY);
  const time = Number(await shown.jsonValue());
  await page.context().close();
  return time;
}

export const benchmark: Benchmark[] = [
  {
    name: 'Drawings in 5 s of a home screen left alone, against those until it stood',
    limit: 0,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await watchHome(browser, address);
        // After five seconds on the screen, the cashback card counts as seen. It loses its badge then, and so does the tab.
        await page.getByRole('tab', { name: 'Главная', exact: true }).waitFor();
        await page.waitForTimeout(1000);
        const before = await countDrawings(page);
        await page.waitForTimeout(5000);
        return { ours: (await countDrawings(page)) - before, baseline: before };
      }),
  },
  {
    name: "Drawings of the home screen's header for a further page of events, against its first",
    limit: 0,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await watchHome(browser, address);
        const header = page
          .locator('div')
          .filter({ has: page.getByRole('button', { name: 'Настройки' }) })
          .filter({ has: page.getByRole('button', { name: 'Вывести' }) })
          .last();
        const before = await countDrawings(page, header);
        const next = page.waitForResponse(/\/account\/notifications\/.*offset=100/);
        const isThere = next.then(() => true);
        const pause = () => page.waitForTimeout(100).then(() => false);
        while (!(await Promise.race([isThere, pause()]))) {
          await page.mouse.move(180, 500);
          await page.mouse.wheel(0, 2000);
        }
        await page.waitForTimeout(1000);
        return { ours: (await countDrawings(page, header)) - before, baseline: before };
      }),
  },
  {
    name: 'Drawings of balance and events for letters typed in the search, against their first',
    limit: 0,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await watchHome(browser, address);
        const part = (...texts: (string | RegExp)[]) =>
          texts.reduce((found, hasText) => found.filter({ hasText }), page.locator('div')).last();
        const parts = [part('Инвестиционный счет', 'Вывести'), part(/Сегодня|Вчера/, '₽')];
        const count = async () =>
          (await Promise.all(parts.map((one) => countDrawings(page, one)))).reduce((a, b) => a + b);
        await page.getByRole('button', { name: 'Поиск' }).tap();
        await page.getByText('Начните вводить').waitFor();
        await page.waitForTimeout(1000);
        const before = await count();
        await page.getByRole('textbox', { name: 'Поиск' }).pressSequentially('счет');
        await page.getByText('Пополнить счет', { exact: true }).waitFor();
        return { ours: (await count()) - before, baseline: before };
      }),
  },
  {
    name: 'Drawings of a playing slide besides its bar, against those until it played',
    limit: 0,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await watchHome(browser, address);
        await page
          .getByRole('button', { name: /новая история/ })
          .first()
          .tap();
        await page.getByRole('heading', { name: 'Пополните счет' }).waitFor();
        await page.waitForTimeout(1500);
        const bar = page.getByLabel('Слайд');
        const before = await countDrawingsOutside(bar);
        await page.waitForTimeout(3000);
        return { ours: (await countDrawingsOutside(bar)) - before, baseline: before };
      }),
  },
  {
    name: 'Time from the answer with the balance until that stands, against 500 ms',
    limit: 1,
    measure: () =>
      withApp(async (browser, address) => {
        const costs = await middleRound(ROUNDS, async () => ({
          ours: await timeToBalance(browser, address),
          baseline: 500,
        }));
        return { ...costs, note: `${Math.round(costs.ours)} ms on a cheap phone` };
      }),
  },
];
