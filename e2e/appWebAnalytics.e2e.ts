import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openApp, until } from './support';

void test('the web analytics hear which screens a visitor sees, and how far they get', async (t) => {
  const { page, sandbox } = await openApp(t);
  const { analytics } = sandbox.world;
  const reported = (what: string) =>
    until(`${what} is reported`, () => JSON.stringify(analytics).includes(what));
  const valuesOf = (wanted: string) =>
    analytics
      .filter(({ command }) => command === wanted)
      .map(({ values: [value] }) => String(value).replace(sandbox.address, ''));

  await reported('/invest/application');
  await page.getByText('Вход', { exact: true }).tap();
  await page.getByLabel('Номер телефона', { exact: true }).fill('9260000058');
  await page.getByText('Продолжить', { exact: true }).tap();
  await reported('login-password');
  await reported('phone-input');
  assert.deepEqual(valuesOf('hit'), [
    '/invest/application',
    '/invest/application/login-phone',
    '/invest/application/login-password',
  ]);
  assert.deepEqual(valuesOf('reachGoal'), ['guest-investor--phone-input']);
});
