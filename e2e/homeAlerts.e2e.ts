import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';

import { drag, leaveFor, scroll } from './gestures';
import { choosePin, enterPin, PIN, pinPad } from './pin';
import { allLoaded, holdAnswer, letAppWork, restingPlace } from './rest';
import { allStored, openApp, until } from './support';

/** The card of an alert, if it is the one that the row shows now. Some stories have the same titles. */
const card = (page: Page, title: string) =>
  page.getByRole('button', { name: new RegExp(`${title}(?!, новая история)`) });

/** Leaves the card of the month's cashback out of the row, which otherwise begins with it. */
function hideCashback({ world }: Sandbox) {
  world.accounts[0].rewards.offer.disabled = true;
}

/** Swipes the row of alerts until this one is shown. */
async function swipeTo(page: Page, title: string) {
  await page.getByText('Задержки платежей').first().waitFor({ state: 'attached' });
  for (let swipes = 0; swipes < 9 && (await card(page, title).count()) === 0; swipes += 1) {
    await drag(page, page.getByTestId('carousel-content-container'), -140);
    await letAppWork(page);
  }
}

void test('an investor closes an alert for good, also across an absence and a restart', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  hideCashback(sandbox);
  await choosePin(page);
  await swipeTo(page, 'Задержки платежей');
  await page.getByRole('button', { name: 'Закрыть' }).tap();
  await isGone(page);

  // While the account is loaded again, the app still knows whose alerts these are.
  const { hold, release } = holdAnswer();
  const undo = sandbox.interfere('GET /invest/api/account/info', { hold });
  const accountRequest = page.waitForRequest(/account\/info/);
  await leaveFor(page, 90);
  await accountRequest;
  await letAppWork(page);
  await isGone(page);
  undo();
  release();
  await allLoaded(page, sandbox);
  await isGone(page);

  await allStored(page);
  await page.reload();
  await pinPad(page).waitFor();
  await enterPin(page, PIN);
  await card(page, 'Бонус за пополнение').waitFor();
  await isGone(page);
});

/** Checks that no card of the row is the closed one, in sight or not. */
const isGone = async (page: Page) => {
  await card(page, 'Бонус за пополнение').waitFor();
  assert.equal(await page.getByText('Задержки платежей').count(), 0);
};

void test("an alert's button leads to its screen, and the alert is closed when the investor is back", async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN, theme: 'dark', os: 'android', width: 320 });
  await choosePin(page);
  await swipeTo(page, 'Бонус за пополнение');
  await card(page, 'Бонус за пополнение').tap();
  const window = page.getByRole('dialog', { name: /Бонус за пополнение/ });
  await window.getByRole('button', { name: 'Пополнить' }).tap();
  await page.getByText('Пополнение счета').first().waitFor();
  await page.getByRole('button', { name: 'Назад' }).first().tap();
  await card(page, 'Бонус за пополнение').waitFor();
  assert.equal(await window.count(), 0);
});

void test('the same card stays in sight when others come before it and behind it', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  const send = (...titles: string[]) =>
    sandbox.interfere('GET /invest/api/account/alerts', {
      body: { status: 'OK', alerts: titles.map((title) => ({ key: title, title })) },
    });
  hideCashback(sandbox);
  const undo = send('Первая', 'Вторая', 'Третья');
  await choosePin(page);
  await card(page, 'Первая').waitFor();
  undo();
  send('Новая', 'Первая', 'Вторая');
  await leaveFor(page, 90);
  await page.getByText('Новая', { exact: true }).waitFor({ state: 'attached' });
  const places = ['Новая', 'Первая', 'Вторая'].map(async (title) =>
    Math.round((await restingPlace(page.getByText(title, { exact: true }))).x / 345),
  );
  assert.deepEqual(await Promise.all(places), [-1, 0, 1]);
});

void test('an investor reads an article from a link in an alert, and then recommended ones', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    expectedErrors: /status of 404 .*\/api\/news\//,
  });
  await choosePin(page);
  sandbox.interfere('GET /api/news/{post_id}/v1', { status: 404, times: 1 });
  await swipeTo(page, 'Новые правила рынка');
  await card(page, 'Новые правила рынка').tap();
  await page.getByRole('link', { name: 'Что изменится' }).tap();
  await page.getByText('Не удалось загрузить данные').waitFor();
  await page.getByRole('button', { name: 'Повторить' }).tap();

  const title = 'Новые правила «Вторичного рынка» — что изменится';
  await page.getByRole('heading', { name: title }).waitFor();
  // Below the header, the title stands once more.
  assert.equal(await page.getByText(title, { exact: true }).count(), 2);

  await page.getByRole('link', { name: /Вопросы & ответы/ }).tap();
  await page.getByText('Вопрос 12.').waitFor();
  await scroll(page, 3000);
  await page.getByRole('link', { name: /Новые правила/ }).tap();
  // A new article begins at its top.
  const date = page.getByText('21 / 12 / 2026');
  await date.first().waitFor();
  await until('the article is at its top', async () => (await date.first().boundingBox())!.y > 0);
});
