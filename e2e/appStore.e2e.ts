import assert from 'node:assert/strict';
import { test } from 'node:test';

import { allStored, openApp } from './support';

void test('after a restart the phone remembers the settings, and no longer shows old toasts', async (t) => {
  const { page } = await openApp(t);
  await page.getByTestId('login-slides').waitFor();
  await page.evaluate(() => {
    const { store } = globalThis;
    store?.dispatch({ type: 'tq/account/UPDATE_SHARED_SETTINGS', value: { theme: 'dark' } });
    store?.dispatch({ type: 'tq/toasts/add', toast: { title: 'Готово' } });
  });
  await allStored(page);
  await page.reload();
  await page.getByTestId('login-slides').waitFor();
  const state = await page.evaluate(() => globalThis.store?.getState());
  assert.deepEqual(state?.shared_settings, { theme: 'dark' });
  assert.deepEqual(state?.toasts, { collection: { items: [] } });
});
