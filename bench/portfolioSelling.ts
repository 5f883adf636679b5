import type { Page } from 'playwright-core';

import { showHome, withApp } from './tools/app';
import type { Benchmark } from './tools/benchmark';
import { watchDrawings } from './tools/drawings';
import { openPhone } from './tools/phone';

const CONTRACTS = 5000;

/** The account that has so many. */
const INVESTOR = 4071;

const TICK = '[role=checkbox][aria-label^="Выбрать "]:not([aria-label="Выбрать все"])';
const STEP = '[role=button][aria-label^="Увеличить: "]';

/**
 * Runs in the page. Returns how many of the things were drawn anew to which these controls belong. `levels` tells how far
 * up from its control the element of such a thing is.
 */
const countDrawn = ([control, levels]: [string, number]) =>
  [...document.querySelectorAll(control)].filter((element) => {
    let whole: Element | null = element;
    for (let level = 0; level < levels; level += 1) {
      whole = whole?.parentElement ?? null;
    }
    return globalThis.drawings.some((drawn) => drawn && whole?.contains(drawn));
  }).length;

/** Chooses contracts for a sale with all of them loaded, presses a control of the third one, and counts what is drawn. */
const pressThird = (control: string, counted: [string, number]) =>
  withApp(async (browser, address, world) => {
    const investor = world.accounts.find(({ info }) => info.id === INVESTOR)!;
    investor.contracts.forEach((contract) => Object.assign(contract, { status: 'active' }));
    const page: Page = await openPhone(browser);
    await watchDrawings(page);
    // The platform gives all contracts at once, which would otherwise take 250 pages.
    await page.route(/portfolio\/loans\?/, (route) =>
      route.continue({ url: route.request().url().replace('limit=20', `limit=${CONTRACTS}`) }),
    );
    await showHome(page, `${address}?account=${INVESTOR}`);
    await page.getByRole('tab', { name: 'Портфель' }).tap();
    await page.getByRole('button', { name: 'Продать все активы' }).tap();
    await page.locator(TICK).nth(5).waitFor();
    await page.waitForTimeout(3000);
    await page.evaluate(() => void (globalThis.drawings = []));
    await page.locator(control).nth(2).tap();
    await page.waitForTimeout(1500);
    const ours = await page.evaluate(countDrawn, counted);
    return { ours, baseline: 1 };
  });

export const benchmark: Benchmark[] = [
  {
    name: `Cards drawn anew when one of ${CONTRACTS} contracts is ticked for a sale`,
    limit: 2,
    measure: () => pressThird(TICK, [TICK, 2]),
  },
  {
    name: `Steppers drawn anew for a new price of one of ${CONTRACTS} contracts`,
    limit: 1,
    measure: () => pressThird(STEP, [STEP, 1]),
  },
];
