import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { Sandbox } from '../sandbox/server';

export const codeWindow = (page: Page) =>
  page.getByText('Введите код подтверждения из SMS или PUSH');

/** Types a code into the window for it, once that takes it: digits that are typed while it still slides in would be lost. */
export async function typeCode(page: Page, code: string) {
  await page.getByLabel('Код подтверждения').and(page.locator(':focus')).waitFor();
  await page.keyboard.type(code, { delay: 20 });
}

/** Types the latest code from SMS into its window. `sent` is how many codes the platform must have sent by now. */
export async function confirm(page: Page, { world }: Sandbox, sent: number) {
  await codeWindow(page).waitFor();
  assert.equal(world.sms.length, sent);
  await typeCode(page, world.sms.at(-1)?.code ?? '');
  await codeWindow(page).waitFor({ state: 'detached' });
}
