import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { turn } from './gestures';
import { choosePin, enterPin, tabs } from './pin';
import { allStored, openApp } from './support';

const pinPad = (page: Page) => page.getByText('Введите PIN-код', { exact: true });

/** As if the investor used other apps meanwhile. */
async function leaveFor(page: Page, seconds: number) {
  await turn(page, 'hidden');
  await page.clock.setFixedTime((await page.evaluate(() => Date.now())) + seconds * 1000);
  await turn(page, 'visible');
}

void test('a link signs in, and the PIN chosen then keeps the account shut', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  assert.ok(!page.url().includes('token'));

  await page.reload();
  await page.getByText('Добро пожаловать, Марина').waitFor();
  await enterPin(page, '8641');
  await page.getByText('Неверный PIN-код').waitFor();
  assert.equal(await tabs(page).count(), 0);
  await enterPin(page, '8642');
  await tabs(page).waitFor();

  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByText('Выход').tap();
  await page.getByText('Вход', { exact: true }).waitFor();
  await allStored(page);
  await page.reload();
  await page.getByText('Вход', { exact: true }).waitFor();
});

void test('five wrong PINs end the session, also with restarts between them', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  for (const [count, last] of [
    [3, 'Осталось попыток: 2'],
    [1, 'При следующей ошибке вам будет необходимо авторизоваться заново.'],
    [1, 'Заблокировано'],
  ] as const) {
    await page.reload();
    await pinPad(page).waitFor();
    for (let entry = 1; entry <= count; entry += 1) {
      await enterPin(page, '1111');
      await page.getByText(entry === count ? last : 'Неверный PIN-код').waitFor();
    }
    await allStored(page);
  }
  await page.getByText('Вход', { exact: true }).waitFor();

  await page.goto(new URL(SIGN_IN, page.url()).href);
  await choosePin(page);
});

void test('who comes back soon goes on, who comes late is asked for the PIN', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await tabs(page).tap();
  for (const seconds of [30, 300]) {
    await leaveFor(page, seconds);
    await page.waitForTimeout(300);
    assert.equal(await tabs(page).getAttribute('aria-selected'), 'true');
    assert.equal(await pinPad(page).count(), 0);
  }
  await leaveFor(page, 660);
  await pinPad(page).waitFor();
  assert.equal(await tabs(page).count(), 0);
});

void test('without a connection the account stays shut, and opens by the PIN after it', async (t) => {
  const { page } = await openApp(t, {
    path: SIGN_IN,
    // Whatever was being loaded when the connection went is logged; only a fault of the page itself counts.
    expectedErrors: /INTERNET_DISCONNECTED|^FETCH |^\[/,
  });
  await choosePin(page);
  const retry = page.getByRole('button', { name: 'Повторить' });
  await tabs(page).tap();
  for (const seconds of [30, 300]) {
    await page.context().setOffline(true);
    await leaveFor(page, seconds);
    await retry.waitFor();
    await page.context().setOffline(false);
    await retry.tap();
    await tabs(page).waitFor();
    assert.equal(await tabs(page).getAttribute('aria-selected'), 'true');
  }

  await page.context().setOffline(true);
  await leaveFor(page, 660);
  await retry.waitFor();
  assert.equal(await tabs(page).count(), 0);

  await page.context().setOffline(false);
  await retry.tap();
  await pinPad(page).waitFor();
  await enterPin(page, '8642');
  await tabs(page).waitFor();
});

void test('the owner is let in by a face', async (t) => {
  const { page } = await openApp(t, { path: `${SIGN_IN}?biometrics=face` });
  await choosePin(page);
  await page.reload();
  await page.getByRole('button', { name: 'Использовать PIN-код' }).click();
  await page.getByRole('button', { name: 'Вход по лицу' }).tap();
  await page.getByRole('button', { name: 'Подтвердить' }).click();
  await tabs(page).waitFor();
});
