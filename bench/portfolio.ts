import type { Page } from 'playwright-core';

import { SIGN_IN, startSandbox } from '../sandbox/server';
import { launchBrowser } from '../scripts/browser';
import { build } from '../scripts/build';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';

import { middleRound, type Benchmark, type Costs } from './tools/benchmark';
import { enterPin, openPhone, signInBy, slowDown } from './tools/phone';

const ROUNDS = 11;

/** Milliseconds in which the portfolio should show its loans. */
const PATIENCE = 500;

/** The account with 5,000 contracts. */
const INVESTOR = 4071;

/** A status that the app doesn't know. Each drawing of a card logs an error about it, and so can be counted. */
const STATUS = 'counted';

const card = '[aria-expanded]';

const showTab = (page: Page, name: string) => page.getByRole('tab', { name }).tap();

/** Shows the loans of an investor in the app itself, and measures there. */
async function inPortfolio(measure: (page: Page) => Promise<Costs>): Promise<Costs> {
  const { world, address, stop } = await startSandbox({ webRoot: await build('web') });
  const browser = await launchBrowser();
  try {
    const investor = world.accounts.find(({ info }) => info.id === INVESTOR)!;
    investor.onboarding.steps = Object.values(OnboardingStepKey);
    investor.contracts.forEach((contract) => Object.assign(contract, { status: STATUS }));
    const page = await openPhone(browser);
    await page.addLocatorHandler(page.getByText('Не сейчас'), (link) => link.tap());
    await signInBy(page, `${address}${SIGN_IN}?account=${INVESTOR}`);
    await enterPin(page, 'Введите новый PIN-код');
    await enterPin(page, 'Подтвердите PIN-код');
    await showTab(page, 'Портфель');
    await page.locator(card).first().waitFor();
    return await measure(page);
  } finally {
    await browser.close();
    await stop();
  }
}

/** Runs in the page, and returns the time from a press on the tab until the cards are there. */
function timeToCards([tab, target]: readonly [string, string]) {
  // The last tab stays in sight until the new one is drawn, and may have such elements, too.
  const old = new Set(document.querySelectorAll(target));
  const start = performance.now();
  const all = [...document.querySelectorAll<HTMLElement>('[role=tab]')];
  all.find(({ textContent }) => textContent === tab)?.click();
  return new Promise<number>((resolve) => {
    const look = () =>
      [...document.querySelectorAll(target)].some((one) => !old.has(one))
        ? resolve(performance.now() - start)
        : void requestAnimationFrame(look);
    look();
  });
}

export const benchmark: Benchmark[] = [
  {
    name: `Time until the portfolio shows loans that the phone has, against ${PATIENCE} ms`,
    limit: 1,
    measure: () =>
      inPortfolio(async (page) => {
        await slowDown(page);
        return middleRound(ROUNDS, async () => {
          await showTab(page, 'Главная');
          await page.getByText('События').waitFor();
          await page.waitForTimeout(500);
          const ours = await page.evaluate(timeToCards, ['Портфель', card] as const);
          return { ours, baseline: PATIENCE };
        });
      }),
  },
  {
    name: 'Cards drawn anew when one of the portfolio is opened, against 2',
    limit: 1,
    measure: () =>
      inPortfolio(async (page) => {
        let drawings = 0;
        page.on('console', (message) => {
          drawings += message.text().startsWith('getContractProgressBarProps') ? 1 : 0;
        });
        const cards = page.locator(card);
        const open = async (index: number) => {
          await page.waitForTimeout(500);
          drawings = 0;
          await cards.nth(index).tap();
          await page.getByText('EAD').waitFor();
          await page.waitForTimeout(500);
          return drawings;
        };
        // Opening the second card closes the first one, so that two cards are drawn anew.
        await open(2);
        return { ours: await open(1), baseline: 2 };
      }),
  },
];
