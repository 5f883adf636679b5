import type { Browser, Page } from 'playwright-core';

import { SIGN_IN, startSandbox } from '../../sandbox/server';
import type { World } from '../../sandbox/world/world';
import { build } from '../../scripts/build';
import { OnboardingStepKey } from '../../src/state/onboarding/stepKeys';

import type { Costs } from './benchmark';
import { enterPin, launchPhones, signInBy } from './phone';

/** Starts the app for an investor who has seen all tours, and returns what `measure` gives. */
export async function withApp(
  measure: (browser: Browser, address: string, world: World) => Promise<Costs>,
) {
  const { address, world, stop } = await startSandbox({ webRoot: await build('web') });
  const steps = Object.values(OnboardingStepKey);
  world.accounts.forEach(({ onboarding }) => onboarding.steps.push(...steps));
  const browser = await launchPhones();
  try {
    return await measure(browser, address + SIGN_IN, world);
  } finally {
    await browser.close();
    await stop();
  }
}

/** Matches the end of an amount in roubles, such as "0,55 ₽". */
export const MONEY = String.raw`\d,\d\d\s₽`;

/** Signs in and waits until the home screen has come to rest. */
export async function showHome(page: Page, address: string) {
  await signInBy(page, address);
  await enterPin(page, 'Введите новый PIN-код');
  await enterPin(page, 'Подтвердите PIN-код');
  await page.getByText('Не сейчас').tap();
  await page.getByText(new RegExp(MONEY)).first().waitFor();
  await page.waitForTimeout(3000);
}
