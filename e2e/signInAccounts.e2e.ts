import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { leaveFor } from './gestures';
import { choosePin, enterPin, PIN, pinPad, tabs } from './pin';
import { holdAnswer } from './rest';
import { acceptLink, allStored, openApp } from './support';

const OTHER = 2042;

async function openAccounts(page: Page) {
  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByText('Мультидоступ', { exact: true }).tap();
}

void test('an investor changes to another account, which the same PIN protects', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await openAccounts(page);
  const own = page.getByRole('button', { name: 'Орлова Марина Сергеевна (Активен)' });
  await own.waitFor();
  assert.ok(await own.isDisabled());
  const undo = sandbox.interfere('POST /invest/api/auth/switch', {
    body: { status: 'error', error: 'Аккаунт закрыт' },
  });
  const other = page.getByRole('button', { name: 'ООО «Тихая гавань»' });
  await other.tap();
  await page.getByText('Аккаунт закрыт').waitFor();
  undo();
  await other.tap();
  await page.getByText('Аккаунт успешно изменен').waitFor();
  await page.getByRole('tab', { name: 'Главная' }).waitFor();
  await allStored(page);

  await page.reload();
  await page.getByText('Добро пожаловать, ООО «Тихая гавань»').waitFor();
  await page.getByText('Введите PIN-код', { exact: true }).waitFor();
});

void test('an account that wrong PINs have locked opens again when its owner changes to it', async (t) => {
  const { page } = await openApp(t, { path: `${SIGN_IN}?account=${OTHER}` });
  await choosePin(page);
  await page.reload();
  await pinPad(page).waitFor();
  await enterPin(page, '1111'.repeat(5));
  await page.getByText('Вход', { exact: true }).waitFor();

  await page.goto(new URL(SIGN_IN, page.url()).href);
  await acceptLink(page);
  await choosePin(page);
  await openAccounts(page);
  await page.getByRole('button', { name: 'ООО «Тихая гавань»' }).tap();
  await page.getByText('Аккаунт успешно изменен').waitFor();
  await allStored(page);
  await page.reload();
  await pinPad(page).waitFor();
  await enterPin(page, PIN);
  await tabs(page).waitFor();
});

void test('a change of account that is answered during a long absence asks for the PIN, and goes on', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await openAccounts(page);
  const { hold, release } = holdAnswer();
  sandbox.interfere('POST /invest/api/auth/switch', { hold });
  await page.getByRole('button', { name: 'ООО «Тихая гавань»' }).tap();
  await leaveFor(page, 660);
  await page.getByText('Добро пожаловать, Марина').waitFor();
  release();
  await page.getByText('Добро пожаловать, ООО «Тихая гавань»').waitFor();
  await enterPin(page, PIN);
  await tabs(page).waitFor();
});

void test('a link names its account, and opens it only if the investor agrees', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const linkToOtherAccount = new URL(`${SIGN_IN}?account=${OTHER}`, page.url()).href;
  await page.goto(linkToOtherAccount);
  const question = page.getByRole('alertdialog', { name: 'Вход по ссылке' });
  await question.getByText(/ООО «Тихая гавань».\s+Выйти из текущего аккаунта/).waitFor();
  await question.getByText('Отмена').click();
  await page.getByText('Добро пожаловать, Марина').waitFor();

  await page.goto(linkToOtherAccount);
  await acceptLink(page);
  await choosePin(page);
});
