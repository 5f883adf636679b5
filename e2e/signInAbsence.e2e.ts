import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';

import { leaveFor } from './gestures';
import { choosePin, enterPin, PIN, pinPad, tabs } from './pin';
import { allLoaded, letAppWork } from './rest';
import { openApp } from './support';

/** Absences in seconds. After ten minutes the app asks for the PIN. */
const SHORT_ABSENCES = [30, 300];
const LONG_ABSENCE = 660;

void test('an investor who comes back soon goes on, and one who comes back late is asked for the PIN', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  await tabs(page).tap();
  for (const seconds of SHORT_ABSENCES) {
    await leaveFor(page, seconds);
    await letAppWork(page);
    assert.equal(await tabs(page).getAttribute('aria-selected'), 'true');
    assert.equal(await pinPad(page).count(), 0);
  }
  await leaveFor(page, LONG_ABSENCE);
  await pinPad(page).waitFor();
  assert.equal(await tabs(page).count(), 0);
});

void test('a single lost request does not cover the screen of an investor who comes back', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    expectedErrors: /ERR_EMPTY_RESPONSE/,
  });
  await choosePin(page);
  await tabs(page).tap();
  const { length } = sandbox.requests;
  sandbox.interfere('GET /invest/api/health/check/v1', { lose: 'request', times: 1 });
  await leaveFor(page, 120);
  await allLoaded(page, sandbox);
  const checks = sandbox.requests.slice(length).filter(({ path }) => path.endsWith('/check/v1'));
  assert.equal(checks.length, 2);
  assert.equal(await page.getByText('Ошибка соединения').count(), 0);
  assert.equal(await tabs(page).getAttribute('aria-selected'), 'true');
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
