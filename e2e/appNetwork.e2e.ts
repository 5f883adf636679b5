import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { showListButtons } from './gestures';
import { choosePin } from './pin';
import { allLoaded, holdAnswer, letAppWork } from './rest';
import { allStored, openApp } from './support';

const HEALTH = 'GET /invest/api/health/check/v1';

const NO_SERVER = 'В данный момент ведутся технические работы. Пожалуйста, повторите позже.';
const NO_INTERNET = 'Интернет не доступен, проверьте ваше подключение к интернету';

const startScreen = (page: Page) => page.getByTestId('login-slides');
const retry = (page: Page) => page.getByRole('button', { name: 'Повторить' });

void test('a start while the platform is down says so, and goes on once it is back', async (t) => {
  const { page, sandbox } = await openApp(t, { expectedErrors: /503/ });
  const undo = sandbox.interfere(HEALTH, { status: 503 });
  await page.reload();
  await page.getByText(NO_SERVER).waitFor();

  undo();
  const { hold, release } = holdAnswer();
  sandbox.interfere(HEALTH, { hold });
  const { length } = sandbox.requests;
  await retry(page).tap();
  const busyButton = page.locator('[role=button][aria-busy=true]');
  await busyButton.waitFor();
  // A second press before the answer must not send a second request.
  await busyButton.dispatchEvent('click');
  release();
  await startScreen(page).waitFor();
  const checks = sandbox.requests.slice(length).filter(({ path }) => path.endsWith('/check/v1'));
  assert.equal(checks.length, 1);
});

void test('a phone that goes offline says so at once, and a tap brings back the screen once it is online', async (t) => {
  const { page } = await openApp(t, { expectedErrors: /INTERNET_DISCONNECTED/ });
  await page.getByText('Вход', { exact: true }).tap();
  const signIn = page.getByRole('heading', { name: 'Введите номер телефона' });
  await signIn.waitFor();
  await page.context().setOffline(true);
  await page.getByText(NO_INTERNET).waitFor();
  await retry(page).tap();
  await page.getByText(NO_INTERNET).waitFor();

  await page.context().setOffline(false);
  await retry(page).tap();
  await signIn.waitFor();
});

void test('an investor whose connection breaks for a second goes on with all that was open and typed', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    expectedErrors: /INTERNET_DISCONNECTED|ERR_EMPTY_RESPONSE|^FETCH /,
  });
  await choosePin(page);
  await page.getByRole('tab', { name: 'Портфель' }).tap();
  // The home screen has events of loans and a search, too, and stays in sight until the portfolio is drawn.
  await page.getByRole('tab', { name: 'Активы' }).waitFor();
  await page
    .getByRole('button', { name: /RU000A/ })
    .first()
    .waitFor();
  sandbox.interfere('GET /invest/api/portfolio/loans', { lose: 'request', times: 1 });
  await page.getByLabel('Поиск').fill('Строй');
  const failure = page.getByText('Не удалось загрузить данные');
  await failure.waitFor();
  await showListButtons(page);
  await page.getByRole('button', { name: 'Фильтр' }).tap();
  const filter = page.getByRole('button', { name: /Статус/ });
  await filter.waitFor();
  // Right after the PIN, the investor would be trusted anyway.
  await page.clock.setFixedTime((await page.evaluate(() => Date.now())) + 60_000);

  await page.context().setOffline(true);
  await page.getByText(NO_INTERNET).waitFor();
  await page.context().setOffline(false);
  const { hold, release } = holdAnswer();
  sandbox.interfere('GET /invest/api/account/info', { hold });
  const accountRequest = page.waitForRequest(/account\/info/);
  await retry(page).tap();
  await accountRequest;
  // The platform was reached, so nothing may say that it is down while the account is being loaded.
  await letAppWork(page);
  await page.locator('[role=button][aria-busy=true]', { hasText: 'Повторить' }).waitFor();
  assert.ok(await page.getByText(NO_INTERNET).isVisible());
  release();
  await page.getByRole('button', { name: 'Применить' }).tap();
  assert.equal(await page.getByLabel('Поиск').inputValue(), 'Строй');
  // What couldn't be loaded before has loaded by itself.
  await failure.waitFor({ state: 'detached' });
});

void test('a version that is too old says so, and nothing leads away from that screen', async (t) => {
  const { page, sandbox } = await openApp(t, {
    expectedErrors: /not supported now|INTERNET_DISCONNECTED/,
  });
  sandbox.world.versions.min_supported = '99.0.0';
  await page.reload();
  const title = page.getByText('Данная версия приложения не поддерживается');
  await title.waitFor();
  await page.keyboard.press('Escape');
  await page.context().setOffline(true);
  // Another screen would have opened within this time.
  await letAppWork(page);
  assert.ok(await title.isVisible());
  assert.equal(await page.getByText(NO_INTERNET).count(), 0);
});

void test('a version that will soon be too old reminds the investor every four days', async (t) => {
  const { page, sandbox } = await openApp(t);
  const reminder = page.getByText('Ваша версия приложения скоро устареет');
  sandbox.world.versions.deprecating = '99.0.0';
  await page.reload();
  await reminder.waitFor();
  await page.getByText('Отмена').tap();
  await reminder.waitFor({ state: 'detached' });

  await allStored(page);
  await page.reload();
  await startScreen(page).waitFor();
  await allLoaded(page, sandbox);
  assert.equal(await reminder.count(), 0);

  const fourDays = 4 * 86_400_000;
  await page.clock.setFixedTime(Date.now() + fourDays);
  await page.reload();
  await reminder.waitFor();
});
