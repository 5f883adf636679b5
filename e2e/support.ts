import { join } from 'node:path';
import { after, type TestContext } from 'node:test';

import type { Browser, Page } from 'playwright-core';

import { type Sandbox, startSandbox } from '../sandbox/server';
import { launchBrowser } from '../scripts/browser';
import { build } from '../scripts/build';
import { ROOT } from '../scripts/processes';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';

export type Visit = {
  theme?: 'light' | 'dark';
  os?: 'ios' | 'android';
  /** Of the phone's screen, in points. */
  width?: number;
  path?: string;
  /** Matches the errors that belong to the scenario; any other one in the page fails it. */
  expectedErrors?: RegExp;
  /** Leaves the offer of notifications open, which comes after the first sign-in; else it is declined at once. */
  keepsOffer?: boolean;
  /** Tours lead the investor around; else they have seen them already. */
  hasTours?: boolean;
};

const PATIENCE = 10_000;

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
    path = '/',
    expectedErrors,
    keepsOffer,
    hasTours,
  }: Visit = {},
): Promise<{ page: Page; sandbox: Sandbox }> {
  browser ??= launchBrowser();
  const sandbox = await startSandbox({ webRoot: process.env.WEB_ROOT ?? (await build('web')) });
  if (!hasTours) {
    sandbox.world.accounts.forEach(({ onboarding }) => onboarding.steps.push(...TOUR_STEPS));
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
  // What TypeScript runs through puts calls of this into functions that a scenario runs in the page.
  await phone.addInitScript('globalThis.__name ??= (named) => named');
  // A busy machine is never idle, and lists wait for that before they ask for a further page.
  await phone.addInitScript('delete globalThis.requestIdleCallback');
  const page = await phone.newPage();
  if (!keepsOffer) {
    // A tap would scroll to a window that is still on its way. It may also go at that moment, with its screen.
    await page.addLocatorHandler(page.getByText('Не сейчас'), (link) =>
      link.dispatchEvent('click', undefined, { timeout: 1000 }).catch(() => {}),
    );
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

  test.after(async () => {
    // The types of Node 20 lack it.
    const { passed } = test as TestContext & { passed: boolean };
    try {
      if (!passed || errors.length > 0) {
        const file = join(screenshotFolder, `${test.name.replaceAll(/\W+/g, '-')}.png`);
        await page.screenshot({ path: file });
        test.diagnostic(`"${test.name}" ended like this: ${file}`);
      }
      await phone.close();
    } finally {
      // Also when the browser has died: the test would wait for the sandbox for ever.
      await sandbox.stop();
    }
    if (errors.length > 0) {
      throw new Error(`The page reported errors:\n${errors.join('\n')}`);
    }
  });

  const address = new URL(path, sandbox.address);
  address.searchParams.set('os', os);
  await page.goto(address.href);
  return { page, sandbox };
}

/** Settles once the phone's storage has taken everything in; it takes its time. */
export const allStored = (page: Page) =>
  page.waitForFunction(async () => {
    const { held = [], pending = [] } = await navigator.locks.query();
    return held.length + pending.length === 0;
  });
