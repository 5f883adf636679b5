import { test } from 'node:test';

import { openApp } from './support';

void test('a toast lets the screen below be used, and goes away when it is tapped', async (t) => {
  const { page } = await openApp(t, { path: '/?showcase=blocks' });
  await page.getByText('Успех', { exact: true }).tap();
  const toast = page.getByText('Заявка принята', { exact: true });
  await toast.waitFor();
  await page.getByText('Сведения', { exact: true }).tap();
  const other = page.getByText('Платёж придёт завтра', { exact: true });
  await other.waitFor();
  await toast.tap();
  await toast.waitFor({ state: 'detached' });
  await other.waitFor();
});

void test("a toast doesn't cover the buttons at the bottom of a sheet", async (t) => {
  const { page } = await openApp(t, { path: '/?showcase=windows' });
  await page.getByText('Шторка', { exact: true }).tap();
  const close = page.getByRole('button', { name: 'Закрыть шторку' });
  await close.waitFor();
  await page.evaluate(() => {
    const toast = { title: 'Не удалось', lifetime: 600_000 };
    globalThis.store?.dispatch({ type: 'tq/toasts/add', toast });
  });
  await page.getByText('Не удалось', { exact: true }).waitFor();
  await close.tap();
  await close.waitFor({ state: 'detached' });
});
