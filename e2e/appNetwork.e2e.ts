import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';
import { formatAmountText } from '../src/utils/format/numbers';

import { showListButtons } from './gestures';
import { choosePin } from './pin';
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
  let letServerAnswer = () => {};
  sandbox.interfere(HEALTH, { hold: new Promise<void>((resolve) => (letServerAnswer = resolve)) });
  const { length } = sandbox.requests;
  await retry(page).tap();
  const busyButton = page.locator('[role=button][aria-busy=true]');
  await busyButton.waitFor();
  // A second press before the answer must not send a second request.
  await busyButton.dispatchEvent('click');
  letServerAnswer();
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
  const [contract] = sandbox.world.accounts[0].contracts;
  const company = contract!.company.replaceAll(/^.*«|»$/g, '');
  await page.getByLabel('Поиск').fill(company);
  const cards = page.getByRole('button', { name: /RU000A/ });
  const card = cards.filter({ hasText: contract!.loan_isin });
  await page.getByText(company.toUpperCase()).first().waitFor();

  // The details of the loan are lost on their way, and the investor opens another window meanwhile.
  const details = `GET /invest/api/portfolio/loans/${contract!.id}/details`;
  sandbox.interfere(details, { lose: 'request', times: 1 });
  await card.tap();
  const toast = page.getByText('Ошибка подключения');
  await toast.waitFor();
  await showListButtons(page);
  await page.getByRole('button', { name: 'Фильтр' }).tap();
  const filter = page.getByRole('button', { name: /Статус/ });
  await filter.waitFor();
  // After being let in, the investor is trusted for a few seconds anyway.
  await page.clock.setFixedTime((await page.evaluate(() => Date.now())) + 60_000);

  await page.context().setOffline(true);
  await page.getByText(NO_INTERNET).waitFor();
  await page.context().setOffline(false);
  await retry(page).tap();
  await filter.waitFor();
  await toast.waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  await page.getByText(formatAmountText(contract!.principal_debt)).first().waitFor();
  assert.equal(await page.getByLabel('Поиск').inputValue(), company);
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
  await page.waitForTimeout(500);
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
  await page.waitForTimeout(500);
  assert.equal(await reminder.count(), 0);

  const fourDays = 4 * 86_400_000;
  await page.clock.setFixedTime(Date.now() + fourDays);
  await page.reload();
  await reminder.waitFor();
});
