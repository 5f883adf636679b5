import type { Browser } from 'playwright-core';

import { startSandbox } from '../sandbox/server';
import { launchBrowser } from '../scripts/browser';
import { build } from '../scripts/build';

import { middleRound, type Benchmark } from './tools/benchmark';
import { buildPage } from './tools/bundle';
import { openPhone, SCREEN, slowDown } from './tools/phone';

const ROUNDS = 11;

/** Milliseconds to wait for an answer. Later, the first screen changes by itself, which must not count as one. */
const PATIENCE = 5000;

/** Returns the time from opening the page until a touch has changed the text of the element. */
async function timeToAnswer(browser: Browser, address: string, testID: string): Promise<number> {
  const page = await openPhone(browser);
  await slowDown(page);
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
  await page.context().close();
  return answered;
}

type Define = (factory: (...args: unknown[]) => unknown, ...rest: unknown[]) => void;

declare global {
  // eslint-disable-next-line no-var
  var evaluated: { count: number; time: number };
  // eslint-disable-next-line no-var, no-underscore-dangle -- the bundler's name
  var __d: Define;
}

/** Runs in the page before the bundle: counts the modules whose code runs, and how long that takes in all. */
function watchModules() {
  globalThis.evaluated = { count: 0, time: 0 };
  let depth = 0;
  let define: Define;
  Object.defineProperty(globalThis, '__d', {
    get: () => define,
    set: (original: Define) => {
      define = (factory, ...rest) => {
        original(
          (...args) => {
            const start = performance.now();
            globalThis.evaluated.count += 1;
            depth += 1;
            const result = factory(...args);
            depth -= 1;
            globalThis.evaluated.time += depth === 0 ? performance.now() - start : 0;
            return result;
          },
          ...rest,
        );
      };
    },
  });
}

/** Counts the modules that run before the first screen. It does so outside the rounds, which it would slow down. */
async function describeModules(browser: Browser, address: string, testID: string) {
  const page = await openPhone(browser);
  await page.addInitScript(watchModules);
  await page.goto(address);
  await page.getByTestId(testID).waitFor();
  const { count, time } = await page.evaluate(() => globalThis.evaluated);
  await page.context().close();
  return `${count} modules run before it, in ${Math.round(time)} ms without the slowdown`;
}

const firstScreen = (name: string, limit: number, query = ''): Benchmark => ({
  name,
  limit,
  async measure() {
    const app = await startSandbox({ webRoot: await build('web') });
    const empty = await startSandbox({ webRoot: await buildPage('bench/entries/emptyApp.tsx') });
    const browser = await launchBrowser();
    const address = `${app.address}/${query}`;
    try {
      const costs = await middleRound(ROUNDS, async () => ({
        ours: await timeToAnswer(browser, address, 'login-slides'),
        baseline: await timeToAnswer(browser, empty.address, 'empty-app'),
      }));
      return { ...costs, note: await describeModules(browser, address, 'login-slides') };
    } finally {
      await browser.close();
      await Promise.all([app.stop(), empty.stop()]);
    }
  },
});

export const benchmark = [
  firstScreen('Time until the first screen answers, against an empty page', 3.2),
  firstScreen(
    'Time until the first screen answers with crash reports, against an empty page',
    3.5,
    '?reports',
  ),
];
