import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import type { Sandbox } from '../sandbox/server';
import { loanParts, type LoanPart } from '../sandbox/world/loanParts';

import { applyFilter, pull, scroll } from './gestures';
import { allLoaded, holdAnswer, letAppWork } from './rest';
import { openApp } from './support';

const ROUTE = 'GET /invest/api/showcase/loans';

const PAGE = { path: '/?showcase=lists' };

const cards = (page: Page) => page.getByRole('button', { name: /RU000A/ });

/** The ISINs of the loans on the screen, from the top. */
const shownLoans = async (page: Page) =>
  (await cards(page).allInnerTexts()).map((text) => /RU000A\d+/.exec(text)?.[0]);

/** The ISINs of the loans that the list should show, newest first. Parts of one loan make one card. */
const loansWhere = (isWanted: (part: LoanPart) => boolean) => [
  ...new Set(
    loanParts()
      .filter(isWanted)
      .toSorted((a, b) => b.date.localeCompare(a.date))
      .map((part) => part.loan_isin),
  ),
];

/** Waits until the list has rows from the platform, and no request runs any more. */
async function atRest(page: Page, sandbox: Sandbox) {
  await allLoaded(page, sandbox);
  await page
    .getByTestId('list-status')
    .filter({ hasText: /С сервера: [1-9]/ })
    .waitFor();
}

/** The days of loans. The platform promises no order for loans of the same day. */
const daysOf = (loans: (string | undefined)[]) =>
  loans.map((isin) => loanParts().find((part) => part.loan_isin === isin)?.date);

async function assertShows(page: Page, sandbox: Sandbox, isWanted: (part: LoanPart) => boolean) {
  await atRest(page, sandbox);
  const shown = await shownLoans(page);
  const wanted = loansWhere(isWanted);
  assert.ok(shown.length > 5);
  assert.deepEqual(
    shown.filter((isin = '') => !wanted.includes(isin)),
    [],
  );
  assert.deepEqual(daysOf(shown), daysOf(wanted.slice(0, shown.length)));
}

const reset = (page: Page) => page.getByText('Сбросить данные').tap();

async function filterByStatus(page: Page, status: string) {
  // The filter's button shows when the list is scrolled back up.
  await scroll(page, 400);
  await page.waitForFunction(
    () => document.querySelector('[data-testid=list-status]')!.getBoundingClientRect().y < 0,
  );
  await scroll(page, -400);
  await page.getByRole('button', { name: 'Фильтр' }).tap();
  await page.getByRole('button', { name: /Статус/ }).tap();
  await page.getByRole('checkbox', { name: status }).tap();
  await applyFilter(page);
}

async function openRemote(page: Page) {
  await page.getByRole('tab', { name: 'С сервера' }).tap();
}

/** The requests of the list that is loaded page by page. The other list asks for all 5,000 rows at once. */
const requestsIn = ({ requests }: Sandbox) =>
  requests.filter(({ path, query }) => ROUTE.endsWith(path) && query.limit !== '5000');

void test('a list from the platform shows what its search and filter say, however the answers overtake each other', async (t) => {
  const { page, sandbox } = await openApp(t, PAGE);
  await openRemote(page);
  await assertShows(page, sandbox, () => true);
  assert.equal(requestsIn(sandbox).length, 1);

  // The answer to the first letter comes long after the last one was typed.
  sandbox.interfere(ROUTE, { delay: 900, times: 1 });
  await page.getByLabel('Поиск').pressSequentially('алтай', { delay: 40 });
  await assertShows(page, sandbox, ({ company }) => company.includes('Алтай'));

  await filterByStatus(page, 'Активный');
  await reset(page);
  const isWanted = ({ company, status }: LoanPart) =>
    company.includes('Алтай') && status === 'active';
  await assertShows(page, sandbox, isWanted);
  const { length } = requestsIn(sandbox);
  await pull(page);
  await reset(page);
  await assertShows(page, sandbox, isWanted);
  assert.ok(requestsIn(sandbox).length > length);

  const count = loanParts().filter(isWanted).length;
  const all = page.getByText(`С сервера: ${count} из ${count}`);
  while ((await all.count()) === 0) {
    await scroll(page, 3000);
    await atRest(page, sandbox);
  }
  assert.deepEqual(
    daysOf((await shownLoans(page)).slice(-1)),
    daysOf(loansWhere(isWanted).slice(-1)),
  );
});

void test('a next page that fails is only requested again when the investor scrolls there again', async (t) => {
  const { page, sandbox } = await openApp(t, { ...PAGE, expectedErrors: /500|FETCH/ });
  await openRemote(page);
  await atRest(page, sandbox);
  const undo = sandbox.interfere(ROUTE, { status: 500 });
  await scroll(page, 5000);
  await page.getByText(/технические/).waitFor();
  await scroll(page, 5000);
  await letAppWork(page);
  assert.equal(requestsIn(sandbox).length, 2);

  const retry = page.getByRole('button', { name: 'Повторить' });
  const place = (await retry.boundingBox())!;
  const { hold, release } = holdAnswer();
  sandbox.interfere(ROUTE, { status: 500, hold, times: 1 });
  // A tap would scroll the button into view first, and hide that it has moved.
  await retry.dispatchEvent('click');
  await retry.waitFor({ state: 'detached' });
  release();
  await retry.waitFor();
  // The browser rounds the height of the list, and so its end, to whole points.
  assert.ok(Math.abs((await retry.boundingBox())!.y - place.y) < 2);

  undo();
  await scroll(page, -1500);
  await letAppWork(page);
  await scroll(page, 5000);
  await page.getByText('С сервера: 40').waitFor({ state: 'attached' });
});

void test('the next page follows by itself when the first one merges into too few cards to scroll', async (t) => {
  const { page, sandbox } = await openApp(t, PAGE);
  await page.getByText('На телефоне: 5000').waitFor();
  const partsOfOneLoan = Array.from({ length: 20 }, (_, id) => ({ ...loanParts()[0], id: -id }));
  const firstPage = { status: 'OK', data: partsOfOneLoan, total: 5000 };
  sandbox.interfere(ROUTE, { status: 200, times: 1, body: firstPage });
  await openRemote(page);
  await page.getByText('С сервера: 40').waitFor();
});

void test('a list of 5,000 loans on the phone can be searched, ticked and opened, and draws only some of them', async (t) => {
  const { page } = await openApp(t, { ...PAGE, theme: 'dark', os: 'android' });
  await page.getByText('На телефоне: 5000').waitFor();
  await page.getByText('Выбрать все').tap();
  await page.getByLabel('Поиск').pressSequentially('нева');
  const isWanted = ({ company }: LoanPart) => company.includes('Нева');
  const [first, second] = loansWhere(isWanted);
  const card = (isin = '') => page.getByRole('button', { name: isin });
  await page.waitForFunction(
    (isin) => document.querySelector('[aria-expanded]')?.textContent?.includes(isin),
    first!,
  );
  await card(second).tap();
  await page.getByText('Показать график').waitFor();
  await page.getByRole('button', { name: 'Очистить' }).tap();
  await page.getByLabel('Поиск').pressSequentially(second!.slice(-6));
  // The list is filtered at every letter, and several loans match the first ones.
  await cards(page).nth(1).waitFor({ state: 'detached' });
  assert.deepEqual(await shownLoans(page), [second]);
  await page.getByText('Показать график').waitFor();

  await page.getByRole('button', { name: 'Очистить' }).tap();
  await card(first).waitFor();
  for (let count = 0; count < 10; count += 1) {
    await scroll(page, 4000);
  }
  assert.ok((await cards(page).count()) < 150);
});
