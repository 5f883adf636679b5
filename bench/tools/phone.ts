import type { Browser, Page } from 'playwright-core';

import { launchBrowser } from '../../scripts/browser';

export const SCREEN = { width: 390, height: 844 };

/** How much slower a cheap phone is than the machines this runs on. */
const SLOWDOWN = 4;

/** Charts are drawn in frames. A process of their own would run at full speed in a page that is slowed down. */
export const launchPhones = () => launchBrowser(['--disable-site-isolation-trials']);

/** Opens a page on a new phone that has nothing cached, as after an install. */
export async function openPhone(browser: Browser): Promise<Page> {
  const phone = await browser.newContext({ viewport: SCREEN, isMobile: true, hasTouch: true });
  // Functions of this file that run in the page call `__name`, because the compiler (tsx) adds that to them.
  await phone.addInitScript('globalThis.__name ??= (named) => named');
  return phone.newPage();
}

/** Signs in by a link, and answers the question that follows. */
export async function signInBy(page: Page, link: string) {
  await page.goto(link);
  await page.getByRole('alertdialog').getByRole('button', { name: 'Войти' }).click();
}

/** Types the PIN that the page with this title asks for. */
export async function enterPin(page: Page, title: string) {
  await page.getByText(title).waitFor();
  for (const digit of '8642') {
    await page.getByRole('button', { name: digit, exact: true }).tap();
  }
}

/** Makes the page run as slowly as on a cheap phone. */
export async function slowDown(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
}
