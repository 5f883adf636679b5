import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { openPath } from '../scripts/screenPaths';

import { leaveFor } from './gestures';
import { choosePin } from './pin';
import { allLoaded } from './rest';
import { openApp } from './support';

const LOAN = 'company?loan_id=30005';

/** Screens that show what the investor owns. Long lists are left out, because they don't always draw the same rows. */
const SCREENS = [
  ...['balance', 'structure', 'distribution'].map((tab) => `analytics?tab_id=${tab}`),
  ...['about', 'loans', 'dom'].map((tab) => `${LOAN}&tab_id=${tab}`),
];

/** Toasts and badges come and go by themselves. */
const PASSING = /успешно|^\d$/;

/** Reads all that the screens say, their charts included, which are pages of their own. */
async function readAll(page: Page, sandbox: Sandbox) {
  const screens: [string, string[]][] = [];
  for (const path of SCREENS) {
    await openPath(page, path);
    await allLoaded(page, sandbox);
    const texts = await Promise.all(page.frames().map((frame) => frame.innerText('body')));
    const lines = texts.flatMap((text) => text.split('\n'));
    // Rows of the same date may come in another order each time.
    screens.push([path, lines.filter((line) => !PASSING.test(line)).sort()]);
  }
  return screens;
}

void test('after a sale, every screen shows it without a pull', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const before = await readAll(page, sandbox);
  await page.getByRole('button', { name: 'Продать' }).tap();
  await page.getByLabel('Контрактов на продажу', { exact: true }).fill('9');
  await allLoaded(page, sandbox);
  await page.getByRole('button', { name: 'Продать' }).last().tap();
  await page.getByText(/успешно проданы/).waitFor();
  const after = await readAll(page, sandbox);
  assert.notDeepEqual(after, before);
  // After two minutes in another app, everything is loaded again.
  await leaveFor(page, 120);
  await allLoaded(page, sandbox);
  assert.deepEqual(after, await readAll(page, sandbox));
});
