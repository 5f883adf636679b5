import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { contractDetails } from '../sandbox/world/contracts';
import { makeDefault } from '../sandbox/world/eventHistory';
import { happen } from '../sandbox/world/events';
import { verifyPassport } from '../sandbox/world/identification';
import { formatAmountText } from '../src/utils/format/numbers';

import { leaveFor, pull } from './gestures';
import { choosePin } from './pin';
import { allLoaded, letAppWork, watchRequests } from './rest';
import { openApp, type Visit } from './support';

const API = '/invest/api/requests';

/** An investor whose passport is still being checked. */
const UNCHECKED = 6071;

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).tap();
const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).tap();
const isCurrent = (page: Page, name: string) =>
  page.getByRole('tab', { name, selected: true }).waitFor();
const title = (page: Page, { loan_name }: { loan_name: string }) =>
  page.getByRole('heading', { name: loan_name.toUpperCase() });

/** Acts as if the investor tapped a notification that leads to a company. */
const tapNotification = (page: Page, query: string) =>
  page.evaluate((path) => void (window.location.hash = `push=company?${path}`), query);

async function signIn(t: TestContext, visit: Visit = {}, accountId = 1017) {
  const { page, sandbox } = await openApp(t, { ...visit, path: `${SIGN_IN}?account=${accountId}` });
  await choosePin(page);
  const account = sandbox.world.accounts.find(({ info }) => info.id === accountId)!;
  return { page, sandbox, account };
}

/** Returns a function that waits until all is loaded, and lists what was asked for since its last call. */
function watch(page: Page, sandbox: Sandbox) {
  const latestRequests = watchRequests(page, sandbox);
  return async () => (await latestRequests()).map(({ path }) => path.replace(/^.*\//, '')).sort();
}

/** Presses a button that opens an address outside the app, and returns that address. */
async function addressOf(page: Page, name: string) {
  const [opened] = await Promise.all([page.waitForEvent('popup'), press(page, name)]);
  await opened.waitForURL(/^http/);
  const address = opened.url();
  await opened.close();
  return address;
}

void test('an investor studies the company of a loan request, goes on to invest, and gets back', async (t) => {
  const { page, sandbox } = await signIn(t, { width: 320 });
  await page.setViewportSize({ width: 320, height: 640 });
  await page.context().route(/example\.org|doc-view/, (call) => call.fulfill({ body: 'Page' }));
  const { loan } = sandbox.world.loanRequests[1]!;
  await openTab(page, 'Рынок');
  const card = page.getByRole('button', { name: loan.loan_isin });
  await card.tap();
  await page.getByText('EAD').waitFor();
  const takeRequests = watch(page, sandbox);
  await takeRequests();

  await press(page, 'О компании');
  await title(page, loan).waitFor();
  await page.getByText('Информация о компании').waitFor();
  assert.deepEqual(await takeRequests(), ['details', 'info']);
  // Without scrolling, the investor sees the rate and the button.
  for (const text of ['Ставка', 'Инвестировать']) {
    const { y, height } = (await page.getByText(text, { exact: true }).last().boundingBox())!;
    assert.ok(y + height < 640, `"${text}" is below the screen`);
  }
  assert.match(
    await addressOf(page, 'Инвестиционное предложение'),
    /\/doc-view\/requests\/\d+\/offer$/,
  );
  assert.equal(await addressOf(page, 'Перейти'), 'http://example.org/');

  await openTab(page, 'Аналитика');
  // This company has borrowed all that it may.
  await page.getByText('Доступный лимит').waitFor();
  await page.getByText(formatAmountText(0), { exact: true }).first().waitFor();
  await page.getByText('Госзапкупки').waitFor();
  assert.deepEqual(await takeRequests(), ['analytics', 'limits']);
  await openTab(page, 'Все выпуски');
  await page.getByRole('button', { name: loan.loan_isin }).last().waitFor();
  assert.deepEqual(await takeRequests(), ['loans']);
  await openTab(page, 'События');
  await page.getByRole('link', { name: 'Заключение о заёмщике' }).waitFor();
  assert.deepEqual(await takeRequests(), ['events']);
  for (const name of ['Аналитика', 'Все выпуски', 'События']) {
    await openTab(page, name);
    await letAppWork(page);
  }
  assert.deepEqual(await takeRequests(), []);
  await openTab(page, 'О компании');
  await page.getByText('Информация о компании').waitFor();
  assert.deepEqual(await takeRequests(), ['details', 'info']);

  await page.getByRole('button', { name: 'Инвестировать' }).last().tap();
  await page.getByLabel('Сумма', { exact: true }).waitFor();
  await press(page, 'Назад');
  await page.getByText('Информация о компании').waitFor();
  await press(page, 'Назад');
  await page.getByText('EAD').waitFor();
});

void test('an investor comes to a company from their portfolio, and reads the same of their part in its loans', async (t) => {
  const { page, account } = await signIn(t, { theme: 'dark', os: 'android' });
  // The investor has a part in two loans of this company, one of which can be traded.
  const { contracts } = account;
  const contract = contracts.find(
    ({ company, status, id }) =>
      status === 'active' &&
      contracts.some((other) => other.company === company && other.id !== id),
  )!;
  const other = contracts.find(
    ({ company, id }) => company === contract.company && id !== contract.id,
  )!;
  await openTab(page, 'Портфель');
  await page.getByLabel('Поиск').fill(other.loan_isin);
  const card = page.getByRole('button', { name: other.loan_isin });
  await card.tap();
  await press(page, 'О компании');
  await title(page, other).waitFor();

  await openTab(page, 'Все выпуски');
  await page.getByRole('button', { name: contract.loan_isin }).tap();
  const { schedule } = contractDetails(contract);
  await page
    .getByText(/^(Оплачен|Ожидает оплаты)/)
    .nth(schedule.length - 1)
    .waitFor();
  await openTab(page, 'Параметры');
  await page.getByText(formatAmountText(contract.principal_debt)).waitFor();
  // The other loan has a screen of its own, which begins anew.
  await press(page, 'Торговля');
  await title(page, contract).waitFor();
  await isCurrent(page, 'Стакан');
  await press(page, 'Назад');
  await card.waitFor();
});

void test('an event and a notification lead to a company, and each time to the tab that they name', async (t) => {
  const { page, sandbox, account } = await signIn(t);
  // A phone ignores a pull while it still loads.
  await allLoaded(page, sandbox);
  happen(account, makeDefault(account.contracts.find(({ status }) => status === 'overdue')!));
  await pull(page);
  await page.getByText('Дефолт').first().tap();
  const window = page.getByRole('dialog');
  await window.getByRole('link').first().tap();
  await window.waitFor({ state: 'detached' });
  await page.getByText('Информация о компании').waitFor();
  await press(page, 'Назад');
  await page.getByText('События').waitFor();

  const { loan } = sandbox.world.loanRequests[0]!;
  const query = `loan_id=${loan.loan_id}&tab_id=EVENTS`;
  await tapNotification(page, query);
  await title(page, loan).waitFor();
  await isCurrent(page, 'События');
  await openTab(page, 'Все выпуски');
  await isCurrent(page, 'Все выпуски');
  await tapNotification(page, query);
  await isCurrent(page, 'События');
  // A company without a named tab begins with the first one.
  await tapNotification(page, `loan_id=${sandbox.world.loanRequests[2]!.loan.loan_id}`);
  await title(page, sandbox.world.loanRequests[2]!.loan).waitFor();
  await isCurrent(page, 'О компании');
});

const TABS = [
  { name: 'О компании', route: `${API}/{id}/details`, text: 'Перейти' },
  { name: 'Аналитика', route: `${API}/{id}/analytics`, text: 'Госзапкупки' },
  { name: 'Все выпуски', route: `${API}/{id}/loans`, text: /^RU000A/ },
  {
    name: 'Стакан',
    route: '/invest/api/exchange/loans/{id}/overview',
    text: 'Цена последней сделки',
  },
  { name: 'События', route: `${API}/{id}/events`, text: 'Заявка одобрена' },
];

void test('every tab can be pulled down after a failure, and stays readable after two minutes in another app', async (t) => {
  const { page, sandbox } = await signIn(t, { expectedErrors: /500|FETCH/, theme: 'dark' });
  const { loan } = sandbox.world.loanRequests[0]!;
  for (const { route } of TABS) {
    sandbox.interfere(`GET ${route}`, { status: 500, times: 1 });
  }
  await tapNotification(page, `loan_id=${loan.loan_id}`);
  const content = (text: string | RegExp) => page.getByText(text).last();
  for (const { name, text } of TABS) {
    await openTab(page, name);
    await page.getByText('Не удалось загрузить данные').waitFor();
    await pull(page);
    await content(text).waitFor();
    await page.getByText('Не удалось загрузить данные').waitFor({ state: 'detached' });
    await page.getByLabel('Обновление').waitFor({ state: 'detached' });
  }

  await leaveFor(page, 120);
  for (const { name, text } of TABS) {
    await openTab(page, name);
    await content(text).waitFor();
  }
  await openTab(page, 'О компании');
  await press(page, 'Инвестировать');
  await page.getByLabel('Сумма', { exact: true }).waitFor();
});

void test('an investor whose passport has just been verified can invest from the company', async (t) => {
  const { page, sandbox } = await signIn(t, {}, UNCHECKED);
  const { loan } = sandbox.world.loanRequests[0]!;
  await tapNotification(page, `loan_id=${loan.loan_id}`);
  await title(page, loan).waitFor();
  await press(page, 'Инвестировать');
  await page.getByText('Проверка паспортных данных не завершена').waitFor();
  await page.getByRole('button', { name: 'Закрыть' }).last().tap();

  assert.ok(verifyPassport(sandbox.world, UNCHECKED));
  await openTab(page, 'События');
  await openTab(page, 'О компании');
  await press(page, 'Инвестировать');
  await page.getByLabel('Сумма', { exact: true }).waitFor();
});
