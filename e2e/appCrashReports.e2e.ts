import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';
import { SANDBOX_PASSWORD } from '../sandbox/world/world';

import { choosePin, enterPin, PIN, tabs } from './pin';
import { confirm } from './sms';
import { openApp } from './support';

void test('a crash report names the reason and the investor, but no password, PIN, code or token', async (t) => {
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

  const reasons = () => crashReports.map(({ content }) => String(content.fingerprint));
  while (!reasons().includes('server-unavailable')) {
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
  for (const secret of [SANDBOX_PASSWORD, 'from-the-address', PIN, code, ...tokens]) {
    // Only whole words count: "investor_1017" contains the password, and an id may contain the digits of the PIN.
    const whole = new RegExp(`(?<![\\w-])${secret}(?![\\w-])`);
    assert.equal(
      texts.find((text) => whole.test(text)),
      undefined,
    );
  }
});

void test('the phone registers at the platform by the same id, however often the app starts', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  const { crashReports, registeredDevices } = sandbox.world;
  await choosePin(page);
  await page.reload();
  await page.getByText('Введите PIN-код').waitFor();
  await enterPin(page, PIN);
  await tabs(page).waitFor();
  while (registeredDevices.length < 2) {
    await page.waitForTimeout(50);
  }
  const [first, second] = registeredDevices;
  assert.ok(first?.device_uuid);
  assert.deepEqual(second, first);
  assert.deepEqual(crashReports, []);
});
