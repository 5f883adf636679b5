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

/** How many companies are looked at. */
const COMPANIES = 7;

/** The button that opens a company, and a text that comes with its facts. */
const FACTS: [string, string] = ['О компании', 'Информация о компании'];

/** Runs in the page, and returns the time from a press on the button with this name until a text is there. */
function timeToText([name, text]: [string, string]) {
  const buttons = [...document.querySelectorAll<HTMLElement>('[role="button"]')];
  const start = performance.now();
  buttons.find(({ textContent }) => textContent === name)?.click();
  return new Promise<number>((resolve) => {
    const look = () =>
      document.body.textContent?.includes(text)
        ? resolve(performance.now() - start)
        : void requestAnimationFrame(look);
    look();
  });
}

export const benchmark: Benchmark[] = [
  {
    name: `Time until the facts of a company are shown, against ${PATIENCE} ms`,
    limit: 1,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await openPhone(browser);
        await showHome(page, address);
        await page.getByRole('tab', { name: 'Рынок' }).tap();
        await slowDown(page);
        let card = 0;
        // Each round opens another company, of which the phone knows nothing yet.
        return middleRound(COMPANIES, async () => {
          await page.locator(CARD).nth(card).tap();
          card += 1;
          await page.waitForTimeout(2000);
          const ours = await page.evaluate(timeToText, FACTS);
          await page.getByRole('button', { name: 'Назад' }).tap();
          await page.getByText(FACTS[1]).waitFor({ state: 'detached' });
          await page.waitForTimeout(500);
          return { ours, baseline: PATIENCE };
        });
      }),
  },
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
