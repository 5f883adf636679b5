import type { Page } from 'playwright-core';

import { makeIssued } from '../sandbox/world/loanRequests';

import { showHome, withApp } from './tools/app';
import { middleRound, type Benchmark, type Costs } from './tools/benchmark';
import { watchDrawings } from './tools/drawings';
import { openPhone, slowDown } from './tools/phone';

const ROUNDS = 11;

const LOANS = 3000;

/** Milliseconds in which the list should show its loans. */
const PATIENCE = 500;

/** Only loan requests tell how much is collected. The home screen, which lies below, has cards, too. */
const PROGRESS = '[aria-label^="Собрано"]';
const CARD = `[aria-expanded]:has(${PROGRESS})`;

const makeLoans = () => Array.from({ length: LOANS }, (_, number) => makeIssued(number));

/** Runs in the page, and returns the time from a tap on a notification that leads to the list until its cards are there. */
function timeToCards(card: string) {
  const start = performance.now();
  window.location.hash = 'push=all-loan-requests';
  return new Promise<number>((resolve) => {
    const look = () =>
      document.querySelector(card)
        ? resolve(performance.now() - start)
        : void requestAnimationFrame(look);
    look();
  });
}

/** Shows all issued loans in the app itself, and measures there. `prepare` gets the page before it opens the app. */
const inLoans = (
  measure: (page: Page) => Promise<Costs>,
  prepare: (page: Page) => Promise<unknown> = async () => {},
) =>
  withApp(async (browser, address, world) => {
    world.loanRequests = makeLoans();
    const page = await openPhone(browser);
    await prepare(page);
    await showHome(page, address);
    await page.evaluate(timeToCards, CARD);
    return measure(page);
  });

/** Returns how many cards were drawn since `globalThis.drawings` was emptied. */
const countCards = (page: Page) =>
  page.evaluate(
    (card) => new Set(globalThis.drawings.flatMap((one) => one?.closest(card) ?? [])).size,
    CARD,
  );

export const benchmark: Benchmark[] = [
  {
    name: `Time until ${LOANS} issued loans are shown that the phone has, against ${PATIENCE} ms`,
    limit: 1,
    measure: () =>
      inLoans(async (page) => {
        await slowDown(page);
        return middleRound(ROUNDS, async () => {
          await page.getByRole('button', { name: 'Назад' }).tap();
          await page.getByText('События').waitFor();
          await page.waitForTimeout(500);
          return { ours: await page.evaluate(timeToCards, CARD), baseline: PATIENCE };
        });
      }),
  },
  {
    name: `Cards drawn anew when one of ${LOANS} issued loans is opened, against 2`,
    limit: 1,
    measure: () =>
      inLoans(async (page) => {
        const open = async (index: number) => {
          await page.waitForTimeout(1500);
          await page.evaluate(() => void (globalThis.drawings = []));
          await page.locator(CARD).nth(index).tap();
          await page.getByText('EAD').waitFor();
          await page.waitForTimeout(500);
          return countCards(page);
        };
        // Opening the second card closes the first one, so that two cards are drawn anew.
        await open(2);
        return { ours: await open(1), baseline: 2 };
      }, watchDrawings),
  },
];
