import assert from 'node:assert/strict';
import { statSync } from 'node:fs';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { verifyPassport } from '../sandbox/world/identification';

import { chooseFile, PHOTOS } from './files';
import { leaveFor } from './gestures';
import { choosePin } from './pin';
import { allLoaded } from './rest';
import { confirm } from './sms';
import { openApp, type Visit } from './support';

const API = '/invest/api';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const press = (page: Page, name: string | RegExp) => button(page, name).tap();

const PAGES = ['Разворот с фотографией', 'Разворот с регистрацией'] as const;

/** Registers a new investor, and opens the identification as they would: by topping up. */
async function register(t: TestContext, visit: Visit) {
  const { page, sandbox } = await openApp(t, visit);
  await page.getByText('Регистрация', { exact: true }).tap();
  await page.getByLabel('Номер телефона', { exact: true }).fill('+7 999 123-45-67');
  await page.getByText('Получить код', { exact: true }).tap();
  await confirm(page, sandbox, 1);
  await page.getByLabel('Email', { exact: true }).fill('new@example.org');
  await page.getByText('Создать', { exact: true }).tap();
  await choosePin(page);
  await page.getByText('Пропустить обучение').tap();
  await button(page, 'Пополнить').first().tap();
  await page.getByText('Для прохождения идентификации').waitFor();
  return { page, sandbox, account: sandbox.world.accounts.at(-1)! };
}

async function uploadPassport(page: Page) {
  for (const [index, name] of PAGES.entries()) {
    await chooseFile(page, button(page, name), PHOTOS[index]);
  }
}

async function agree(page: Page, sandbox: Sandbox, codes: number) {
  for (const consent of [
    /ознакомился с правилами/,
    /налоговым резидентом/,
    /простой электронной/,
  ]) {
    await page.getByRole('switch', { name: consent }).tap();
  }
  await press(page, 'Продолжить');
  await confirm(page, sandbox, codes);
}

/** Pays at the bank, and goes back to the home screen, where the money is once the passport is verified. */
async function topUp(page: Page, { world, address }: Sandbox) {
  await page.getByLabel('Сумма').fill('5000');
  await press(page, 'Пополнить');
  await page.getByText('Открыть в мобильном приложении').waitFor();
  await fetch(`${address}/bank/payments/${world.sbpPayments[0]?.id}`, { method: 'POST' });
  assert.ok(verifyPassport(world));
  await page.getByRole('button', { name: 'Закрыть' }).last().tap();
  await button(page, 'Назад').last().tap();
  await page
    .getByText(/^5\s000,00\s₽$/)
    .first()
    .waitFor();
}

const countOf = ({ requests }: Sandbox, path: string) =>
  requests.filter((request) => request.path === API + path).length;

void test('a new investor is identified and tops up, whatever goes wrong on the way', async (t) => {
  const { page, sandbox, account } = await register(t, {
    expectedErrors: /500|413|ERR_EMPTY_RESPONSE|^FETCH |^SUBMIT |^FORM /,
  });
  const [main, address] = PAGES;

  // The platform doesn't take the first photo.
  const refusal = { status: 413, body: { detail: 'Слишком большой файл' }, times: 1 };
  sandbox.interfere(`POST ${API}/upload`, refusal);
  await chooseFile(page, button(page, main), PHOTOS[0]);
  await page.getByText('Ошибка загрузки файла: Слишком большой файл').waitFor();
  await chooseFile(page, button(page, address), PHOTOS[1]);
  const goOn = button(page, 'Продолжить как физ. лицо');
  assert.ok(await goOn.isDisabled());
  await chooseFile(page, button(page, `${main}, фото выбрано`), PHOTOS[0]);
  await page.getByText(/Ошибка загрузки файла/).waitFor({ state: 'detached' });

  // It refuses the passport once. The window in which the investor chose then no longer covers the reason.
  const reason = 'Попробуйте ещё раз';
  const body = { status: 'error', error: reason };
  sandbox.interfere(`POST ${API}/qualification/passport_upload`, { body, times: 1 });
  await press(page, 'Какой статус мне подойдет?');
  await page.getByRole('radio', { name: /физ\. лицо/ }).tap();
  await page.getByText(reason).waitFor();
  await goOn.tap();

  // The answer to the agreement is lost, although the platform has taken it.
  await page.getByRole('radio', { name: 'Агрессивная' }).tap();
  await page.getByText(/со стратегией "Агрессивная"/).waitFor();
  sandbox.interfere(`POST ${API}/qualification/agreement`, { lose: 'answer', times: 1 });
  await agree(page, sandbox, 2);

  // The investor looks for a document in another app.
  await chooseFile(page, button(page, /Высшее экономическое/));
  const chosen = button(page, /Высшее экономическое.*документ выбран/);
  await chosen.waitFor();
  await leaveFor(page, 300);
  await allLoaded(page, sandbox);
  await chosen.waitFor();
  await press(page, 'Продолжить');
  await topUp(page, sandbox);

  assert.equal(countOf(sandbox, '/qualification/agreement'), 1);
  // Nothing was uploaded twice, and everything as it was.
  assert.equal(countOf(sandbox, '/upload'), 3);
  const sizes = account.documents.map(({ content }) => content.length);
  assert.deepEqual(
    sizes,
    [PHOTOS[1], PHOTOS[0], PHOTOS[0]].map((file) => statSync(file).size),
  );
  const { type } = account.identification;
  assert.deepEqual([type, account.stage], [1, 41]);
  assert.equal(account.autoinvest.strategy, 'aggressive');
});

void test('a company is identified, after the passport of its director was uploaded', async (t) => {
  const { page, sandbox, account } = await register(t, {
    theme: 'dark',
    os: 'android',
    expectedErrors: /400/,
  });
  await uploadPassport(page);
  await press(page, 'Продолжить как юр. лицо');

  await page.getByLabel('Название компании или ИНН').tap();
  await page.getByRole('textbox', { name: 'Поиск' }).fill('хлебный');
  await press(page, /Хлебный двор.*Директор: Сорокина/);
  await page.getByText('Сорокина Анна Викторовна', { exact: true }).waitFor();
  await page.getByRole('switch').tap();
  const body = { confirm: ['Подтвердите ещё раз.'] };
  sandbox.interfere(`POST ${API}/qualification/company`, { status: 400, body, times: 1 });
  await press(page, 'Продолжить');
  await page.getByText('Подтвердите ещё раз').waitFor();
  await press(page, 'Продолжить');
  await press(page, 'Загрузить паспорт директора');

  // The old pages are gone, and the company is still chosen.
  await page.getByText('Для прохождения идентификации').waitFor();
  assert.ok(await button(page, 'Продолжить как юр. лицо').isDisabled());
  await uploadPassport(page);
  await press(page, 'Продолжить как юр. лицо');
  await page.getByText('Регистрация как юр. лицо').waitFor();
  await press(page, 'Продолжить');

  await agree(page, sandbox, 2);
  await topUp(page, sandbox);
  assert.equal(account.info.name, 'ООО «Хлебный двор»');
});

void test('the strategy of the agreement is there at once, and ends only after a question', async (t) => {
  const { page, sandbox } = await openApp(t, { path: `${SIGN_IN}?account=5021` });
  // With less, the app would ask for a top-up first.
  sandbox.world.accounts.find(({ info }) => info.id === 5021)!.money.free = 50_000;
  await choosePin(page);
  const follow = (route: string) =>
    page.evaluate((target) => {
      window.location.hash = `push=${target}`;
    }, route);
  await follow('autoinvest');
  await page.getByRole('link', { name: 'пройти тест' }).waitFor();
  await follow('qualification');
  await page.getByRole('radio', { name: 'Агрессивная' }).tap();
  await agree(page, sandbox, 1);
  await page.getByRole('heading', { name: /^Статус квалиф/ }).waitFor();
  await follow('autoinvest');
  await page.getByText('У вас активирована Агрессивная стратегия.').waitFor();

  await page.getByRole('tab', { name: 'Настройки' }).tap();
  await page.getByRole('switch', { name: 'Сейф', exact: true }).tap();
  await press(page, 'Сохранить');
  await page.getByText('Стратегия будет отключена').waitFor();
  await press(page, 'Отмена');
  await page.getByText('Стратегия будет отключена').waitFor({ state: 'detached' });
});

void test('an investor may prove their status later, and reads all of what that would bring', async (t) => {
  const { page } = await openApp(t, { path: `${SIGN_IN}?account=5031` });
  await choosePin(page);
  await button(page, 'Закрыть').last().tap();
  await button(page, 'Пополнить').first().tap();
  const offer = page.getByText(/^Экстра-кэшбек до.*квалификации$/).last();
  assert.ok(await offer.evaluate((text) => text.scrollHeight <= text.clientHeight));
  await page.getByRole('radio', { name: /^Я планирую/ }).tap();
  await press(page, 'Продолжить');
  // The top-up comes next, and the way back stays open.
  await press(page, 'Шаг 3, пройден');
  await page.getByRole('heading', { name: /^Статус квалиф/ }).waitFor();
  assert.equal(await offer.count(), 0);
});

void test('the windows that ask for the passport lead to it, and never open again once it is verified', async (t) => {
  const { page, sandbox } = await openApp(t, { path: `${SIGN_IN}?account=5000` });
  const account = sandbox.world.accounts.find(({ info }) => info.id === 5000);
  await choosePin(page);
  await page.getByRole('tab', { name: 'Рынок' }).tap();
  await button(page, /RU000A/)
    .first()
    .tap();
  await press(page, 'Инвестировать');
  await press(page, 'Начать идентификацию');
  await uploadPassport(page);
  await press(page, 'Продолжить как физ. лицо');
  await page.getByText('Консервативная').waitFor();
  await press(page, 'Назад');

  const window = page.getByText('Проверка паспортных данных не завершена');
  await press(page, 'Инвестировать');
  await window.waitFor();
  await button(page, 'Закрыть').last().tap();
  await window.waitFor({ state: 'detached' });

  const body = JSON.stringify({ account: 5000 });
  await fetch(`${sandbox.address}/sandbox/verify-passport`, { method: 'POST', body });
  assert.ok(account?.identification.isVerified);
  await leaveFor(page, 90);
  await allLoaded(page, sandbox);
  await press(page, 'Инвестировать');
  await page.getByLabel('Сумма', { exact: true }).waitFor();
  assert.equal(await page.getByRole('dialog').count(), 0);
});

void test('a qualified investor is thanked, and the ground is named', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN, theme: 'dark' });
  await choosePin(page);
  await press(page, /^Настройки/);
  await press(page, /^Квалификация/);
  await page.getByText(/^Благодарим за подтверждение статуса/).waitFor();
  await page.getByText(/^Депозитные, металлические счета/).waitFor();
  await press(page, 'Отлично');
  await page.getByText(/^Благодарим/).waitFor({ state: 'detached' });
});
