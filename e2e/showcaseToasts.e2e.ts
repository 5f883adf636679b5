import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openApp } from './support';

/** Shows a toast that stays until it is tapped. */
async function showToast(page: Page, title: string) {
  await page.evaluate((text) => {
    const toast = { title: text, lifetime: 600_000 };
    globalThis.store?.dispatch({ type: 'tq/toasts/add', toast });
  }, title);
  const toast = page.getByText(title, { exact: true });
  await toast.waitFor();
  return toast;
}

void test('a toast lets the screen below be used, and goes away when it is tapped', async (t) => {
  const { page } = await openApp(t, { path: '/?showcase=blocks' });
  const warn = page.getByText('Внимание', { exact: true });
  await warn.waitFor();
  const toast = await showToast(page, 'Заявка принята');
  const other = await showToast(page, 'Платёж придёт завтра');
  await warn.tap();
  await page.getByText('Договор ещё не подписан заёмщиком').waitFor();
  await toast.tap();
  await toast.waitFor({ state: 'detached' });
  await other.waitFor();
});

void test("a toast doesn't cover the buttons at the bottom of a sheet", async (t) => {
  const { page } = await openApp(t, { path: '/?showcase=windows' });
  await page.getByText('Шторка', { exact: true }).tap();
  const close = page.getByRole('button', { name: 'Закрыть шторку' });
  await close.waitFor();
  await showToast(page, 'Не удалось');
  await close.tap();
  await close.waitFor({ state: 'detached' });
});
