import type { Browser } from 'playwright-core';

import { startSandbox } from '../sandbox/server';
import { launchBrowser } from '../scripts/browser';
import { build } from '../scripts/build';

import { middleRound, type Benchmark } from './tools/benchmark';
import { buildPage } from './tools/bundle';

const ROUNDS = 11;

const SCREEN = { width: 390, height: 844 };

/** How much slower a cheap phone is than the machines this runs on. */
const SLOWDOWN = 4;

/** The first screen changes by itself after a while, which must not pass for its answer. */
const PATIENCE = 5000;

/** Gives the time from opening the page until a touch has changed the text of the element. */
async function timeToAnswer(browser: Browser, address: string, testID: string): Promise<number> {
  // A context of its own has nothing cached, as after an install.
  const context = await browser.newContext({ viewport: SCREEN, isMobile: true, hasTouch: true });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await page.goto(address, { waitUntil: 'commit' });
  const selector = `[data-testid="${testID}"]`;
  const shown = await page.waitForFunction(
    (target) => document.querySelector(target)?.textContent,
    selector,
  );
  const text = await shown.jsonValue();
  const [time] = await Promise.all([
    page.waitForFunction(
      ([target, before]) =>
        document.querySelector(target)?.textContent !== before && performance.now(),
      [selector, text] as const,
      { timeout: PATIENCE },
    ),
    page.touchscreen.tap(SCREEN.width / 2, SCREEN.height / 2),
  ]);
  const answered = Number(await time.jsonValue());
  await context.close();
  return answered;
}

export const benchmark: Benchmark = {
  name: 'Time until the first screen answers, against an empty page',
  limit: 3,
  async measure() {
    const app = await startSandbox({ webRoot: await build('web') });
    const empty = await startSandbox({ webRoot: await buildPage('bench/entries/emptyApp.tsx') });
    const browser = await launchBrowser();
    try {
      return await middleRound(ROUNDS, async () => ({
        ours: await timeToAnswer(browser, app.address, 'login-slides'),
        baseline: await timeToAnswer(browser, empty.address, 'empty-app'),
      }));
    } finally {
      await browser.close();
      await Promise.all([app.stop(), empty.stop()]);
    }
  },
};
