import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';
import { ordersOf } from '../sandbox/world/orders';

import { pull, scroll } from './gestures';
import { choosePin } from './pin';
import { allLoaded, scrollUntil } from './rest';
import { openApp, type Visit } from './support';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const press = (page: Page, name: string | RegExp) => button(page, name).last().tap();
const cards = (page: Page) => button(page, /RU000A/);

async function openMarket(t: TestContext, tab: string, sign: string, visit: Visit = {}) {
  const { page, sandbox } = await openApp(t, { ...visit, path: SIGN_IN });
  await choosePin(page);
  const orders = () => ordersOf(sandbox.world.accounts[0], sandbox.world);
  const openTab = async () => {
    await page.getByRole('tab', { name: 'Рынок' }).tap();
    await page.getByRole('tab', { name: tab }).tap();
    await page.getByText(sign).waitFor();
  };
  return { page, sandbox, orders, openTab };
}

void test('an investor finds an offer and goes to its order book', async (t) => {
  const visit = { width: 320, theme: 'dark' } as const;
  const { page, sandbox, openTab } = await openMarket(
    t,
    'Вторичный рынок',
    'Объем предложения',
    visit,
  );
  await openTab();
  await cards(page).first().waitFor();
  const lists = () => sandbox.requests.filter(({ path }) => path === '/invest/api/exchange/loans');
  assert.deepEqual(
    lists().map(({ query }) => query),
    [{ filter: '[]', limit: '20', offset: '0', sort_dir: 'desc', sort_field: 'principal_debt' }],
  );

  // Another investor's order puts a loan of the first page among those of the second one.
  const offers = [...sandbox.world.exchange.books.values()];
  const [code = ''] = /RU000A\d+/.exec(await cards(page).first().innerText()) ?? [];
  const top = offers.find(({ loan }) => loan.loan_isin === code)!;
  top.orders = top.orders.filter(({ side }, index) => side === 'buy' || index === 0);
  await scrollUntil(page, () => lists().length === 3);
  await allLoaded(page, sandbox);
  await scroll(page, -20_000);
  await button(page, code).first().waitFor();
  assert.equal(await button(page, code).count(), 1);

  await page.getByLabel('Поиск').fill('урал');
  const offer = button(page, /УРАЛ/).first();
  await offer.tap();
  await page.getByText('Текущая цена').waitFor();
  await press(page, 'Торговля');
  await page.getByText('Цена последней сделки').waitFor();
});

void test('an investor learns why an order was not cancelled, and never finds the question open again', async (t) => {
  const investor = await openMarket(t, 'Мои заявки', 'Отменить заявки', {
    theme: 'dark',
    os: 'android',
    textScale: 1.5,
    expectedErrors: /500|FETCH/,
  });
  const { page, sandbox, orders, openTab } = investor;
  sandbox.interfere('GET /invest/api/exchange/requests/my', { status: 500, times: 1 });
  await openTab();
  await page.getByText('Не удалось загрузить данные').waitFor();
  await pull(page, 500);
  const { order, book } = orders()[0]!;
  await button(page, book.loan.loan_isin).tap();
  book.orders = book.orders.filter((other) => other !== order);
  await press(page, 'Отменить');
  await page.getByText('Заявка уже исполнена или отменена').waitFor();
  await button(page, book.loan.loan_isin).waitFor({ state: 'detached' });

  await press(page, 'Отменить заявки');
  await page
    .getByRole('checkbox', { name: /^Выбрать (?!все)/ })
    .first()
    .tap();
  await press(page, 'Подтвердить');
  const title = page.getByRole('heading', { name: 'Отмена заявок' });
  await title.waitFor();
  const count = orders().length;
  const error = 'Торги остановлены';
  sandbox.interfere('POST /invest/api/exchange/requests/cancel', {
    body: { status: 'error', error },
    times: 1,
  });
  await press(page, 'Подтвердить');
  await page.getByText(error).waitFor();
  assert.equal(orders().length, count);

  // A notification takes the investor away from the question.
  await page.evaluate(() => {
    window.location.hash = 'push=portfolio';
  });
  await title.waitFor({ state: 'detached' });
  await openTab();
  await allLoaded(page, sandbox);
  assert.equal(await title.count(), 0);
  assert.equal(await page.getByRole('checkbox').count(), 0);
});
