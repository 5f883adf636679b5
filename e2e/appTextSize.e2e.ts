import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { choosePin } from './pin';
import { allLoaded } from './rest';
import { acceptLink, openApp } from './support';

/** The place of the text itself, which may reach out of its element, and in how many lines it stands. */
const placeOf = (locator: Locator) =>
  locator.evaluate((element) => {
    const range = document.createRange();
    range.selectNodeContents(element);
    const { left, bottom } = range.getBoundingClientRect();
    const row = element.parentElement!.getBoundingClientRect();
    return {
      left,
      bottom,
      lines: range.getClientRects().length,
      rowEnd: row.bottom,
      fontSize: getComputedStyle(element).fontSize,
    };
  });

void test('large letters have room on a small phone', async (t) => {
  const { page, sandbox } = await openApp(t, { width: 320, textScale: 2 });
  await page.getByText('Вход', { exact: true }).tap();
  const title = await placeOf(page.getByRole('heading', { name: 'Введите номер телефона' }));
  // The app enlarges no text more than this.
  assert.equal(title.fontSize, `${1.5 * 20}px`);
  assert.ok(title.bottom <= title.rowEnd, 'The title reaches into the field below it');

  await page.goto(`${sandbox.address}${SIGN_IN}?text=2`);
  await acceptLink(page);
  const digit = page.getByRole('button', { name: '5' }).getByText('5');
  assert.equal((await placeOf(digit)).fontSize, '24px');
  await choosePin(page);
  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByRole('button', { name: 'Автоинвест' }).tap();
  const header = await placeOf(page.getByRole('heading', { name: 'Автоинвестирование' }));
  const back = await page.getByRole('button', { name: 'Назад' }).boundingBox();
  assert.ok(header.left >= back!.x + back!.width, 'The title covers the way back');

  await page.evaluate(() => (location.hash = 'push=analytics?tab_id=distribution'));
  const word = await placeOf(page.getByRole('heading', { name: 'Сбалансированность' }));
  assert.equal(word.lines, 1, 'The title breaks in the middle of its only word');

  await page.evaluate(() => (location.hash = 'push=faq'));
  // Beside this title stands whether autoinvest is on.
  const block = await placeOf(page.getByRole('heading', { name: 'Автоинвестирование' }));
  assert.equal(block.lines, 1, 'The title of a block breaks in the middle of its only word');

  await page.evaluate(() => (location.hash = 'push=portfolio'));
  await page.getByLabel('Поиск', { exact: true }).last().fill('Окамебель');
  await page.getByRole('button', { name: /^ОКАМЕБЕЛЬ/ }).tap();
  const status = await placeOf(page.getByText('реструктурирован', { exact: true }));
  assert.equal(status.lines, 1, 'The status is split in the middle of its word');

  await page.evaluate(() => (location.hash = 'push=stories?story_id=4'));
  const slide = await placeOf(page.getByRole('heading', { name: 'Диверсификация' }));
  assert.equal(slide.lines, 1, 'The title of a slide breaks in the middle of its only word');
});

void test('amounts leave long names of loans as much room as they need', async (t) => {
  const { page, sandbox } = await openApp(t, { width: 393, textScale: 1.3, path: SIGN_IN });
  await choosePin(page);
  await page.evaluate(() => (location.hash = 'push=all-loan-requests'));
  await page.getByRole('heading', { name: 'Выданные кредиты' }).waitFor();
  // The list moves while it is loading, and the parts of a card are measured one after the other.
  await allLoaded(page, sandbox);
  const isAmountBelow = async (name: string) => {
    const card = page.getByRole('button', { name: new RegExp(`^${name}`) });
    const place = await placeOf(card.getByText(name));
    assert.equal(place.lines, 1, `${name} is split`);
    const amount = await card.getByLabel('Сумма займа').boundingBox();
    return amount!.y > place.bottom;
  };
  assert.equal(await isAmountBelow('УРАЛСТРОЙ-5'), false);
  assert.equal(await isAmountBelow('КАРЕЛИЯТЕКСТИЛЬ-3'), true);
});

void test('an open card shows the whole name, which the list cuts off', async (t) => {
  const { page } = await openApp(t, { width: 320, path: SIGN_IN });
  await choosePin(page);
  await page.evaluate(() => (location.hash = 'push=all-loan-requests'));
  await page.getByRole('heading', { name: 'Выданные кредиты' }).waitFor();
  const name = page.getByText('КАРЕЛИЯТЕКСТИЛЬ-3');
  const isCut = () => name.evaluate((text) => text.scrollWidth > text.clientWidth);
  assert.equal(await isCut(), true);
  await name.tap();
  await page.getByText('Предельная дата сбора').waitFor();
  assert.equal(await isCut(), false);
  assert.equal((await placeOf(name)).lines, 1);
});
