import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { Sandbox } from '../sandbox/server';

export const codeWindow = (page: Page) =>
  page.getByText('Введите код подтверждения из SMS или PUSH');

/** Types the latest code from SMS into its window. `sent` is how many codes the platform must have sent by now. */
export async function confirm(page: Page, { world }: Sandbox, sent: number) {
  await codeWindow(page).waitFor();
  assert.equal(world.sms.length, sent);
  // Digits that are typed while the window still slides in would be lost.
  await page.getByLabel('Код подтверждения').and(page.locator(':focus')).waitFor();
  await page.keyboard.type(world.sms.at(-1)?.code ?? '', { delay: 20 });
  await codeWindow(page).waitFor({ state: 'detached' });
}
