import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';
import { SANDBOX_PASSWORD } from '../sandbox/world/world';

import { choosePin, enterPin, tabs } from './pin';
import { confirm } from './sms';
import { openApp } from './support';

void test('an error in the running app is reported by its reason, and without what lets one in', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: '/?reports&access_token=from-the-address',
    expectedErrors: /503|account_device/,
  });
  const { crashReports, sms } = sandbox.world;
  sandbox.interfere('POST /invest/api/account/device/register', { status: 503, times: 1 });
  await page.getByText('Вход', { exact: true }).tap();
  await page.getByLabel('Номер телефона', { exact: true }).fill('9160000017');
  await page.getByText('Продолжить', { exact: true }).tap();
  await page.getByLabel('Пароль', { exact: true }).fill(SANDBOX_PASSWORD);
  await page.getByText('Войти', { exact: true }).tap();
  await confirm(page, sandbox, 1);
  await choosePin(page);

  const groups = () => crashReports.map(({ content }) => String(content.fingerprint));
  while (!groups().includes('server-unavailable')) {
    await page.waitForTimeout(50);
  }
  const code = sms[0]?.code ?? '';
  const texts: string[] = [];
  JSON.stringify(crashReports, (_, value) => {
    texts.push(typeof value === 'string' ? value : '');
    return value as unknown;
  });
  assert.ok(texts.includes('investor_1017'));
  const tokens = sandbox.requests.flatMap(({ headers }) => headers.authorization?.slice(7) ?? []);
  assert.ok(tokens.length > 0);
  for (const secret of [SANDBOX_PASSWORD, 'from-the-address', '8642', code, ...tokens]) {
    // The investor's name for the reports begins with the password, and ids are made of digits.
    const whole = new RegExp(`(?<![\\w-])${secret}(?![\\w-])`);
    assert.equal(
      texts.find((text) => whole.test(text)),
      undefined,
    );
  }
});

void test('the platform knows the phone by one name, however often the app starts', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  const { crashReports, registeredDevices } = sandbox.world;
  await choosePin(page);
  await page.reload();
  await page.getByText('Введите PIN-код').waitFor();
  await enterPin(page, '8642');
  await tabs(page).waitFor();
  while (registeredDevices.length < 2) {
    await page.waitForTimeout(50);
  }
  const [first, second] = registeredDevices;
  assert.ok(first?.device_uuid);
  assert.deepEqual(second, first);
  assert.deepEqual(crashReports, []);
});
