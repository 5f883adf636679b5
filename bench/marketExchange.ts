import type { Page } from 'playwright-core';

import { pull } from '../e2e/gestures';
import type { Order } from '../sandbox/world/orderBook';
import { findBook } from '../sandbox/world/orders';

import { showHome, withApp } from './tools/app';
import { middleRound, type Benchmark } from './tools/benchmark';
import { watchDrawings } from './tools/drawings';
import { openPhone, slowDown } from './tools/phone';

const LOAN = 30_005;

const ROUNDS = 7;

/** Milliseconds in which an order for a pressed price should take another count. */
const PATIENCE = 500;

const LEVEL = '[aria-label^="Заявки на продажу по цене"]';
const FIELD = 'input[aria-label="Контрактов на покупку"]';

async function openMarket(page: Page, address: string) {
  await showHome(page, address);
  await page.evaluate((loan) => {
    window.location.hash = `push=company?loan_id=${loan}&tab_id=dom`;
  }, LOAN);
  await page.locator(LEVEL).first().waitFor();
  await page.waitForTimeout(2000);
}

/** Runs in the page, and returns the time from a press on a price until the order's first field is drawn. */
function timeToField([level, field]: [string, string]) {
  const start = performance.now();
  document.querySelector<HTMLElement>(level)!.click();
  return new Promise<number>((resolve) => {
    const look = () =>
      document.querySelector(field)
        ? resolve(performance.now() - start)
        : void requestAnimationFrame(look);
    look();
  });
}

/** Runs in the page, and tells drawings of other parts of the order window from those that belong to a typed digit. */
function countForeign(field: string) {
  const form = document.querySelector(field)!.closest('[aria-modal]')!;
  const lineOf = (title: string) =>
    [...form.querySelectorAll('div')].findLast(({ textContent }) => textContent === title)!
      .parentElement!.parentElement!;
  const price = form.querySelector('input[aria-label="Цена"]');
  // The fields stand side by side with the totals and the buttons.
  let fields = price!.parentElement!;
  while (!fields.contains(document.querySelector(field))) {
    fields = fields.parentElement!;
  }
  const own = [...fields.children].filter((part) => !part.contains(price));
  own.push(lineOf('Эффективная ставка'));
  const drawn = globalThis.drawings.filter((one) => one && form.contains(one));
  const foreign = drawn.filter((one) => !own.some((part) => part.contains(one!)));
  return {
    ours: foreign.length,
    baseline: drawn.length - foreign.length,
    note: foreign.map((one) => one!.textContent).join(' | '),
  };
}

declare global {
  /** How often the state has been read from the app's store so far. */
  // eslint-disable-next-line no-var
  var looks: number;
}

/** Runs in the page before the app, and counts in `looks` how often components and others read the store's state. */
function watchStore() {
  let store: typeof globalThis.store;
  globalThis.looks = 0;
  Object.defineProperty(globalThis, 'store', {
    get: () => store,
    set(made: NonNullable<typeof store>) {
      const { getState } = made;
      made.getState = () => {
        globalThis.looks += 1;
        return getState();
      };
      store = made;
    },
  });
}

/** How often components may look at the store after a purchase. */
const LOOKS = 8000;

/** How many prices the order book of the last benchmark has. */
const LEVELS = 200;

const makeOrder = (_: unknown, index: number): Order => ({
  id: index,
  side: index % 2 === 0 ? 'sell' : 'buy',
  price: 1 + (index % 2 === 0 ? 1 : -1) * (index + 1) * 0.001,
  count: 10,
  date: '2026-01-01T10:00:00+03:00',
});

export const benchmark: Benchmark[] = [
  {
    name: `Time until an order for a pressed price is drawn, against ${PATIENCE} ms`,
    limit: 1,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await openPhone(browser);
        await openMarket(page, address);
        await slowDown(page);
        return middleRound(ROUNDS, async () => {
          const ours = await page.evaluate(timeToField, [LEVEL, FIELD] as [string, string]);
          await page.waitForTimeout(2000);
          await page.getByRole('button', { name: 'Отмена' }).tap();
          await page.locator(FIELD).waitFor({ state: 'detached' });
          await page.waitForTimeout(500);
          return { ours, baseline: PATIENCE };
        });
      }),
  },
  {
    name: 'Drawings for a typed digit outside of the field and the figures of an order, against those inside',
    limit: 0,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await openPhone(browser);
        await watchDrawings(page);
        await openMarket(page, address);
        await page.evaluate(timeToField, [LEVEL, FIELD] as [string, string]);
        await page.locator(FIELD).fill('2');
        await page.waitForTimeout(2000);
        await page.evaluate(() => void (globalThis.drawings = []));
        await page.locator(FIELD).press('5');
        await page.waitForTimeout(2000);
        return page.evaluate(countForeign, FIELD);
      }),
  },
  {
    name: `Looks of components at the store after a purchase, against ${LOOKS}`,
    limit: 1,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await openPhone(browser);
        await page.addInitScript(watchStore);
        await openMarket(page, address);
        await page.evaluate(timeToField, [LEVEL, FIELD] as [string, string]);
        await page.waitForTimeout(2000);
        const before = await page.evaluate(() => globalThis.looks);
        await page.getByRole('button', { name: 'Купить' }).last().tap();
        await page.getByText(/успешно приобретены/).waitFor();
        await page.waitForTimeout(3000);
        const ours = (await page.evaluate(() => globalThis.looks)) - before;
        return { ours, baseline: LOOKS, note: `${ours} looks` };
      }),
  },
  {
    name: `Prices drawn anew when one of ${LEVELS} has changed, against 1`,
    limit: 1,
    measure: () =>
      withApp(async (browser, address, world) => {
        const book = findBook(String(LOAN), world.accounts[0], world)!;
        book.orders = Array.from({ length: LEVELS }, makeOrder);
        const page = await openPhone(browser);
        await watchDrawings(page);
        await openMarket(page, address);
        book.orders[LEVELS / 2]!.count = 5;
        await page.evaluate(() => void (globalThis.drawings = []));
        await pull(page, 200);
        await page.waitForTimeout(3000);
        const ours = await page.evaluate(
          () =>
            new Set(
              globalThis.drawings.flatMap((one) => one?.closest('[aria-label^="Заявки на"]') ?? []),
            ).size,
        );
        return { ours, baseline: 1 };
      }),
  },
];
