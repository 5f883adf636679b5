import assert from 'node:assert/strict';
import { test } from 'node:test';

import { bundle } from '../bench/tools/bundle';
import { SIGN_IN } from '../sandbox/server';
import { SANDBOX_PASSWORD } from '../sandbox/world/world';
import { expoEnvironment } from '../scripts/build';
import { run } from '../scripts/processes';

import { choosePin, enterPin, PIN, tabs } from './pin';
import { letAppWork } from './rest';
import { codeWindow, typeCode, confirm } from './sms';
import { openApp, until } from './support';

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
  await until('the outage is reported', () => reasons().includes('server-unavailable'));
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

void test('an error that nothing catches is reported, even if the app has only begun to start', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: '/?reports',
    expectedErrors: /a late fault|an early fault/,
  });
  const isReported = (fault: string) =>
    until(`${fault} is reported`, () => JSON.stringify(sandbox.world.crashReports).includes(fault));

  await page.getByTestId('login-slides').waitFor();
  await page.evaluate(() => void Promise.reject(new Error('a late fault')));
  await isReported('a late fault');

  await page.addInitScript(() => {
    const find = document.getElementById.bind(document);
    document.getElementById = (id) => {
      if (id === 'root') {
        throw new Error('an early fault');
      }
      return find(id);
    };
  });
  await page.reload();
  await isReported('an early fault');
});

void test('an Android phone reports an error at the start, though its build lacks parts of the SDK', async () => {
  const app = await bundle('bench/entries/failingApp.ts', 'android-script');
  const reportsAddress = `https://${'0'.repeat(32)}@reports.example/1`;
  const config = await run('expo', ['config', '--type', 'public', '--json'], {
    env: { ...expoEnvironment(), CRASH_REPORTS_DSN: reportsAddress },
  });
  const phone = ['--import', 'tsx', 'bench/tools/phoneStart.ts', app, 'no screen', config];
  await assert.rejects(
    run('node', phone),
    /^Sent to the crash reports: .*\n.*"type":"event".*\n.*a fault at the start/m,
  );
});

/** Runs in the page, and reports each line of its console with all that is in it, the fields of errors included. */
function noteLines() {
  const { noteLine } = globalThis as unknown as { noteLine: (line: string) => void };
  const withFields = (_: string, value: unknown) =>
    value instanceof Error
      ? { ...(value as object), text: `${value.stack}`, cause: value.cause }
      : value;
  for (const method of ['debug', 'info', 'warn', 'error'] as const) {
    const write = console[method];
    console[method] = (...details: unknown[]) => {
      noteLine(JSON.stringify(details, withFields));
      write(...details);
    };
  }
}

/** The secrets that the investor types in the scenario below. The code comes by SMS. */
const TYPED = {
  password: 'dandelion-4711',
  passport: '4510998877',
  account: '40817810000000424242',
};

void test('failing answers that repeat what was sent bring no secret into the log, reports, analytics or addresses', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: '/?reports&showcase=form',
    expectedErrors: /./,
  });
  const { crashReports, analytics, sms, accounts } = sandbox.world;
  accounts[0].password = TYPED.password;
  const lines: string[] = [];
  await page.exposeFunction('noteLine', (line: string) => lines.push(line));
  await page.addInitScript(noteLines);
  await page.reload();
  const press = (name: string) => page.getByRole('button', { name, exact: true }).tap();
  /** Takes a step that the platform answers with an error and everything that was sent. */
  async function failAt(route: string, status: number, step: () => Promise<unknown>) {
    sandbox.interfere(route, { status, echo: true, times: 1 });
    const answer = page.waitForResponse((response) => response.status() === status);
    await step();
    await (await answer).finished();
  }
  const typeLatestCode = () => typeCode(page, sms.at(-1)?.code ?? '');

  await page.getByLabel('Пароль', { exact: true }).fill(TYPED.password);
  for (const [status, secret] of [
    [400, TYPED.passport],
    [500, TYPED.account],
  ] as const) {
    await page.getByLabel('Телефон', { exact: true }).fill(secret);
    await failAt('POST /invest/api/token/', status, () => press('Войти'));
  }
  await page.goto(`${sandbox.address}/?reports`);

  await press('Вход');
  await page.getByLabel('Номер телефона', { exact: true }).fill('9160000017');
  await press('Продолжить');
  await page.getByLabel('Пароль', { exact: true }).fill(TYPED.password);
  await failAt('POST /invest/api/sms/send_code', 500, () => press('Войти'));
  await press('Войти');
  await codeWindow(page).waitFor();
  await failAt('POST /invest/api/sms/verify_code', 400, typeLatestCode);
  await codeWindow(page).waitFor({ state: 'detached' });
  await press('Войти');
  await codeWindow(page).waitFor();
  await failAt('GET /invest/api/account/details', 500, async () => {
    await typeLatestCode();
    await choosePin(page);
  });

  await letAppWork(page);

  const addresses = sandbox.requests.map(({ path, query }) => [path, query]);
  const told = JSON.stringify([lines, crashReports, analytics, addresses, page.url()]);
  assert.ok(crashReports.length > 0 && lines.length > 0);
  const tokens = sandbox.requests.flatMap(({ headers }) => headers.authorization?.slice(7) ?? []);
  assert.ok(tokens.length > 0);
  for (const secret of [...Object.values(TYPED), PIN, ...sms.map(({ code }) => code), ...tokens]) {
    const found = new RegExp(`.{80}(?<![\\w-])${secret}(?![\\w-])`).exec(told);
    assert.equal(found?.[0], undefined);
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
  await until('the phone has registered twice', () => registeredDevices.length >= 2);
  const [first, second] = registeredDevices;
  assert.ok(first?.device_uuid);
  assert.deepEqual(second, first);
  assert.deepEqual(crashReports, []);
});
