import { test } from 'node:test';

import { openApp } from './support';

void test('a toast lies over the screen, takes no touch beside it, and goes at a tap', async (t) => {
  const { page } = await openApp(t, { path: '/?showcase=blocks' });
  const add = page.getByText('Успех', { exact: true });
  await add.tap();
  const toast = page.getByText('Заявка принята', { exact: true });
  await toast.waitFor();
  await page.getByText('Сведения', { exact: true }).tap();
  const other = page.getByText('Платёж придёт завтра', { exact: true });
  await other.waitFor();
  await toast.tap();
  await toast.waitFor({ state: 'detached' });
  await other.waitFor();
});
