import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';
import { formatAmountText } from '../src/utils/format/numbers';

import { leaveFor } from './gestures';
import { choosePin } from './pin';
import { codeWindow, confirm } from './sms';
import { openApp, type Visit } from './support';

/** An identified investor with money, but without bank details. */
const DARIA = 5083;

const WITHDRAW = 'POST /invest/api/account/withdraw';

const DETAILS = {
  account: '40817810000000005083',
  bic: '049925237',
  bank: 'ПАО «ПОМОРСКИЙ БАНК»',
  corr_account: '30101810400000000237',
};

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/** Presses a button five times before the page can react. */
const pressHastily = (page: Page, name: string) =>
  button(page, name).evaluate((element: HTMLElement) => {
    for (let press = 0; press < 5; press += 1) {
      element.click();
    }
  });

/** Opens the withdrawal from the home screen. */
async function openWithdrawal(t: TestContext, visit: Visit, details = DETAILS) {
  const { page, sandbox } = await openApp(t, { ...visit, path: `${SIGN_IN}?account=${DARIA}` });
  const account = sandbox.world.accounts.find(({ info }) => info.id === DARIA)!;
  account.credentials = details;
  await choosePin(page);
  const free = () =>
    page.getByText(formatAmountText(account.money.free), { exact: true }).last().waitFor();
  await free();
  const before = sandbox.requests.length;
  const renewal = page.waitForResponse(/account\/details/);
  await button(page, 'Вывести').tap();
  await page.getByText('Свободные средства').waitFor();
  await free();
  await renewal;
  const requested = sandbox.requests.slice(before).map(({ path }) => path);
  assert.deepEqual(
    requested.filter((path) => /details|profile/.test(path)),
    ['/invest/api/account/details'],
  );
  return { page, sandbox, account, free };
}

void test('an investor finds their bank with one search, withdraws money, and sees that among the events', async (t) => {
  const none = { account: '', bic: '', bank: '', corr_account: '' };
  const { page, sandbox, account, free } = await openWithdrawal(t, {}, none);
  await page.getByText('Перед выводом необходимо заполнить банковские реквизиты').waitFor();
  await button(page, 'Изменить банковские реквизиты').tap();
  await page.getByLabel('Расчетный счет').fill(` ${DETAILS.account} `);
  await page.getByLabel('Наименование банка').tap();
  await page.getByRole('textbox', { name: 'Поиск' }).fill('поморский');
  await page.getByText(DETAILS.bank).tap();
  await pressHastily(page, 'Сохранить');
  await confirm(page, sandbox, 1);
  await page.getByLabel('Сумма').fill('1500,5');
  assert.deepEqual(account.credentials, DETAILS);

  await pressHastily(page, 'Подтвердить');
  await confirm(page, sandbox, 2);
  await page.getByText(`Заявка на вывод ${formatAmountText(1500.5)}`, { exact: false }).waitFor();
  await page.getByText('Вывод с инвестиционного').first().waitFor();
  await free();
  assert.equal(account.money.free, 58_500);
});

void test('a corrected account number stands above the amount at once', async (t) => {
  const { page, sandbox } = await openWithdrawal(t, { theme: 'dark', os: 'android', width: 320 });
  const corrected = '40817810000000009999';
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  sandbox.interfere('GET /invest/api/account/details', { hold });
  await button(page, 'Изменить банковские реквизиты').tap();
  await page.getByLabel('Расчетный счет').fill(corrected);
  await button(page, 'Сохранить').tap();
  await confirm(page, sandbox, 1);
  await page.getByText(corrected).waitFor();
  await button(page, 'Изменить банковские реквизиты').tap();
  assert.equal(await page.getByLabel('Расчетный счет').inputValue(), corrected);
  release();
});

void test('a refused withdrawal keeps the amount, and shows the true balance', async (t) => {
  const visit = { expectedErrors: /400|FORM SUBMIT/ };
  const { page, sandbox, account, free } = await openWithdrawal(t, visit);
  await page.getByLabel('Сумма').fill('50000');
  // The investor has invested most of the money elsewhere meanwhile.
  account.money.free = 700;
  await button(page, 'Подтвердить').tap();
  await confirm(page, sandbox, 1);
  await page.getByText('На счете недостаточно свободных средств').waitFor();
  await free();
  assert.equal(await page.getByLabel('Сумма').inputValue(), '50 000');
});

void test('after a lost answer, nothing can be sent until the investor sees that the money is gone', async (t) => {
  const visit: Visit = { os: 'android', expectedErrors: /ERR_|FETCH|FORM SUBMIT/ };
  const { page, sandbox, account, free } = await openWithdrawal(t, visit);
  await page.getByLabel('Сумма').fill('5000');
  sandbox.interfere(WITHDRAW, { lose: 'answer', times: 1 });
  const endOutage = sandbox.interfere('GET /invest/api/account/details', { lose: 'request' });
  await button(page, 'Подтвердить').tap();
  await confirm(page, sandbox, 1);
  await page.getByText(/^Непредвиденная ошибка/).waitFor();
  await page.getByText(/Возможно, операция уже выполнена/).waitFor();
  await pressHastily(page, 'Подтвердить');
  await leaveFor(page, 60);
  await pressHastily(page, 'Подтвердить');
  assert.equal(await button(page, 'Подтвердить').getAttribute('aria-busy'), 'true');

  endOutage();
  await free();
  assert.equal(account.money.free, 55_000.5);
  assert.equal(await page.getByLabel('Сумма').inputValue(), '5 000');
  // A press at this moment may be one of many at the turning button.
  await pressHastily(page, 'Подтвердить');
  await page.waitForTimeout(4000);
  assert.equal(await codeWindow(page).count(), 0);
  // The investor does want to withdraw the same once more.
  await button(page, 'Подтвердить').tap();
  await confirm(page, sandbox, 2);
  await free();
  assert.equal(account.money.free, 50_000.5);
});
