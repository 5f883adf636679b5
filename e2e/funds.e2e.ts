import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import type { Interference } from '../sandbox/interference';
import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { accountDetails } from '../sandbox/world/accountDetails';

import { choosePin } from './pin';
import { scanSavedFile, scanScreen } from './qrCode';
import { allLoaded, holdAnswer, letAppWork, watchRequests } from './rest';
import { openApp, type Visit } from './support';

const REQUEST = 'POST /invest/api/account/sbp/request';

const amountField = (page: Page) => page.getByRole('textbox', { name: 'Сумма' });

const pressTopUp = (page: Page) =>
  page.getByRole('button', { name: 'Пополнить', exact: true }).tap();

/** Without `exact`, this would also find the window that tells of a saved code. */
const qrWindow = (page: Page) => page.getByRole('dialog', { name: 'QR-код', exact: true });

const goBack = (page: Page) => page.getByRole('button', { name: 'Назад' }).last().tap();

/** Signs in, and opens the screen for topping up from the home screen. */
async function openTopUp(t: TestContext, visit: Visit = {}) {
  const app = await openApp(t, { path: SIGN_IN, ...visit });
  await choosePin(app.page);
  await pressTopUp(app.page);
  await amountField(app.page).waitFor();
  return app;
}

/** Waits until the home screen shows what the account has now. */
async function seeBalance(page: Page, { world }: Sandbox) {
  const { total } = accountDetails(world.accounts[0]).balance;
  const sum = total.toLocaleString('ru-RU', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
  await page.getByText(`${sum} ₽`).first().waitFor();
}

/** Pays on the bank's page, and returns to the app. */
async function pay(bank: Page) {
  await bank.getByText('Итого: 5 025,00 ₽').waitFor();
  await bank.getByRole('button', { name: 'Оплатить' }).tap();
  await bank.getByText('Платеж оплачен').waitFor();
  await bank.close();
}

void test("an investor tops up in the bank's app, and comes back to a balance that has grown", async (t) => {
  const { page, sandbox } = await openTopUp(t);
  const { money } = sandbox.world.accounts[0];
  const before = money.free;
  await page.getByRole('button', { name: 'Как пополнить через СБП?' }).tap();
  await page.getByText('Понятно').tap();
  await amountField(page).fill('5000');
  await page.getByText('25,00 ₽', { exact: true }).waitFor();
  await pressTopUp(page);
  await page.getByRole('button', { name: 'Поделиться' }).tap();
  const list = page.getByRole('alertdialog', { name: 'Поделиться ссылкой' });
  await list.waitFor();
  assert.equal(await qrWindow(page).count(), 0);
  await list.getByRole('button').tap();
  const [bank] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('button', { name: 'Открыть в мобильном приложении' }).tap(),
  ]);
  await pay(bank);
  assert.equal(money.free, before + 5000);

  await page.keyboard.press('Escape');
  await qrWindow(page).waitFor({ state: 'detached' });
  await goBack(page);
  await seeBalance(page, sandbox);
});

void test('an investor saves a QR code, and pays by it with another phone', async (t) => {
  const { page, sandbox } = await openTopUp(t, { theme: 'dark', os: 'android' });
  await page.getByRole('button', { name: '5 000 ₽' }).tap();
  await pressTopUp(page);
  const link = await scanScreen(page);
  assert.equal(await scanSavedFile(page), link);
  await page.getByText('QR-код сохранен в загрузки').waitFor();
  await page.getByRole('button', { name: 'Закрыть' }).last().tap();

  const bank = await page.context().newPage();
  await bank.goto(link);
  await pay(bank);
  await page.keyboard.press('Escape');
  await qrWindow(page).waitFor({ state: 'detached' });
  await goBack(page);
  await seeBalance(page, sandbox);
});

void test('an investor reads and copies where to transfer money, and saves the code for it an hour later', async (t) => {
  const { page, sandbox } = await openTopUp(t);
  const { invest } = accountDetails(sandbox.world.accounts[0]);
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByRole('tab', { name: 'Пополнить переводом' }).tap();
  await page.getByRole('button', { name: 'Показать реквизиты' }).tap();
  const purpose = `Пополнение счета инвестора ${invest.public_id}, без НДС`;
  for (const text of [invest.account, purpose]) {
    await page.getByText(text).tap();
    assert.equal(await page.evaluate(() => navigator.clipboard.readText()), text);
  }

  // The first access token is worth nothing by now, for the platform as well as for the app.
  const later = Date.now() + 3_600_000;
  t.mock.method(Date, 'now', () => later);
  await page.clock.setFixedTime(later);
  await page.getByRole('button', { name: 'Показать QR-код' }).tap();
  const details = await scanScreen(page);
  assert.match(details, new RegExp(`PersonalAcc=${invest.account}.*Purpose=${purpose}`));
  assert.equal(await scanSavedFile(page), details);
});

void test('after a refusal and a lost answer, the investor tries again with the same amount', async (t) => {
  const { page, sandbox } = await openTopUp(t, {
    expectedErrors: /Failed to load resource|FORM SUBMIT|^FETCH /,
  });
  await amountField(page).fill('1234,5');
  const unexpected = 'Непредвиденная ошибка';
  const failures: [text: string, how: Interference][] = [
    ['Сегодня это много', { status: 400, body: { amount: ['Сегодня это много.'] } }],
    [unexpected, { lose: 'answer' }],
    ['Банк не отвечает', { body: { status: 'error', error: 'Банк не отвечает.' } }],
    [unexpected, { status: 500 }],
  ];
  for (const [text, how] of failures) {
    const undo = sandbox.interfere(REQUEST, how);
    await pressTopUp(page);
    await page.getByText(text).waitFor();
    undo();
  }
  sandbox.interfere(REQUEST, { status: 503, times: 1 });
  await pressTopUp(page);
  await page.getByText('ведутся технические работы').waitFor();
  await page.getByRole('button', { name: 'Повторить' }).tap();
  await pressTopUp(page);
  await qrWindow(page).waitFor();
  assert.equal(sandbox.world.sbpPayments.at(-1)?.amount, 1234.5);
});

void test('an investor never meets the QR code of an earlier visit', async (t) => {
  const { page, sandbox } = await openTopUp(t);
  const { hold, release } = holdAnswer();
  sandbox.interfere(REQUEST, { hold, times: 1 });
  await amountField(page).fill('5000');
  await pressTopUp(page);
  await goBack(page);
  await pressTopUp(page);
  await amountField(page).waitFor();
  release();
  // An old code would have opened within this time.
  await allLoaded(page, sandbox);
  assert.equal(await qrWindow(page).count(), 0);

  await pressTopUp(page);
  await qrWindow(page).waitFor();
  // A tapped notification leads away while the code is still open.
  await page.evaluate(() => (location.hash = 'push=market'));
  await page.getByRole('tab', { name: 'Главная' }).tap();
  await pressTopUp(page);
  await amountField(page).waitFor();
  await letAppWork(page);
  assert.equal(await qrWindow(page).count(), 0);
  assert.equal(await amountField(page).inputValue(), '5000');
});

void test('the next account gets neither the QR code nor the amount of the one before', async (t) => {
  const { page, sandbox } = await openTopUp(t);
  const { hold, release } = holdAnswer();
  sandbox.interfere(REQUEST, { hold });
  await amountField(page).fill('5000');
  await pressTopUp(page);
  await goBack(page);
  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByText('Мультидоступ', { exact: true }).tap();
  await page.getByRole('button', { name: 'Громова Вера Ильинична' }).tap();
  await page.getByText('Аккаунт успешно изменен').waitFor();
  await pressTopUp(page);
  await amountField(page).waitFor();
  release();
  await allLoaded(page, sandbox);
  assert.equal(await qrWindow(page).count(), 0);
  assert.equal(await amountField(page).inputValue(), '');
});

void test('the screen asks for its configuration and the latest balance when it opens, and for nothing twice', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, keepsOffer: true });
  await choosePin(page);
  await page.getByText('Не сейчас').tap();
  await seeBalance(page, sandbox);
  await allLoaded(page, sandbox);
  const newRequests = watchRequests(page, sandbox);
  await pressTopUp(page);
  await amountField(page).waitFor();
  assert.deepEqual((await newRequests()).map(({ path }) => path).sort(), [
    '/invest/api/account/details',
    '/invest/api/account/sbp/configuration',
  ]);
});
