import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';
import { formatDateTimeTimezone } from '../src/utils/format/dates';

import { choosePin } from './pin';
import { openApp } from './support';

const DAY = 86_400_000;

/** The phones of all scenarios are in Moscow, where a new day begins earlier than on most test machines. */
const dayInMoscow = (time: number) => formatDateTimeTimezone(new Date(time)).slice(0, 10);

/** Presses a button three times, as an impatient investor does. The later presses come while its window closes. */
const pressOften = (page: Page, name: string) =>
  page.getByRole('button', { name }).evaluate((button: HTMLElement) => {
    button.click();
    button.click();
    button.click();
  });

/** Does something that opens a page outside the app, and returns the text of that page. */
async function readOpened(page: Page, open: () => Promise<void>): Promise<string> {
  const [opened] = await Promise.all([page.waitForEvent('popup'), open()]);
  // Until the page has come, it is empty.
  await opened.getByText(/./).first().waitFor();
  const text = await opened.locator('body').innerText();
  await opened.close();
  return text;
}

void test('an investor opens every document and every report', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN, theme: 'dark', width: 320 });
  await choosePin(page);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().tap();
  await press(/^Настройки/);
  await press('Документы');
  const documents = page.getByRole('link');
  await documents.first().waitFor();
  for (const document of await documents.all()) {
    const title = await document.innerText();
    const text = await readOpened(page, () => document.tap());
    assert.ok(text.startsWith(title), text);
  }

  await press('Назад');
  await press('Справки');
  const yesterday = dayInMoscow(Date.now() - DAY);
  const thisYear = dayInMoscow(Date.now()).slice(-4);
  let reports = 0;
  page.on('popup', () => (reports += 1));
  for (const [row, expected] of [
    ['Справка о доходе', `– ${yesterday}`],
    ['Расширенная о доходах', `– ${yesterday}`],
    ['Справка о состоянии счёта', yesterday],
    ['Данные для заполнения 3_НДФЛ', `${thisYear} год`],
  ] as const) {
    await press(row);
    const text = await readOpened(page, () => pressOften(page, 'Скачать'));
    assert.ok(text.includes('Орлова Марина') && text.includes(expected), text);
    await page.getByRole('button', { name: 'Скачать' }).waitFor({ state: 'detached' });
  }
  assert.equal(reports, 4);
});
