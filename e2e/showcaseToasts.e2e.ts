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
