import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { choosePin, enterPin, PIN, tabs } from './pin';
import { allLoaded } from './rest';
import { openApp, until } from './support';

/** How many steps the tour has, by the tariff of the account. */
const REGULAR = 15;
const PREMIUM = 14;

const welcome = (page: Page) => page.getByText('Приветствуем в Tolvaro!');

/** The card of a step. It is the last one on the page, because the card before may still be fading out. */
const step = (page: Page, number: number, count: number) =>
  page.getByLabel(`Шаг ${number} из ${count}`, { exact: true }).last();

const press = (page: Page, link: string) => page.getByRole('link', { name: link }).last().tap();

/** Follows a tour from the welcome window to its first step on the second screen. */
async function followTour(page: Page, count: number) {
  await welcome(page).waitFor();
  await page.getByText('Продолжить').tap();
  await step(page, 2, count).waitFor();
  await press(page, 'Далее');
  await step(page, 3, count).waitFor();
  await press(page, 'Далее');
  await step(page, 4, count).waitFor();
  await page.getByRole('heading', { name: 'Автоинвестирование' }).waitFor();
}

void test('a tour leads across screens, waits during a restart, and can be ended and started over', async (t) => {
  const { page, sandbox } = await openApp(t, { path: `${SIGN_IN}?account=2042`, hasTours: true });
  const { onboarding } = sandbox.world.accounts[1];
  await choosePin(page);
  await followTour(page, REGULAR);
  await press(page, 'Назад');
  await step(page, 3, REGULAR).waitFor();
  await tabs(page).waitFor();
  await press(page, 'Далее');
  await step(page, 4, REGULAR).waitFor();

  // A restart in the middle of a request might cut it off.
  await allLoaded(page, sandbox);
  await page.reload();
  await enterPin(page, PIN);
  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByRole('button', { name: 'Автоинвест' }).tap();
  await step(page, 4, REGULAR).waitFor();
  assert.equal(onboarding.steps.length, 3);

  await press(page, 'Завершить');
  await step(page, 4, REGULAR).waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Назад' }).tap();
  await page.getByText('Пройти обучение').tap();
  await welcome(page).waitFor();
  assert.equal(onboarding.steps.length, 0);
  await page.getByText('Пропустить обучение').tap();
  await welcome(page).waitFor({ state: 'detached' });
  await tabs(page).tap();
  await until('all steps are done', () => onboarding.steps.length === REGULAR);
});

/** The steps on the screens of the market and the portfolio, with which both tours end. */
const LAST_TITLES = ['Первичный рынок', 'Вторичный рынок', 'Портфель'];

for (const { tariff, account, count } of [
  { tariff: 'Standard', account: 2042, count: REGULAR },
  { tariff: 'Premium', account: 1017, count: PREMIUM },
]) {
  void test(`the tour of a ${tariff} account leads to its end`, async (t) => {
    const path = `${SIGN_IN}?account=${account}`;
    const { page, sandbox } = await openApp(t, { path, hasTours: true, width: 320 });
    await choosePin(page);
    const { onboarding } = sandbox.world.accounts.find(({ info }) => info.id === account)!;
    await followTour(page, count);
    const firstOfLast = count - LAST_TITLES.length + 1;
    for (let number = 5; number < firstOfLast; number += 1) {
      await press(page, 'Далее');
      await step(page, number, count).waitFor();
    }
    for (const [index, title] of LAST_TITLES.entries()) {
      await press(page, 'Далее');
      await step(page, firstOfLast + index, count).waitFor();
      await page.getByRole('dialog', { name: title, exact: true }).last().waitFor();
    }
    await page.getByRole('tab', { name: 'Портфель', selected: true }).waitFor();
    await press(page, 'Завершить');
    await step(page, count, count).waitFor({ state: 'detached' });
    await until('all steps are done', () => onboarding.steps.length === count);
  });
}

void test("each of an investor's accounts has its own tour", async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN, os: 'android', hasTours: true });
  await choosePin(page);
  await followTour(page, PREMIUM);
  await press(page, 'Завершить');
  await page.getByRole('button', { name: 'Назад' }).tap();
  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByText('Мультидоступ').tap();
  await page.getByText('ООО «Тихая гавань»').tap();
  await followTour(page, REGULAR);
});
