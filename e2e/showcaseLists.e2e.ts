import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import type { Sandbox } from '../sandbox/server';
import { loanParts, type LoanPart } from '../sandbox/world/loanParts';

import { pull, scroll } from './gestures';
import { openApp } from './support';

const ROUTE = 'GET /invest/api/showcase/loans';

const PAGE = { path: '/?showcase=lists' };

const cards = (page: Page) => page.getByRole('button', { name: /RU000A/ });

/** The loans on the screen, from the top. */
const shownLoans = async (page: Page) =>
  (await cards(page).allInnerTexts()).map((text) => /RU000A\d+/.exec(text)?.[0]);

/** The loans that the server has for this, newest first; parts of one loan make one card. */
const loansWhere = (isWanted: (part: LoanPart) => boolean) => [
  ...new Set(
    loanParts()
      .filter(isWanted)
      .toSorted((a, b) => b.date.localeCompare(a.date))
      .map((part) => part.loan_isin),
  ),
];

/** Settles as soon as no request runs. */
const atRest = (page: Page) =>
  page
    .getByTestId('list-status')
    .filter({ hasText: /С сервера: [1-9]/ })
    .waitFor();

async function assertShows(page: Page, isWanted: (part: LoanPart) => boolean) {
  await atRest(page);
  const shown = await shownLoans(page);
  assert.ok(shown.length > 5);
  assert.deepEqual(shown, loansWhere(isWanted).slice(0, shown.length));
}

const reset = (page: Page) => page.getByText('Сбросить данные').tap();

async function filterByStatus(page: Page, status: string) {
  // The buttons come when the list is scrolled back up.
  await scroll(page, 400);
  await page.waitForFunction(
    () => document.querySelector('[data-testid=list-status]')!.getBoundingClientRect().y < 0,
  );
  await scroll(page, -400);
  await page.getByRole('button', { name: 'Фильтр' }).tap();
  await page.getByRole('button', { name: /Статус/ }).tap();
  await page.getByRole('checkbox', { name: status }).tap();
  await page.getByRole('button', { name: 'Применить' }).tap();
  await page.getByRole('button', { name: 'Применить' }).tap();
}

async function openRemote(page: Page) {
  await page.getByRole('button', { name: 'С сервера' }).tap();
}

const requestsIn = ({ requests }: Sandbox) =>
  requests.filter(({ path, query }) => ROUTE.endsWith(path) && query.limit !== '5000');

void test('rows from the server belong to what the screen says as soon as no request runs', async (t) => {
  const { page, sandbox } = await openApp(t, PAGE);
  await openRemote(page);
  await assertShows(page, () => true);
  assert.equal(requestsIn(sandbox).length, 1);

  // The answer to the first letter comes long after the last one was typed.
  sandbox.interfere(ROUTE, { delay: 900, times: 1 });
  await page.getByLabel('Поиск').pressSequentially('алтай', { delay: 40 });
  await assertShows(page, ({ company }) => company.includes('Алтай'));

  await filterByStatus(page, 'Активный');
  await reset(page);
  const isWanted = ({ company, status }: LoanPart) =>
    company.includes('Алтай') && status === 'active';
  await assertShows(page, isWanted);
  const { length } = requestsIn(sandbox);
  await pull(page);
  await reset(page);
  await assertShows(page, isWanted);
  assert.ok(requestsIn(sandbox).length > length);

  const count = loanParts().filter(isWanted).length;
  const all = page.getByText(`С сервера: ${count} из ${count}`);
  while ((await all.count()) === 0) {
    await scroll(page, 3000);
    await atRest(page);
  }
  assert.equal((await shownLoans(page)).at(-1), loansWhere(isWanted).at(-1));
});

void test('a further page that the server fails to give is asked for once', async (t) => {
  const { page, sandbox } = await openApp(t, { ...PAGE, expectedErrors: /500|FETCH/ });
  await openRemote(page);
  await atRest(page);
  const undo = sandbox.interfere(ROUTE, { status: 500 });
  await scroll(page, 5000);
  await page.getByText(/технические/).waitFor();
  await page.waitForTimeout(1000);
  assert.equal(requestsIn(sandbox).length, 2);

  undo();
  await scroll(page, -1500);
  await page.waitForTimeout(200);
  await scroll(page, 5000);
  await page.getByText('С сервера: 40').waitFor({ state: 'attached' });
});

void test('a page that merges into too few cards to scroll is followed by the next one', async (t) => {
  const { page, sandbox } = await openApp(t, PAGE);
  await page.getByText('На телефоне: 5000').waitFor();
  const data = Array.from({ length: 20 }, (_, id) => ({ ...loanParts()[0], id: -id }));
  sandbox.interfere(ROUTE, { status: 200, times: 1, body: { status: 'OK', data, total: 5000 } });
  await openRemote(page);
  await page.getByText('С сервера: 40').waitFor();
});

void test('thousands of loans on the phone are searched, ticked and opened at once', async (t) => {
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
  await card(first).waitFor({ state: 'detached' });
  assert.deepEqual(await shownLoans(page), [second]);
  await page.getByText('Показать график').waitFor();

  await page.getByRole('button', { name: 'Очистить' }).tap();
  await card(first).waitFor();
  for (let turn = 0; turn < 10; turn += 1) {
    await scroll(page, 4000);
  }
  assert.ok((await cards(page).count()) < 150);
});
