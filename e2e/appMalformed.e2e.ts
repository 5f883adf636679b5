import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { MALFORMATIONS } from '../sandbox/malformed';
import { SIGN_IN } from '../sandbox/server';
import { accountDetails } from '../sandbox/world/accountDetails';
import type { World } from '../sandbox/world/world';
import { formatAmountText } from '../src/utils/format/numbers';

import { leaveFor } from './gestures';
import { choosePin, enterPin, PIN, pinPad } from './pin';
import { letAppWork } from './rest';
import { openApp, until } from './support';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

/** Presses what the app offers after a failure, until the investor sees what they expect. */
async function recover(page: Page, expected: Locator) {
  const wayOut = page.getByRole('button', { name: /^(Повторить|Назад)$/ }).first();
  await until('the investor sees what they expect', async () => {
    if (await expected.isVisible()) {
      return true;
    }
    if (await wayOut.isVisible()) {
      // The button may go at this moment, because the app tries again by itself.
      await wayOut.dispatchEvent('click', undefined, { timeout: 1000 }).catch(() => {});
    }
    return false;
  });
}

async function expectMoneyAndLoans(page: Page, { accounts: [account] }: World) {
  const { total } = accountDetails(account).balance;
  await recover(page, tab(page, 'Главная'));
  await tab(page, 'Главная').tap();
  await recover(page, page.getByText(formatAmountText(total), { exact: true }));
  for (const name of ['Портфель', 'Рынок']) {
    await tab(page, name).tap();
    await recover(page, page.getByRole('button', { name: /RU000A/ }).first());
  }
}

const FAILURES = { expectedErrors: /^FETCH |^\[|: unknown status / };

void test('whatever is wrong with the answers during use, all is well once they are right', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, ...FAILURES });
  await choosePin(page);
  for (const malformed of MALFORMATIONS) {
    const undo = sandbox.interfere('*', { malformed });
    // After more than a minute, everything is loaded again.
    await leaveFor(page, 90);
    await letAppWork(page);
    undo();
    await expectMoneyAndLoans(page, sandbox.world);
  }
});

void test('whatever is wrong with the answers at the start, all is well once they are right', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, ...FAILURES });
  await choosePin(page);
  for (const malformed of MALFORMATIONS) {
    const undo = sandbox.interfere('*', { malformed });
    await page.reload();
    await letAppWork(page);
    undo();
    await recover(page, pinPad(page));
    await enterPin(page, PIN);
    await expectMoneyAndLoans(page, sandbox.world);
  }
});
