import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { choosePin } from './pin';
import { allLoaded, holdAnswer } from './rest';
import { openApp } from './support';

const field = (page: Page) => page.getByRole('textbox', { name: 'Поиск' });
const openSearch = (page: Page) => page.getByRole('button', { name: 'Поиск' }).tap();

void test('an investor finds a company, a screen and an answer', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await openSearch(page);
  await page.getByText('Начните вводить текст для поиска').waitFor();
  await field(page).pressSequentially('волгастрой');
  await page.getByRole('button', { name: /ВОЛГАСТРОЙ/ }).tap();
  await page.getByRole('tab', { name: 'О компании' }).waitFor();
  await page.getByRole('button', { name: 'Назад' }).first().tap();

  // The closed window must not open again by itself, and keeps what was typed.
  await page.getByText('События').first().waitFor();
  assert.equal(await field(page).count(), 0);
  await openSearch(page);
  assert.equal(await field(page).inputValue(), 'волгастрой');
  await field(page).fill('налог');
  await page.getByText('Какой налог я заплачу?').tap();
  await page.getByText(/Платформа сама удерживает НДФЛ/).waitFor();
  await page.getByRole('button', { name: 'Документы' }).tap();
  await page.getByRole('heading', { name: 'Документы' }).waitFor();
});

void test('the search shows the results of the last text, whatever comes late or fails', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    theme: 'dark',
    os: 'android',
    width: 320,
    expectedErrors: /status of (401|500)/,
  });
  await choosePin(page);
  await openSearch(page);
  const { hold, release } = holdAnswer();
  sandbox.interfere('GET /invest/api/account/ui/search', { hold, times: 1 });
  const first = page.waitForRequest(/ui\/search.*search=%D0%B2/);
  await field(page).fill('вывести');
  await first;
  await field(page).fill('пополнить');
  const found = page.getByRole('button', { name: 'Пополнить счет', exact: true });
  await found.waitFor();
  release();
  await allLoaded(page, sandbox);
  assert.equal(await page.getByRole('button', { name: 'Вывести деньги' }).count(), 0);
  assert.ok(await found.isVisible());

  // A part of the search that is refused is only missing, and the investor stays signed in.
  sandbox.interfere('GET /invest/api/exchange/loans', { status: 401, times: 2 });
  sandbox.interfere('GET /invest/api/account/ui/search', { status: 500, times: 1 });
  await field(page).fill('как');
  await page.getByText('Как работает автоинвестирование?').waitFor();
  assert.equal(await found.count(), 0);

  // A search of which nothing comes back doesn't look like one that has found nothing.
  const undo = sandbox.interfere('*', { status: 500 });
  await field(page).fill('пополнить');
  await page.getByText('Не удалось загрузить данные').waitFor();
  undo();
  await page.getByRole('button', { name: 'Повторить' }).tap();
  await found.waitFor();

  await page.getByRole('button', { name: 'Очистить' }).tap();
  await page.getByText('Начните вводить текст для поиска').waitFor();
});
