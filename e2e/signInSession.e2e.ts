import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { turn } from './gestures';
import { choosePin, enterPin, PIN, tabs } from './pin';
import { allStored, openApp } from './support';

const pinPad = (page: Page) => page.getByText('Введите PIN-код', { exact: true });

/** Absences in seconds. After ten minutes the app asks for the PIN. */
const SHORT_ABSENCES = [30, 300];
const LONG_ABSENCE = 660;

/** Acts as if the investor used other apps for some time. */
async function leaveFor(page: Page, seconds: number) {
  await turn(page, 'hidden');
  await page.clock.setFixedTime((await page.evaluate(() => Date.now())) + seconds * 1000);
  await turn(page, 'visible');
}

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
  await choosePin(page);
});

void test('an investor who comes back soon goes on, and one who comes back late is asked for the PIN', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await tabs(page).tap();
  for (const seconds of SHORT_ABSENCES) {
    await leaveFor(page, seconds);
    await page.waitForTimeout(300);
    assert.equal(await tabs(page).getAttribute('aria-selected'), 'true');
    assert.equal(await pinPad(page).count(), 0);
  }
  await leaveFor(page, LONG_ABSENCE);
  await pinPad(page).waitFor();
  assert.equal(await tabs(page).count(), 0);
});

void test('while offline, only a long absence locks the account, and the PIN opens it once online', async (t) => {
  const { page } = await openApp(t, {
    path: SIGN_IN,
    // Requests that the lost connection cuts off are logged as errors, and that is right.
    expectedErrors: /INTERNET_DISCONNECTED|^FETCH |^\[/,
  });
  await choosePin(page);
  const retry = page.getByRole('button', { name: 'Повторить' });
  await tabs(page).tap();
  for (const seconds of SHORT_ABSENCES) {
    await page.context().setOffline(true);
    await leaveFor(page, seconds);
    await retry.waitFor();
    await page.context().setOffline(false);
    await retry.tap();
    await tabs(page).waitFor();
    assert.equal(await tabs(page).getAttribute('aria-selected'), 'true');
  }

  await page.context().setOffline(true);
  await leaveFor(page, LONG_ABSENCE);
  await retry.waitFor();
  assert.equal(await tabs(page).count(), 0);

  await page.context().setOffline(false);
  await retry.tap();
  await pinPad(page).waitFor();
  await enterPin(page, PIN);
  await tabs(page).waitFor();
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
