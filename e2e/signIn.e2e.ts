import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { choosePin } from './pin';
import { codeWindow, confirm, typeCode } from './sms';
import { openApp } from './support';

const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).tap();

async function enterPhone(page: Page, phone: string) {
  await field(page, 'Номер телефона').fill(phone);
}

void test('an investor signs in by phone, password and code, and is told about mistakes', async (t) => {
  const { page, sandbox } = await openApp(t, { expectedErrors: /401/ });
  await press(page, 'Вход');
  await enterPhone(page, '+7 916 000');
  assert.ok(await page.getByRole('button', { name: 'Продолжить' }).isDisabled());
  await enterPhone(page, '8 (916) 000-00-17');
  await press(page, 'Продолжить');
  await field(page, 'Пароль').fill('inwestor');
  await press(page, 'Войти');
  await page.getByText('Неверный логин или пароль').waitFor();
  await field(page, 'Пароль').fill('investor');
  await press(page, 'Войти');

  await codeWindow(page).waitFor();
  const wrongCode = sandbox.world.sms[0]?.code === '1111' ? '2222' : '1111';
  await typeCode(page, wrongCode);
  await page.getByText('Неверный код подтверждения').waitFor();
  await confirm(page, sandbox, 1);
  await choosePin(page);

  // At the next sign-in the app still knows the phone number.
  await page.getByRole('button', { name: 'Настройки' }).tap();
  await press(page, 'Выход');
  await press(page, 'Вход');
  await page.getByText('Добро пожаловать, Марина').waitFor();
  assert.equal(await field(page, 'Номер телефона').inputValue(), '79160000017');
});

void test('an account that needs no code is signed in to by the password alone', async (t) => {
  const { page, sandbox } = await openApp(t, { os: 'android' });
  await press(page, 'Вход');
  await enterPhone(page, '9260000058');
  await press(page, 'Продолжить');
  await field(page, 'Пароль').fill('investor');
  await field(page, 'Пароль').press('Enter');
  await choosePin(page);
  assert.equal(sandbox.world.sms.length, 0);
});

void test('a new investor registers, and is told if the phone or the e-mail is already taken', async (t) => {
  const { page, sandbox } = await openApp(t, { expectedErrors: /400|callback error/ });
  await press(page, 'Регистрация');
  await enterPhone(page, '+79160000017');
  await press(page, 'Получить код');
  await page.getByText('Этот номер телефона уже зарегистрирован').waitFor();
  await enterPhone(page, '+7 999 123-45-67');
  await press(page, 'Получить код');
  await confirm(page, sandbox, 1);

  await field(page, 'Email').fill(' orlova@example.org ');
  await press(page, 'Создать');
  await page.getByText('Этот адрес уже занят').waitFor();
  await field(page, 'Email').fill(' new@example.org ');
  await press(page, 'Создать');
  await choosePin(page);
  assert.equal(sandbox.world.accounts.at(-1)?.info.email, 'new@example.org');
});

void test('a forgotten password is replaced by a new one', async (t) => {
  const { page, sandbox } = await openApp(t, { expectedErrors: /400/ });
  await press(page, 'Вход');
  await enterPhone(page, '89160000017');
  await press(page, 'Продолжить');
  await press(page, 'Забыли пароль?');
  await confirm(page, sandbox, 1);
  await field(page, 'Введите новый пароль').fill('12345678');
  await field(page, 'Повторите пароль').fill('12345678');
  await press(page, 'Продолжить вход');
  await page.getByText('состоит только из цифр').waitFor();
  await field(page, 'Введите новый пароль').fill('meadow-42');
  await field(page, 'Повторите пароль').fill('meadow-4');
  await page.getByText('Должно совпадать с полем пароль.').waitFor();
  await field(page, 'Повторите пароль').fill('meadow-42');
  await press(page, 'Продолжить вход');

  await page.getByText('Пароль успешно изменен!').waitFor();
  await field(page, 'Пароль').fill('meadow-42');
  await press(page, 'Войти');
  await confirm(page, sandbox, 2);
  await choosePin(page);
});
