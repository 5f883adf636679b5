import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { drag } from './gestures';
import { choosePin } from './pin';
import { letAppWork } from './rest';
import { openApp } from './support';

const follow = (page: Page, route: string) =>
  page.evaluate((target) => (location.hash = `push=${target}`), route);

const slider = (page: Page, name: string | RegExp) => page.getByRole('slider', { name });
const textOf = (page: Page, name: string | RegExp) =>
  slider(page, name).getAttribute('aria-valuetext');

/** Moves a thumb, and waits until it has come to rest. */
async function move(page: Page, name: string, distance: number) {
  await drag(page, slider(page, name), distance);
  await letAppWork(page);
}

/** What the calculator expects an investor to earn in a year. */
const readYield = async (page: Page) =>
  (await page.getByText(/^\d+,\d\d\s% - \d+,\d\d\s%$/).textContent()) ?? '';

void test('an investor compares two strategies at two amounts, and sees what a top-up would earn', async (t) => {
  const { page } = await openApp(t, { path: `${SIGN_IN}?account=5083` });
  await choosePin(page);
  await follow(page, 'autoinvest?tab_id=calculator');
  const strategy = page.getByRole('switch', { name: 'Стратегия' });
  await strategy.tap();
  const shares: (string | null)[] = [];
  const yields: string[] = [];
  const note = async () => {
    shares.push(await textOf(page, /13.*18/));
    yields.push(await readYield(page));
  };
  await note();
  await move(page, 'Первоначальная сумма инвестиций', 150);
  assert.notEqual(await textOf(page, 'Первоначальная сумма инвестиций'), '1 000 000 ₽');
  await note();
  await page.getByRole('button', { name: 'Сбалансированная' }).tap();
  await page.getByRole('radio', { name: /^Агрессивная/ }).tap();
  await page.getByRole('button', { name: 'Агрессивная' }).waitFor();
  await note();
  // A larger sum is spread over more companies, and another strategy yields something else.
  assert.equal(new Set(shares).size, 3);
  assert.equal(new Set(yields).size, 2);

  // A change that ends the strategy stays.
  await move(page, 'Уровень риска до', -120);
  const worst = await textOf(page, 'Уровень риска до');
  assert.notEqual(worst, '18');
  await strategy.and(page.getByRole('switch', { checked: false })).waitFor();
  await move(page, 'Первоначальная сумма инвестиций', -60);
  assert.equal(await textOf(page, 'Уровень риска до'), worst);

  await follow(page, 'add-funds');
  await page.getByRole('textbox', { name: 'Сумма', exact: true }).fill('100000');
  const income = page.getByText(/^\d\d\s\d{3}\s₽ - \d\d\s\d{3}\s₽$/);
  await income.first().waitFor();
  await page.getByText('Ожидаемый доход в год от суммы пополнения с кэшбеком:').waitFor();
  await page.getByText('Пополнить переводом').tap();
  await page.getByRole('textbox', { name: 'Сумма пополнения' }).fill('100000');
  await income.first().waitFor();
});

void test('a top-up needs no forecast, and whoever has chosen a cashback is offered none', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: `${SIGN_IN}?account=4071`,
    theme: 'dark',
    os: 'android',
    width: 320,
    expectedErrors: /^FETCH |status of 404|^\[/,
  });
  sandbox.interfere('GET /invest/api/autoinvest/settings', { status: 404 });
  await choosePin(page);
  await follow(page, 'add-funds');
  await page.getByRole('textbox', { name: 'Сумма', exact: true }).fill('5000');
  await page.getByText('- - -').waitFor();
  assert.equal(await page.getByText(/с кэшбеком/).count(), 0);
  await page.getByRole('button', { name: 'Пополнить', exact: true }).last().tap();
  await page.getByRole('dialog', { name: 'QR-код', exact: true }).waitFor();
});
