import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { accountDetails } from '../sandbox/world/accountDetails';
import { round } from '../sandbox/world/loans';
import { ownContract } from '../sandbox/world/orders';
import { formatAmountText } from '../src/utils/format/numbers';

import { bringIntoView, leaveFor } from './gestures';
import { choosePin, enterPin, PIN, pinPad, tabs } from './pin';
import { allLoaded, holdAnswer, restingPlace, watchRequests } from './rest';
import { openApp, type Visit } from './support';

const API = '/invest/api/exchange/loans';

/** A loan that the investor has contracts of, and that others want to buy and to sell. */
const LOAN = 30_005;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const press = (page: Page, name: string | RegExp) => button(page, name).last().tap();
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

const openMarket = (page: Page, id = LOAN) =>
  page.evaluate((loan) => {
    window.location.hash = `push=company?loan_id=${loan}&tab_id=dom`;
  }, id);

/** Checks that every order was for what the investor had been told about last. */
function checkOrders({ requests }: Sandbox) {
  let preview: unknown[] = [];
  for (const { method, path, body } of requests) {
    const [, loan, side, isPreview] =
      /\/loans\/(\d+)\/(buy|sell)(\/preview)?$/.exec(method === 'POST' ? path : '') ?? [];
    const { count, max_price, min_price } = (body ?? {}) as Record<string, unknown>;
    const order = [loan, side, count, Number(max_price ?? min_price)];
    if (isPreview) {
      preview = order;
    } else if (side) {
      assert.deepEqual(order, preview);
    }
  }
}

async function signIn(t: TestContext, visit: Visit = {}) {
  const { page, sandbox } = await openApp(t, { ...visit, path: SIGN_IN });
  await choosePin(page);
  const [account] = sandbox.world.accounts;
  const latestRequests = watchRequests(page, sandbox);

  /** Waits until all is loaded, and lists what was asked for since the last call. */
  const takeRequests = async (wanted = /./) =>
    (await latestRequests())
      .filter(({ path }) => wanted.test(path))
      .map(({ method, path }) => `${method} ${path.split('/').at(-1)}`)
      .sort();

  /** The investor's free money, the money kept for orders, and their contracts of the loan. */
  const look = () => {
    const { free, reserved } = accountDetails(account).balance;
    return [free, reserved, ownContract(account, LOAN)?.contracts_count ?? 0] as const;
  };

  /** Reads what the window says that the order costs or brings. */
  async function readTotal() {
    const line = page.getByText('Итого', { exact: true }).locator('xpath=../..');
    const [, sum = ''] = (await line.innerText()).split('Итого');
    return Number(sum.replace(/[^\d,]/g, '').replace(',', '.'));
  }
  return { page, sandbox, account, takeRequests, look, readTotal };
}

void test('an investor follows the price of a loan, buys, leaves an order in the book, and sells a part', async (t) => {
  const { page, sandbox, takeRequests, look, readTotal } = await signIn(t, { width: 320 });
  const market = /\/exchange\//;
  await takeRequests();
  await openMarket(page);
  await page.getByText('Цена последней сделки').waitFor();
  const orderBook = ['GET overview', 'GET records', 'GET summary'];
  assert.deepEqual(await takeRequests(market), ['GET chart', ...orderBook]);
  await page.getByRole('tab', { name: 'События' }).tap();
  await page.getByText('Заявка одобрена').waitFor();
  await page.getByRole('tab', { name: 'Стакан' }).tap();
  assert.deepEqual(await takeRequests(market), orderBook);
  await press(page, 'Неделя');
  assert.deepEqual(await takeRequests(market), ['GET chart']);

  const [free, reserved, contracts] = look();
  await press(page, /^Заявки на продажу по цене 104,6%/);
  await button(page, 'Купить').last().waitFor();
  assert.deepEqual(await takeRequests(market), ['POST preview']);
  const more = button(page, 'Увеличить').first();
  await bringIntoView(more);
  await more.evaluate((element: HTMLElement) => {
    for (let presses = 0; presses < 10; presses += 1) {
      element.click();
    }
  });
  assert.deepEqual(await takeRequests(market), ['POST preview']);
  assert.equal(await field(page, 'Контрактов на покупку').inputValue(), '11');
  await field(page, 'Контрактов на покупку').fill('8');
  await takeRequests();
  const cost = await readTotal();

  // With a keyboard on the screen, the investor still sees what they buy and what it costs.
  await page.setViewportSize({ width: 320, height: 400 });
  await bringIntoView(button(page, 'Купить').last());
  await restingPlace(button(page, 'Купить').last());
  for (const part of [field(page, 'Контрактов на покупку'), page.getByText('Итого')]) {
    const { y, height } = (await part.boundingBox())!;
    assert.ok(y > 0 && y + height < 400, `${String(part)} is hidden`);
  }
  await page.setViewportSize({ width: 320, height: 812 });

  sandbox.interfere(`POST ${API}/{id}/buy`, { delay: 800 });
  await button(page, 'Купить')
    .last()
    .evaluate((element: HTMLElement) => {
      for (let presses = 0; presses < 5; presses += 1) {
        element.click();
      }
    });
  await page.getByText(/^Все выставленные контракты займа .* успешно приобретены/).waitFor();
  const requests = await takeRequests();
  assert.equal(requests.filter((request) => request === 'POST buy').length, 1);
  // What is on the screen is loaded again, but for what no trade can change.
  assert.ok(requests.length <= 12, String(requests));
  assert.deepEqual(look(), [round(free - cost), reserved, contracts + 8]);
  // The investor is back where they came from.
  await page.getByText('Цена последней сделки').waitFor({ state: 'detached' });

  await openMarket(page);
  await press(page, 'Купить');
  await field(page, 'Контрактов на покупку').fill('2');
  await field(page, 'Цена').fill('98,5');
  await button(page, 'Выставить заявку').waitFor();
  await takeRequests();
  const kept = await readTotal();
  await press(page, 'Выставить заявку');
  await page.getByText(/^Для 2 контрактов займа .* на покупку по цене 98,50%/).waitFor();
  await takeRequests();
  assert.deepEqual(look(), [round(free - cost - kept), round(reserved + kept), contracts + 8]);

  await openMarket(page);
  await button(page, /98,5%: 2, из них ваших 2/).waitFor();
  // The best bid is 103,79%. A sale at 103,8% would be too dear for it, so the investor goes down by a step.
  await press(page, /^Заявки на покупку по цене 103,8%/);
  await field(page, 'Контрактов на продажу').fill('3');
  await button(page, 'Выставить заявку').waitFor();
  await button(page, 'Уменьшить').last().tap();
  await button(page, 'Продать').last().waitFor();
  await takeRequests();
  await press(page, 'Продать');
  await page.getByText(/^Все выставленные контракты займа .* успешно проданы/).waitFor();
  await takeRequests();
  assert.equal(look()[2], contracts + 5);
  assert.ok(look()[0] > free - cost - kept);
  checkOrders(sandbox);
});

void test('an investor is refused, and then loses the answer of an order, which their money shows', async (t) => {
  const visit = { theme: 'dark', os: 'android', expectedErrors: /ERR_EMPTY|FORM|FETCH/ } as const;
  const { page, sandbox, account, takeRequests, look, readTotal } = await signIn(t, visit);
  const [free, reserved, contracts] = look();
  await openMarket(page);
  await press(page, 'Купить');
  await field(page, 'Контрактов на покупку').fill('9000');
  await press(page, 'Выставить заявку');
  await page.getByText('Недостаточно средств на балансе').waitFor();
  assert.deepEqual(look(), [free, reserved, contracts]);
  await page.getByRole('tab', { name: 'Продажа' }).tap();
  await field(page, 'Контрактов на продажу').waitFor();
  await page.getByText('Недостаточно средств на балансе').waitFor({ state: 'detached' });

  await page.getByRole('tab', { name: 'Покупка' }).tap();
  await field(page, 'Контрактов на покупку').fill('4');
  await field(page, 'Цена').fill('106');
  await button(page, 'Купить').last().waitFor();
  await takeRequests();
  const cost = await readTotal();
  sandbox.interfere(`POST ${API}/{id}/buy`, { lose: 'answer', times: 1 });
  await press(page, 'Купить');
  await page.getByText(/^Непредвиденная ошибка/).waitFor();
  // The order was cheaper than its limit, because the offers were.
  assert.equal(look()[2], contracts + 4);
  assert.ok(look()[0] >= free - cost && look()[0] < free);
  const { safe } = account.money;
  await page
    .getByText(formatAmountText(look()[0] - safe))
    .first()
    .waitFor();
  await takeRequests();
  assert.equal(
    sandbox.requests.filter(({ path }) => path.endsWith('/buy')).length,
    2,
    'an order was sent again',
  );
  checkOrders(sandbox);
});

void test('a purchase whose answer was lost is not sent again before the investor sees their money, even after the PIN', async (t) => {
  const visit = { theme: 'dark', expectedErrors: /ERR_EMPTY|FORM|FETCH/ } as const;
  const { page, sandbox, account, takeRequests, look } = await signIn(t, visit);
  const contracts = look()[2];
  await openMarket(page);
  await press(page, 'Купить');
  await field(page, 'Цена').fill('107');
  await takeRequests();
  sandbox.interfere(`POST ${API}/{id}/buy`, { lose: 'answer', times: 1 });
  const endOutage = sandbox.interfere('GET /invest/api/account/details', { lose: 'request' });
  await press(page, 'Купить');
  const warning = page.getByText(/Возможно, операция уже выполнена/);
  await warning.waitFor();

  await leaveFor(page, 660);
  await pinPad(page).waitFor();
  await enterPin(page, PIN);
  await tabs(page).waitFor();
  await openMarket(page);
  await press(page, 'Купить');
  await warning.waitFor();
  assert.equal(await button(page, 'Выставить заявку').getAttribute('aria-busy'), 'true');
  endOutage();
  const { safe } = account.money;
  await page.getByText(formatAmountText(look()[0] - safe)).waitFor();
  // The investor can buy again, and is still reminded to look at their money first.
  await page.locator('[role=button][aria-busy=false]', { hasText: 'Купить' }).last().waitFor();
  await warning.waitFor();
  assert.equal(look()[2], contracts + 1);
  assert.equal(sandbox.requests.filter(({ path }) => path.endsWith('/buy')).length, 1);
});

void test('an order stays as typed for two minutes in another app, and never appears at another company', async (t) => {
  const { page, sandbox, takeRequests } = await signIn(t);
  await openMarket(page);
  await press(page, 'Купить');
  await field(page, 'Контрактов на покупку').fill('5');
  await takeRequests();
  await leaveFor(page, 120);
  assert.ok((await takeRequests()).includes('POST preview'));
  assert.equal(await field(page, 'Контрактов на покупку').inputValue(), '5');
  assert.deepEqual(sandbox.requests.at(-1)?.status, 200);
  await button(page, 'Выставить заявку').waitFor();

  const { hold, release } = holdAnswer();
  const refusal = { status: 'error', error: 'Торги закрыты' };
  sandbox.interfere(`POST ${API}/{id}/buy`, { hold, status: 200, body: refusal });
  await press(page, 'Выставить заявку');
  await openMarket(page, 30_008);
  await page.getByRole('heading', { name: 'СЕВЕРСТРОЙ-9' }).waitFor();
  await page.getByText('Выставление заявки').waitFor({ state: 'detached' });

  // Back at the loan, the window is still closed. The investor hears of the refusal all the same.
  await openMarket(page);
  await page.getByRole('heading', { name: 'КАМАСТРОЙ-2' }).waitFor();
  release();
  await page.getByText('Торги закрыты').waitFor();
});

void test('an investor sees the price of loans that were traded long ago or never', async (t) => {
  const { page, sandbox } = await signIn(t, { theme: 'dark', textScale: 1.5 });
  await openMarket(page, 30_021);
  await page.getByText('Цена последней сделки').waitFor();
  await allLoaded(page, sandbox);
  assert.equal(await page.getByText('История изменения цены').count(), 0);
  await openMarket(page, 30_015);
  await press(page, 'Неделя');
  await page.getByText('Недостаточно данных').waitFor();
  await press(page, 'Все');
  await page.getByText('Недостаточно данных').waitFor({ state: 'detached' });
  // The period has been chosen for all loans.
  await openMarket(page, 30_021);
  await page.getByText('Недостаточно данных').waitFor();
  await button(page, 'Все').waitFor();
  const asked = sandbox.requests.filter(({ path }) => path.endsWith('30021/prices/chart'));
  assert.deepEqual(
    asked.map(({ query }) => query),
    [{ size: '31' }, {}],
  );
});
