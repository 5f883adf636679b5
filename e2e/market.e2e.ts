import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { verifyPassport } from '../sandbox/world/identification';
import { formatAmountText } from '../src/utils/format/numbers';

import { leaveFor } from './gestures';
import { choosePin } from './pin';
import { allLoaded, holdAnswer, letAppWork, restingPlace, watchRequests } from './rest';
import { openApp, type Visit } from './support';

const API = '/invest/api/';
const INVEST = `POST ${API}requests/{id}/invest`;

/** An investor whose cashback isn't at stake when a reserve is cancelled. */
const FIRM = 2042;

/** A private person, who may only lend so much in a year, and has little money. */
const PERSON = 8020;

/** An investor who has used up the yearly limit. */
const AT_LIMIT = 6060;

/** An investor whose passport is still being checked. */
const UNCHECKED = 6071;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const press = (page: Page, name: string | RegExp) => button(page, name).tap();
const amountField = (page: Page) => page.getByLabel('Сумма', { exact: true });
const confirmButton = (page: Page) =>
  page.getByRole('button', { name: 'Подтвердить', exact: true });
const cancelTile = (page: Page) => button(page, 'Отменить резерв');
const showsSum = (page: Page, sum: number) =>
  page.getByText(formatAmountText(sum)).first().waitFor();

/** Signs in and opens the market, with one of the loan requests that are collecting money. */
async function openMarket(t: TestContext, accountId: number, visit: Visit = {}) {
  const { page, sandbox } = await openApp(t, { ...visit, path: `${SIGN_IN}?account=${accountId}` });
  await choosePin(page);
  const account = sandbox.world.accounts.find(({ info }) => info.id === accountId)!;
  const request = sandbox.world.loanRequests[5]!;
  const { loan_id, loan_isin } = request.loan;
  // What the home screen asks for at the end of the app's start would mix with the market's requests.
  await allLoaded(page, sandbox);
  const latestRequests = watchRequests(page, sandbox);
  const takeRequests = async () =>
    (await latestRequests())
      // The home screen reports its badge after five seconds, which may be the moment when it is left.
      .filter(({ path }) => !path.endsWith('mark_seen'))
      .map(({ method, path }) => `${method} ${path.replace(API, '')}`)
      .sort();
  await page.getByRole('tab', { name: 'Рынок' }).tap();
  const card = button(page, loan_isin);
  await card.waitFor();
  return { page, sandbox, account, request, card, id: loan_id, takeRequests };
}

async function fillIn(page: Page, amount: string) {
  await press(page, 'Инвестировать');
  await page.getByRole('switch').tap();
  await amountField(page).fill(amount);
}

/** Presses a button five times while the platform takes its time. */
async function pressImpatiently(page: Page, sandbox: Sandbox, route: string, name: RegExp) {
  const { hold, release } = holdAnswer();
  sandbox.interfere(route, { hold, times: 1 });
  // The card opens, and is then scrolled into view.
  const { x, y, width, height } = await restingPlace(button(page, name).last());
  for (let count = 0; count < 5; count += 1) {
    await page.touchscreen.tap(x + width / 2, y + height / 2);
  }
  await letAppWork(page);
  release();
}

void test('an investor reads a loan request, invests once, and cancels the reserve after a countdown', async (t) => {
  const { page, sandbox, account, request, card, id, takeRequests } = await openMarket(t, 1017);
  const { free, safe } = account.money;
  const { collected } = request;
  assert.deepEqual(await takeRequests(), [
    'GET qualification',
    'GET requests/stats',
    'GET requests/waiting',
  ]);

  await card.tap();
  await page.getByText('На сборе (40%)').waitFor();
  await page.getByText('EAD').waitFor();
  assert.deepEqual(await takeRequests(), [`GET requests/${id}/status`]);

  await fillIn(page, '5000');
  await showsSum(page, free - safe);
  assert.deepEqual(await takeRequests(), ['GET account/details', `GET requests/${id}/info`]);
  await pressImpatiently(page, sandbox, INVEST, /^Подтвердить$/);
  await page.getByText(/в размере 5\s000,00\s₽ успешно создана/).waitFor();

  // The card is still open, and now has the reserve.
  await page.getByText('Сумма резервирования').waitFor();
  await card.filter({ hasText: '5 000 ₽' }).waitFor();
  const sent = (await takeRequests()).filter((line) => line.startsWith('POST'));
  assert.deepEqual(sent, [`POST requests/${id}/invest`]);
  assert.equal(account.money.free, free - 5000);

  await cancelTile(page).tap();
  await page.getByText(/Отмена резерва более одного раза в сутки приведет/).waitFor();
  assert.ok(await button(page, /Подтвердить \(\d\)/).isDisabled());
  await confirmButton(page).tap();
  await page.getByText('Сумма резервирования').waitFor({ state: 'detached' });
  await cancelTile(page).waitFor({ state: 'detached' });
  assert.deepEqual([account.money.free, request.collected], [free, collected]);

  // The money is back on the investing screen, too, and the loan's own figures are asked for again.
  await takeRequests();
  await press(page, 'Инвестировать');
  await showsSum(page, free - safe);
  await showsSum(page, request.amount - collected);
  assert.deepEqual(await takeRequests(), ['GET account/details', `GET requests/${id}/info`]);
});

void test('a reserve is cancelled at once, and only once, if no cashback is at stake', async (t) => {
  const visit: Visit = { theme: 'dark', os: 'android', width: 320 };
  const { page, sandbox, account, takeRequests } = await openMarket(t, FIRM, visit);
  const { free } = account.money;
  const reserved = sandbox.world.loanRequests[6]!.loan;
  await button(page, reserved.loan_isin).tap();
  await page.getByText('Сумма резервирования').waitFor();
  await takeRequests();
  const { hold, release } = holdAnswer();
  sandbox.interfere(`GET ${API}requests/waiting`, { hold, times: 1 });
  await pressImpatiently(page, sandbox, `POST ${API}requests/{id}/cancel`, /Отменить резерв/);
  // The list still shows the reserve. A second cancellation would be refused.
  await page.getByText('Сумма резервирования').waitFor({ state: 'detached' });
  assert.ok(await cancelTile(page).isDisabled());
  release();
  await cancelTile(page).waitFor({ state: 'detached' });
  assert.equal(account.money.free, free + 3000);
  assert.equal((await takeRequests()).filter((line) => line.startsWith('POST')).length, 1);
});

void test('after a lost answer, the investor stays and reads how much money is really left', async (t) => {
  const lost = { expectedErrors: /ERR_EMPTY_RESPONSE|^FETCH |^FORM |^SUBMIT / };
  const { page, sandbox, account, request, card } = await openMarket(t, 1017, lost);
  const { free, safe } = account.money;
  await card.tap();
  await fillIn(page, '100 000');
  sandbox.interfere(INVEST, { lose: 'answer', times: 1 });
  await confirmButton(page).tap();
  await showsSum(page, free - safe - 100_000);
  await showsSum(page, request.amount - request.collected);
  // The same amount is no longer there, and the app says so.
  await page.getByText('Недостаточно средств на вашем балансе').waitFor();
  assert.ok(await confirmButton(page).isDisabled());
  assert.match(await amountField(page).inputValue(), /^100\s000$/);
});

void test('an investor without enough money goes on as soon as it has arrived', async (t) => {
  const { page, sandbox, account, card } = await openMarket(t, PERSON);
  await card.tap();
  await fillIn(page, '7000');
  await amountField(page).blur();
  await page.getByText('Недостаточно средств на вашем балансе').waitFor();
  await page.getByText(/на всех инвестиционных платформах не превышает 600\s000\s₽\.$/).waitFor();

  // They read the rules, and meanwhile a transfer arrives.
  account.money.free += 10_000;
  await leaveFor(page, 300);
  await showsSum(page, account.money.free);
  await confirmButton(page).tap();
  await page.getByText(/7\s000,00\s₽ успешно создана/).waitFor();
  const [reserve] = account.contracts;
  assert.deepEqual([reserve?.status, reserve?.amount], ['waiting', 7000]);
  assert.equal(sandbox.requests.filter(({ path }) => path.endsWith('/invest')).length, 1);
});

void test('an investor at the yearly limit learns what they can do', async (t) => {
  const { page, card } = await openMarket(t, AT_LIMIT, { theme: 'dark' });
  await card.tap();
  await press(page, 'Инвестировать');
  await page.getByText(/Вы превысили лимит инвестирования 600\s000\s₽/).waitFor();
  await press(page, 'Вторичный рынок');
  await page.getByText('Объем предложения').waitFor();
  await page.getByRole('tab', { name: 'Первичный рынок' }).tap();
  await card.tap();
  await press(page, 'Инвестировать');
  await press(page, 'Подтвердить квалификацию');
  await page.getByRole('heading', { name: 'Статус квалифицированного инвестора' }).waitFor();
});

void test('an investor whose passport is being checked can invest once that is done', async (t) => {
  const { page, sandbox, card } = await openMarket(t, UNCHECKED);
  await card.tap();
  await press(page, 'Инвестировать');
  await page.getByText('Проверка паспортных данных не завершена').waitFor();
  await button(page, 'Закрыть').last().tap();

  assert.ok(verifyPassport(sandbox.world, UNCHECKED));
  await card.tap();
  await page.getByText('EAD').waitFor({ state: 'detached' });
  await card.tap();
  await page.getByText('EAD').waitFor();
  await press(page, 'Инвестировать');
  await amountField(page).waitFor();
});
