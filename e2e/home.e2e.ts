import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { accountDetails } from '../sandbox/world/accountDetails';

import { applyFilter, pullHastily, scroll, showListButtons } from './gestures';
import { choosePin, tabs } from './pin';
import { letAppWork, watchRequests } from './rest';
import { confirm } from './sms';
import { openApp, until } from './support';

const API = '/invest/api';

type Noting = { noteToast(title: string): void };

const amount = (value: number, sign: string) =>
  `${value.toLocaleString('ru-RU', { minimumFractionDigits: 2, maximumFractionDigits: 2 })} ${sign}`;

void test('an investor reads what they own, and scrolls back to the events of the first half of last year', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const { total } = accountDetails(sandbox.world.accounts[0]).balance;
  await page.getByText(amount(total, '₽')).waitFor();
  await page.getByRole('button', { name: 'В долларах' }).tap();
  await page.getByText(amount(total, '₽')).waitFor({ state: 'detached' });
  await page
    .getByText(/^[\d\s]+,\d\d\s\$$/)
    .first()
    .waitFor();

  const lastYear = new Date().getFullYear() - 1;
  const dayOfItsFirstHalf = new RegExp(`^\\d\\d\\.0[1-6]\\.${lastYear}$`);
  while (!(await page.getByText(dayOfItsFirstHalf).first().isVisible())) {
    await scroll(page, 3000);
    await page.waitForTimeout(50);
  }
});

void test('an investor finds the new terms of a loan among the events, and refuses them', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, theme: 'dark' });
  await choosePin(page);
  await page.getByText('События').waitFor();
  await showListButtons(page);
  await page.getByRole('button', { name: 'Фильтр' }).tap();
  await page.getByRole('button', { name: /Тип операции/ }).tap();
  await page.getByRole('checkbox', { name: /Уведомление о предстоящей/ }).tap();
  await applyFilter(page);

  await page.getByText('Предстоит реструктуризация').first().tap();
  await page.getByRole('button', { name: 'Отказаться' }).tap();
  await page.getByRole('button', { name: 'Всё равно отказаться' }).tap();
  await confirm(page, sandbox, 1);
  await page.getByText('События').waitFor();
  const refusals = sandbox.requests.filter(
    ({ path }) => path.startsWith(API) && /restruct/.test(path),
  );
  assert.deepEqual(
    refusals.map(({ status }) => status),
    [200],
  );

  await page.getByText('Предстоит реструктуризация').first().tap();
  assert.ok(await page.getByRole('button', { name: 'Отказаться' }).isDisabled());
});

/** The requests that the home screen needs, without the beginning of their paths. */
const HOME_REQUEST =
  /^\/(account\/(alerts|cashback|details|features|info|notifications\/v3)|public\/(currencies|stats)|stories)$/;

/** Returns a function that waits until all is loaded, and lists what the home screen has requested since its last call. */
function watchHome(page: Page, sandbox: Sandbox) {
  const latestRequests = watchRequests(page, sandbox);
  return async () =>
    (await latestRequests())
      .map(({ path }) => path.replace(API, ''))
      .filter((path) => HOME_REQUEST.test(path))
      .sort();
}

void test('the home screen loads everything once, and again only when it is pulled down', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    expectedErrors: /ERR_EMPTY_RESPONSE|^FETCH /,
  });
  sandbox.interfere('GET /invest/api/public/stats', { lose: 'request', times: 2 });
  const newRequests = watchHome(page, sandbox);
  await page.getByText('Введите новый PIN-код').waitFor();
  await newRequests();
  await choosePin(page);
  await page
    .getByText(/^(Сегодня|Вчера)$/)
    .first()
    .waitFor();
  assert.deepEqual(await newRequests(), [
    '/account/alerts',
    '/account/cashback',
    '/account/details',
    '/account/features',
    '/account/info',
    '/account/notifications/v3',
    '/public/currencies',
    '/public/stats',
    '/stories',
  ]);

  await tabs(page).tap();
  // A pressed tab is marked before its screen is drawn, and until then home would only stay.
  await page.getByRole('tab', { name: 'Первичный рынок' }).waitFor();
  await page.getByRole('tab', { name: 'Главная' }).tap();
  // The public figures were lost, here and at the start.
  assert.deepEqual(await newRequests(), ['/account/notifications/v3', '/public/stats']);

  await pullHastily(page, 600);
  assert.deepEqual(await newRequests(), [
    '/account/alerts',
    '/account/cashback',
    '/account/details',
    '/account/info',
    '/account/notifications/v3',
    '/public/stats',
    '/stories',
  ]);
});

void test('an investor learns nothing of lost requests whose answers they would not see', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    expectedErrors: /ERR_EMPTY_RESPONSE|^FETCH |^FORM /,
  });
  const unseen = [
    'GET /invest/api/account/features',
    'GET /invest/api/account/onboarding',
    'GET /invest/api/account/notifications/badges',
    'GET /invest/api/portfolio/analytics',
    'POST /invest/api/account/device/register',
  ];
  unseen.forEach((route) => sandbox.interfere(route, { lose: 'request' }));
  const toasts: string[] = [];
  await page.exposeFunction('noteToast', (title: string) => toasts.push(title));
  await page.evaluate(() => {
    new MutationObserver(() =>
      document
        .querySelectorAll('[role=alert]')
        .forEach(({ textContent }) => (globalThis as never as Noting).noteToast(textContent ?? '')),
    ).observe(document.body, { childList: true, subtree: true });
  });
  await choosePin(page);
  await page
    .getByText(/^(Сегодня|Вчера)$/)
    .first()
    .waitFor();
  await page.getByRole('tab', { name: 'Портфель' }).tap();
  const isLost = (route: string) =>
    sandbox.requests.some(({ method, path }) => `${method} ${path}` === route);
  for (const route of unseen) {
    await until(`${route} is lost`, () => isLost(route));
  }
  await letAppWork(page);
  assert.deepEqual(toasts.filter(Boolean), []);
});
