import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';

import { choosePin } from './pin';
import { allStored, openApp } from './support';

void test('an investor changes to another account, which the same PIN protects', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByText('Мультидоступ', { exact: true }).tap();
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

void test('a link that would lead into another account asks first', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const linkToOtherAccount = new URL(`${SIGN_IN}?account=2042`, page.url()).href;
  await page.goto(linkToOtherAccount);
  const question = page.getByRole('alertdialog', { name: 'Вход по ссылке' });
  await question.getByText('Отмена').click();
  await page.getByText('Добро пожаловать, Марина').waitFor();

  await page.goto(linkToOtherAccount);
  await question.getByRole('button', { name: 'Войти' }).click();
  await choosePin(page);
});
