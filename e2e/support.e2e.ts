import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';

import { choosePin } from './pin';
import { openApp } from './support';

void test('an investor reads an answer in the FAQ, and calls the manager', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN, width: 320, os: 'android' });
  await choosePin(page);
  await page.getByRole('tab', { name: 'Поддержка' }).tap();
  await page.getByRole('button', { name: 'F.A.Q.' }).tap();
  await page.getByText('Активно', { exact: true }).waitFor();
  const question = page.getByRole('button', { name: 'Какой налог я заплачу?' });
  await question.tap();
  await page
    .getByText(/НДФЛ|налог/i)
    .last()
    .waitFor();
  assert.equal(await question.getAttribute('aria-expanded'), 'true');
  await page.getByRole('button', { name: 'Назад' }).tap();

  await page.getByRole('button', { name: 'Ваш персональный менеджер' }).tap();
  // The browser has no dialler, so the scenario only sees which address the app leads to.
  await page.evaluate(() => {
    const { navigation } = window as unknown as { navigation: EventTarget };
    navigation.addEventListener('navigate', (event) => {
      document.title = (event as Event & { destination: { url: string } }).destination.url;
    });
  });
  await page.getByRole('link', { name: 'Позвонить 8 (999) 000 01 01' }).tap();
  await page.waitForFunction(() => document.title === 'tel:79990000101');
});
