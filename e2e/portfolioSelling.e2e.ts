import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { accountDetails } from '../sandbox/world/accountDetails';
import type { Contract } from '../sandbox/world/contracts';
import { eventsOf } from '../sandbox/world/events';
import { round } from '../sandbox/world/loans';
import { ordersOf } from '../sandbox/world/orders';

import { applyFilter, leaveFor, showListButtons } from './gestures';
import { choosePin } from './pin';
import { allLoaded, holdAnswer, letAppWork } from './rest';
import { openApp, type Visit } from './support';

const SALE = '/invest/api/exchange/loans/sell';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const press = (page: Page, name: string | RegExp) => button(page, name).last().tap();
const cards = (page: Page) => button(page, /RU000A/);
const ticks = (page: Page) => page.getByRole('checkbox', { name: /^Выбрать (?!все)/ });
const all = (page: Page) => page.getByRole('checkbox', { name: 'Выбрать все' });

/** Presses a button five times before the app can be drawn anew. */
const pressQuickly = (target: Locator) =>
  target.evaluate((element: HTMLElement) => {
    for (let presses = 0; presses < 5; presses += 1) {
      element.click();
    }
  });

/** Checks that every sale was for exactly what the investor had been told about last. */
function checkSales({ requests }: Sandbox) {
  let told: unknown[] = [];
  for (const { path, query, body, status } of requests) {
    if (path === `${SALE}/preview` && status === 200) {
      told = [query, body];
    } else if (path === SALE) {
      assert.deepEqual([query, body], told);
    }
  }
}

async function openPortfolio(t: TestContext, visit: Visit = {}) {
  const { page, sandbox } = await openApp(t, { ...visit, path: SIGN_IN });
  await choosePin(page);
  await page.getByRole('tab', { name: 'Портфель' }).tap();
  // The home screen, whose events look like loans, stays in sight until the portfolio is drawn.
  await page.getByRole('tab', { name: 'Активы' }).waitFor();
  await cards(page).first().waitFor();
  const [account] = sandbox.world.accounts;

  /** What the investor has: free money, parts of loans, and parts that are for sale. */
  function look() {
    const { free } = accountDetails(account).balance;
    const sum = (read: (contract: Contract) => number) =>
      account.contracts
        .filter(({ status }) => status !== 'sold' && status !== 'transferred')
        .reduce((total, contract) => total + read(contract), 0);
    return {
      free,
      parts: sum(({ contracts_count }) => contracts_count),
      forSale: sum((contract) => contract.active_sell_contracts_count),
    };
  }
  const countRequests = (method: string, path: string) =>
    sandbox.requests.filter((one) => one.method === method && one.path.endsWith(path)).length;
  const orders = () => ordersOf(account, sandbox.world);
  return { page, sandbox, account, look, countRequests, orders };
}

/** The ratings that the investor filters by, as the filter names them. */
const RATINGS = { AAA: '2', 'AA+': '3', AA: '4', 'A+': '5' };

async function filterByRating(page: Page) {
  await showListButtons(page);
  await press(page, 'Фильтр');
  await press(page, /^Рейтинг/);
  for (const name of Object.values(RATINGS)) {
    await page.getByRole('checkbox', { name, exact: true }).tap();
  }
  await applyFilter(page);
  await button(page, /^Убрать фильтр Рейтинг/).waitFor();
}

const freeParts = ({ status, contracts_count, active_sell_contracts_count: sold }: Contract) =>
  status === 'active' || status === 'restructured' ? contracts_count - sold : 0;

const codeOf = async (card: Locator) => /RU000A\d+/.exec(await card.innerText())?.[0] ?? '';

/** Opens the investor's orders. A long list draws its last ones a moment later. */
const openOrders = async (page: Page, count: number) => {
  await page.getByRole('tab', { name: 'Рынок' }).tap();
  await page.getByRole('tab', { name: 'Мои заявки' }).tap();
  await button(page, 'Отменить заявки').waitFor();
  await cards(page)
    .nth(count - 1)
    .waitFor();
  assert.equal(await cards(page).count(), count);
};

void test('an investor sells all but three of the loans found, at three prices, and cancels some of the orders', async (t) => {
  const investor = await openPortfolio(t, { width: 320 });
  const { page, sandbox, account, look, orders, countRequests } = investor;
  await filterByRating(page);
  const parts = new Map(
    account.contracts
      .filter((contract) => contract.rating in RATINGS && freeParts(contract) > 0)
      .map((contract) => [contract.loan_id, freeParts(contract)]),
  );
  const loanOf = async (index: number) => {
    const code = await codeOf(cards(page).nth(index));
    return account.contracts.find(({ loan_isin }) => loan_isin === code)!;
  };

  await press(page, 'Продать все активы');
  await all(page).tap();
  await cards(page)
    .nth(parts.size - 1)
    .waitFor();
  const tickable = ticks(page).and(page.locator(':not([aria-disabled=true])'));
  for (const index of [1, 3, 4]) {
    await tickable.nth(index).tap();
  }
  const [dear, cheap] = [await loanOf(0), await loanOf(2)];
  await button(page, 'Увеличить: Цена остальных').tap();
  await button(page, `Увеличить: Цена, ${dear.loan_name.toUpperCase()}`).tap();
  await button(page, `Уменьшить: Цена, ${cheap.loan_name.toUpperCase()}`).tap();
  const before = look();
  const ownOrders = orders().length;

  await press(page, 'Выставить заявки');
  await page.getByText('Стоимость продажи').waitFor();
  await page.getByText(String(parts.size - 3), { exact: true }).waitFor();
  const seen = sandbox.requests.length;
  const events = eventsOf(account).length;
  sandbox.interfere(`POST ${SALE}`, { delay: 600 });
  await pressQuickly(button(page, 'Выставить заявки').last());
  await page.getByText('Заявки на продажу успешно выставлены').waitFor();
  await all(page).waitFor({ state: 'detached' });
  await button(page, /^Убрать фильтр Рейтинг/).waitFor();
  await allLoaded(page, sandbox);
  const latest = sandbox.requests.slice(seen).filter(({ method }) => method === 'POST');
  assert.equal(latest.length, 1);
  checkSales(sandbox);

  const { selected_loan_ids: kept, ...sale } = latest[0]!.body as Record<string, number[]>;
  assert.deepEqual(sale, {
    config: [
      { loan_id: dear.loan_id, price: 1.002 },
      { loan_id: cheap.loan_id, price: 1 },
    ],
    default_price: 1.001,
    inverse: true,
  });
  kept!.forEach((id) => parts.delete(id));
  const offered = [...parts.values()].reduce((sum, count) => sum + count, 0);
  // Some of the contracts may have been wanted at once. Their buyers have paid for them.
  const after = look();
  const gone = before.parts - after.parts;
  const income = eventsOf(account)
    .slice(0, eventsOf(account).length - events)
    .reduce((sum, event) => sum + (event.income ?? 0), 0);
  assert.deepEqual(after, {
    free: round(before.free + income),
    parts: before.parts - gone,
    forSale: before.forSale + offered - gone,
  });
  assert.ok(orders().length > ownOrders);

  await openOrders(page, orders().length);
  await press(page, 'Отменить заявки');
  const { order, book } = orders()[0]!;
  await page.getByLabel('Поиск').fill(book.loan.loan_isin);
  await cards(page).nth(1).waitFor({ state: 'detached' });
  await all(page).tap();
  assert.equal(await all(page).getAttribute('aria-checked'), 'true');
  await press(page, 'Подтвердить');
  await page.getByText('Выбрано заявок: 1').waitFor();
  sandbox.interfere('POST /invest/api/exchange/requests/cancel', { delay: 600 });
  await pressQuickly(button(page, 'Подтвердить').last());
  await page.getByText('Выбранные заявки успешно отменены').waitFor();
  assert.equal(countRequests('POST', '/requests/cancel'), 1);
  assert.deepEqual(look(), { ...after, forSale: after.forSale - order.count });

  await page.getByLabel('Поиск').fill('');
  await cards(page).first().tap();
  const single = orders()[0]!.order;
  sandbox.interfere('POST /invest/api/exchange/requests/{id}/cancel', { delay: 600 });
  await pressQuickly(button(page, 'Отменить').last());
  await page.getByText(/^Заявка #\d+ была отменена/).waitFor();
  assert.equal(countRequests('POST', '/cancel'), 2);
  assert.ok(look().forSale < after.forSale - order.count && single.count > 0);
});

void test('an investor who loses the answer of a sale sees that the contracts are for sale, and sells them once', async (t) => {
  const visit = { theme: 'dark', os: 'android', expectedErrors: /ERR_EMPTY|FORM|FETCH/ } as const;
  const { page, sandbox, look, orders, countRequests } = await openPortfolio(t, visit);
  await press(page, 'Продать все активы');
  await ticks(page).first().tap();
  await ticks(page).nth(1).tap();
  const ownOrders = orders().length;
  await press(page, 'Выставить заявки');
  await page.getByText('2', { exact: true }).waitFor();
  sandbox.interfere(`POST ${SALE}`, { lose: 'answer', times: 1 });
  await press(page, 'Выставить заявки');
  await page.getByText(/^Непредвиденная ошибка/).waitFor();
  await page.getByText('0', { exact: true }).waitFor();
  const placed = [look(), orders().length];
  assert.equal(orders().length, ownOrders + 2);
  await pressQuickly(button(page, 'Выставить заявки').last());
  await allLoaded(page, sandbox);
  assert.equal(countRequests('POST', SALE), 1);
  assert.deepEqual([look(), orders().length], placed);
  checkSales(sandbox);
  await pressQuickly(button(page, 'Отмена').last());
  await all(page).waitFor();
  await openOrders(page, orders().length);
});

void test('neither a reset of the filters nor two minutes in another app make more be sold', async (t) => {
  const { page, sandbox, account } = await openPortfolio(t, { textScale: 1.5 });
  const seen = sandbox.requests.length;
  await press(page, 'Продать все активы');
  await all(page).waitFor();
  await page.getByLabel('Поиск').fill('строй');
  await showListButtons(page);
  await press(page, 'Фильтр');
  await page.getByRole('link', { name: 'Сбросить' }).tap();
  await press(page, 'Применить');
  await all(page).tap();
  const found = account.contracts.filter(
    (contract) => /строй/i.test(contract.company) && freeParts(contract) > 0,
  );
  await press(page, 'Выставить заявки');
  const count = page.getByText(String(found.length), { exact: true });
  await count.waitFor();
  await leaveFor(page, 120);
  await allLoaded(page, sandbox);
  await count.waitFor();
  const lists = sandbox.requests.slice(seen).filter(({ path }) => path.endsWith('/loans'));
  assert.ok(lists.length > 2 && lists.every(({ query }) => query.filter?.includes('allow_sell')));
  const { hold, release } = holdAnswer();
  sandbox.interfere(`POST ${SALE}`, { hold });
  await press(page, 'Выставить заявки');

  // The investor doesn't wait for the answer, which must not close the screen that they have gone on to.
  await press(page, 'Назад');
  await all(page).waitFor();
  assert.equal(await button(page, 'Выставить заявки').last().isDisabled(), true);
  await page.evaluate(() => {
    window.location.hash = 'push=company?loan_id=30005';
  });
  const company = page.getByText('Информация о компании');
  await company.waitFor();
  release();
  await page.getByText('Заявки на продажу успешно выставлены').waitFor();
  await letAppWork(page);
  assert.equal(await company.isVisible(), true);
  // Nothing is left to choose from what was sold.
  await press(page, 'Назад');
  await cards(page).first().waitFor();
  assert.equal(await all(page).count(), 0);
  checkSales(sandbox);
  const previews = sandbox.requests.filter(({ path }) => path === `${SALE}/preview`);
  assert.equal(previews.length, 2);
  assert.deepEqual(previews[1]!.query, previews[0]!.query);
});
