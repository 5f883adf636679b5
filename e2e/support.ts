import assert from 'node:assert/strict';
import { join } from 'node:path';
import { after, type TestContext } from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';

import type { Browser, Page } from 'playwright-core';

import { SIGN_IN, type Sandbox, startSandbox } from '../sandbox/server';
import { launchBrowser } from '../scripts/browser';
import { build } from '../scripts/build';
import { ROOT } from '../scripts/processes';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';

import { watchAccessibility } from './accessibility';

export type Visit = {
  theme?: 'light' | 'dark';
  os?: 'ios' | 'android';
  /** The width of the phone's screen in points. */
  width?: number;
  /** How much larger than designed the phone's owner wants texts. */
  textScale?: number;
  path?: string;
  /** Errors in the page that belong to the scenario. Any other error fails it. */
  expectedErrors?: RegExp;
  /** Keeps the offer of notifications open that comes after the first sign-in. Otherwise it is declined at once. */
  keepsOffer?: boolean;
  /** Shows the tours to the investor. Otherwise the investor has seen them all before. */
  hasTours?: boolean;
  /** Offers the welcome test to investors who haven't taken it. Otherwise all of them have a recommended strategy. */
  hasWelcomeTest?: boolean;
};

/** Milliseconds that a scenario waits for anything in the page before it fails. */
export const PATIENCE = 30_000;

const TOUR_STEPS = Object.values(OnboardingStepKey);

let browser: Promise<Browser> | undefined;

after(async () => (await browser)?.close());

const screenshotFolder = join(ROOT, 'dist', 'e2e');

/** Opens the app on a phone of its own with a sandbox of its own, both of which end with the test. */
export async function openApp(
  test: TestContext,
  {
    theme = 'light',
    os = 'ios',
    width = 375,
    textScale = 1,
    path = '/',
    expectedErrors,
    keepsOffer,
    hasTours,
    hasWelcomeTest,
  }: Visit = {},
): Promise<{ page: Page; sandbox: Sandbox }> {
  browser ??= launchBrowser();
  const sandbox = await startSandbox({ webRoot: process.env.WEB_ROOT ?? (await build('web')) });
  if (!hasTours) {
    sandbox.world.accounts.forEach(({ onboarding }) => onboarding.steps.push(...TOUR_STEPS));
  }
  if (!hasWelcomeTest) {
    sandbox.world.accounts.forEach(({ onboarding }) => {
      onboarding.recommended_strategy ??= 'balanced';
    });
  }
  const phone = await (
    await browser
  ).newContext({
    viewport: { width, height: 812 },
    isMobile: true,
    hasTouch: true,
    colorScheme: theme,
    locale: 'ru-RU',
    timezoneId: 'Europe/Moscow',
  });
  phone.setDefaultTimeout(PATIENCE);
  // Functions that a scenario runs in the page call `__name`, because the compiler (tsx) adds that to them.
  await phone.addInitScript('globalThis.__name ??= (named) => named');
  // Lists wait for an idle moment before they load the next page, and a busy test machine may have none.
  await phone.addInitScript('delete globalThis.requestIdleCallback');
  const page = await phone.newPage();
  if (!keepsOffer) {
    // The link gets a click, because a tap would scroll to the window while that still slides in.
    // The window may also close at this moment, together with its screen, which is no error.
    await page.addLocatorHandler(page.getByText('Не сейчас'), (link) =>
      link.dispatchEvent('click', undefined, { timeout: 1000 }).catch(() => {}),
    );
  }

  if (process.env.SLOWDOWN) {
    const devtools = await phone.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: Number(process.env.SLOWDOWN) });
  }

  const errors: string[] = [];
  const note = (error: string) => {
    if (!expectedErrors?.test(error)) {
      errors.push(error);
    }
  };
  page.on('pageerror', (error) => note(`${error.stack}`));
  page.on('console', (message) => {
    if (message.type() === 'error') {
      note(`${message.text()} ${message.location().url}`);
    }
  });

  const look = await watchAccessibility(page, theme, (fault) => errors.push(fault));

  test.after(async () => {
    // Node's types don't know `passed` yet.
    const { passed } = test as TestContext & { passed: boolean };
    try {
      if (passed) {
        await look();
      }
      if (!passed || errors.length > 0) {
        const file = join(screenshotFolder, `${test.name.replaceAll(/\W+/g, '-')}.png`);
        await page.screenshot({ path: file });
        test.diagnostic(`"${test.name}" ended like this: ${file}`);
      }
      await phone.close();
    } finally {
      // The sandbox must stop even if the browser has crashed. Otherwise the test would never end.
      await sandbox.stop();
    }
    if (errors.length > 0) {
      throw new Error(`The page reported errors:\n${errors.join('\n')}`);
    }
  });

  const address = new URL(path, sandbox.address);
  address.searchParams.set('os', os);
  address.searchParams.set('text', String(textScale));
  await page.goto(address.href);
  if (path.startsWith(SIGN_IN)) {
    await acceptLink(page);
  }
  return { page, sandbox };
}

/** Answers the question that follows every sign-in link. */
export const acceptLink = (page: Page) =>
  page
    .getByRole('alertdialog', { name: 'Вход по ссылке' })
    .getByRole('button', { name: 'Войти' })
    .click();

/** Waits until something is true that no element of the page tells. */
export async function until(what: string, isTrue: () => boolean | Promise<boolean>) {
  const end = performance.now() + PATIENCE;
  while (!(await isTrue())) {
    assert.ok(performance.now() < end, `Waited in vain until ${what}`);
    await pause(50);
  }
}

/** Waits until the phone has stored everything, which takes longer than showing it. */
export const allStored = (page: Page) =>
  // Playwright's `waitForFunction` would take the promise itself for a yes.
  until('everything is stored', () =>
    page.evaluate(async () => {
      const { held = [], pending = [] } = await navigator.locks.query();
      return held.length + pending.length === 0;
    }),
  );
