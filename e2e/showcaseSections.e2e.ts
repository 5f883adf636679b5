import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openApp } from './support';

void test('each section of the showcase opens, and leads back to the menu', async (t) => {
  const { page } = await openApp(t, { path: '/?showcase' });
  const menu = page.getByRole('heading', { name: 'Компоненты' });
  await menu.waitFor();
  const sections = await page.getByRole('button').allInnerTexts();
  assert.ok(sections.length > 10);
  for (const title of sections) {
    await page.getByRole('button', { name: title, exact: true }).tap();
    await page.getByRole('heading', { name: title, exact: true }).waitFor();
    await page.getByRole('button', { name: 'Назад' }).first().tap();
    await menu.waitFor();
  }
});
