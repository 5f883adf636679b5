import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { turn } from './gestures';
import { choosePin, enterPin, PIN, tabs } from './pin';
import { openApp } from './support';

const pinPad = (page: Page) => page.getByText('Введите PIN-код', { exact: true });

/** Absences in seconds. After ten minutes the app asks for the PIN. */
const SHORT_ABSENCES = [30, 300];
const LONG_ABSENCE = 660;

/** Acts as if the investor used other apps for some time. */
async function leaveFor(page: Page, seconds: number) {
  await turn(page, 'hidden');
  await page.clock.setFixedTime((await page.evaluate(() => Date.now())) + seconds * 1000);
  await turn(page, 'visible');
}

void test('an investor who comes back soon goes on, and one who comes back late is asked for the PIN', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await tabs(page).tap();
  for (const seconds of SHORT_ABSENCES) {
    await leaveFor(page, seconds);
    await page.waitForTimeout(300);
    assert.equal(await tabs(page).getAttribute('aria-selected'), 'true');
    assert.equal(await pinPad(page).count(), 0);
  }
  await leaveFor(page, LONG_ABSENCE);
  await pinPad(page).waitFor();
  assert.equal(await tabs(page).count(), 0);
});

void test('while offline, only a long absence locks the account, and the PIN opens it once online', async (t) => {
  const { page } = await openApp(t, {
    path: SIGN_IN,
    // Requests that the lost connection cuts off are logged as errors, and that is right.
    expectedErrors: /INTERNET_DISCONNECTED|^FETCH |^\[/,
  });
  await choosePin(page);
  const retry = page.getByRole('button', { name: 'Повторить' });
  await tabs(page).tap();
  for (const seconds of SHORT_ABSENCES) {
    await page.context().setOffline(true);
    await leaveFor(page, seconds);
    await retry.waitFor();
    await page.context().setOffline(false);
    await retry.tap();
    await tabs(page).waitFor();
    assert.equal(await tabs(page).getAttribute('aria-selected'), 'true');
  }

  await page.context().setOffline(true);
  await leaveFor(page, LONG_ABSENCE);
  await retry.waitFor();
  assert.equal(await tabs(page).count(), 0);

  await page.context().setOffline(false);
  await retry.tap();
  await pinPad(page).waitFor();
  await enterPin(page, PIN);
  await tabs(page).waitFor();
});
