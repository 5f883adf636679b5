import type { Page } from 'playwright-core';

import { allStored } from './support';

/** The PIN that every investor in the scenarios chooses. */
export const PIN = '8642';

/** The tab of the market, which only a signed-in investor sees. */
export const tabs = (page: Page) => page.getByRole('tab', { name: 'Рынок', exact: true });

/** The line above the pad that asks for the PIN. */
export const pinPad = (page: Page) => page.getByText('Введите PIN-код', { exact: true });

export async function enterPin(page: Page, pin: string) {
  for (const digit of pin) {
    await page.getByRole('button', { name: digit, exact: true }).tap();
  }
}

/** Sets up the investor's PIN, and waits until the phone has stored it. */
export async function choosePin(page: Page) {
  for (const step of ['Введите новый PIN-код', 'Подтвердите PIN-код']) {
    await page.getByText(step).waitFor();
    await enterPin(page, PIN);
  }
  await tabs(page).waitFor();
  await allStored(page);
}
