import type { Page } from 'playwright-core';

import { allStored } from './support';

/** Something that only a signed-in investor sees. */
export const tabs = (page: Page) => page.getByRole('tab', { name: 'Рынок' });

export async function enterPin(page: Page, pin: string) {
  for (const digit of pin) {
    await page.getByRole('button', { name: digit, exact: true }).tap();
  }
}

/** Goes through the set-up of the PIN 8642, until the phone has stored it. */
export async function choosePin(page: Page) {
  for (const step of ['Введите новый PIN-код', 'Подтвердите PIN-код']) {
    await page.getByText(step).waitFor();
    await enterPin(page, '8642');
  }
  await tabs(page).waitFor();
  await allStored(page);
}
