import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { choosePin } from './pin';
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
});
