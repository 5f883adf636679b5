import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { Sandbox } from '../sandbox/server';

export const codeWindow = (page: Page) =>
  page.getByText('Введите код подтверждения из SMS или PUSH');

/** Types the code that has just come, as the phone would; so many have come by now. */
export async function confirm(page: Page, { world }: Sandbox, sent: number) {
  await codeWindow(page).waitFor();
  assert.equal(world.sms.length, sent);
  await page.keyboard.type(world.sms.at(-1)?.code ?? '', { delay: 20 });
  await codeWindow(page).waitFor({ state: 'detached' });
}
