import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';

import { choosePin, enterPin, PIN, pinPad, tabs } from './pin';
import { acceptLink, allStored, openApp } from './support';

void test('a link signs in, and from then on only the chosen PIN opens the account', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  assert.ok(!page.url().includes('token'));

  await page.reload();
  await page.getByText('Добро пожаловать, Марина').waitFor();
  await enterPin(page, '8641');
  await page.getByText('Неверный PIN-код').waitFor();
  assert.equal(await tabs(page).count(), 0);
  await enterPin(page, PIN);
  await tabs(page).waitFor();

  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByText('Выход').tap();
  await page.getByText('Вход', { exact: true }).waitFor();
  await allStored(page);
  await page.reload();
  await page.getByText('Вход', { exact: true }).waitFor();
});

void test('five wrong PINs end the session, even if the app is restarted between them', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const starts = [
    ['Неверный PIN-код', 'Неверный PIN-код', 'Осталось попыток: 2'],
    ['При следующей ошибке вам будет необходимо авторизоваться заново.'],
    ['Заблокировано'],
  ];
  for (const warnings of starts) {
    await page.reload();
    await pinPad(page).waitFor();
    for (const warning of warnings) {
      await enterPin(page, '1111');
      await page.getByText(warning).waitFor();
    }
    await allStored(page);
  }
  await page.getByText('Вход', { exact: true }).waitFor();

  await page.goto(new URL(SIGN_IN, page.url()).href);
  await acceptLink(page);
  await choosePin(page);
});

void test('the PIN can be typed on a keyboard, unless something covers the pad', async (t) => {
  const { page } = await openApp(t, { path: `${SIGN_IN}?biometrics=face` });
  await choosePin(page);
  await page.reload();
  const question = page.getByRole('button', { name: 'Использовать PIN-код' });
  await question.waitFor();
  await page.keyboard.type('12');
  await question.click();

  // The first digit is tapped, because the pad takes nothing until it has come to rest.
  await enterPin(page, PIN.slice(0, 1));
  await page.keyboard.type('x1');
  await page.keyboard.press('Backspace');
  await page.keyboard.type(PIN.slice(1));
  await tabs(page).waitFor();
});

void test('a face opens the account in place of the PIN', async (t) => {
  const { page } = await openApp(t, { path: `${SIGN_IN}?biometrics=face` });
  await choosePin(page);
  await page.reload();
  await page.getByRole('button', { name: 'Использовать PIN-код' }).click();
  await page.getByRole('button', { name: 'Вход по лицу' }).tap();
  await page.getByRole('button', { name: 'Подтвердить' }).click();
  await tabs(page).waitFor();
});
