import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';
import { openPath } from '../scripts/screenPaths';

import { choosePin, enterPin, PIN, pinPad, tabs } from './pin';
import { allLoaded, letAppWork } from './rest';
import { acceptLink, allStored, openApp } from './support';

void test('a link signs in, and from then on only the chosen PIN opens the account', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  assert.ok(!page.url().includes('token'));

  await page.reload();
  await page.getByText('Добро пожаловать, Марина').waitFor();
  await enterPin(page, '8641');
  await page.getByText('Неверный PIN-код').waitFor();
  assert.equal(await tabs(page).count(), 0);
  await enterPin(page, PIN);
  await tabs(page).waitFor();

  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByText('Выход').tap();
  await page.getByText('Вход', { exact: true }).waitFor();
  await allStored(page);
  await page.reload();
  await page.getByText('Вход', { exact: true }).waitFor();
});

/** What the platform has told this investor alone: the rows of lists, the tokens, and who is signed in. */
const PERSONAL = /\/\d+$|^\/secure$|^\/account\/info\/data$/;

/** Marks the personal records in the store, by their place there, without keeping them in memory. */
const markRecords = (page: Page) =>
  page.evaluate((personal) => {
    const marks: [string, WeakRef<object>][] = [];
    const mark = (value: unknown, place: string) => {
      if (typeof value === 'object' && value !== null) {
        if (personal.test(place)) {
          marks.push([place, new WeakRef(value)]);
        }
        Object.entries(value).forEach(([key, member]) => mark(member, `${place}/${key}`));
      }
    };
    mark(store?.getState(), '');
    Object.assign(globalThis, { marks });
    return marks.length;
  }, PERSONAL);

/** Returns the places of marked records that are still in memory, though no longer in the store. */
async function findMarked(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('HeapProfiler.collectGarbage');
  return page.evaluate(() => {
    const present = new Set<unknown>();
    const visit = (value: unknown) => {
      if (typeof value === 'object' && value !== null) {
        present.add(value);
        Object.values(value).forEach(visit);
      }
    };
    visit(store?.getState());
    const { marks } = globalThis as unknown as { marks: [string, WeakRef<object>][] };
    return marks.flatMap(([place, record]) => {
      const value = record.deref();
      return value && !present.has(value) ? [place] : [];
    });
  });
}

void test('nothing that an investor has loaded stays in memory after the sign-out', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  for (const path of ['portfolio', 'featured-notifications', 'analytics?tab_id=yield', 'profile']) {
    await openPath(page, path);
    await allLoaded(page, sandbox);
  }
  assert.ok((await markRecords(page)) > 1000);
  await page.getByText('Выход').tap();
  await page.getByText('Вход', { exact: true }).waitFor();
  let left: string[] = [];
  for (let tries = 0; tries === 0 || (left.length > 0 && tries < 10); tries += 1) {
    // What still runs at the sign-out may hold its records until it is over.
    await letAppWork(page);
    // The last goal for the web analytics stays with the component that sends them. It has left the phone anyway.
    left = (await findMarked(page)).filter((place) => !place.startsWith('/account/gtm_events/'));
  }
  assert.deepEqual(left, []);
});

void test('five wrong PINs end the session, even if the app is restarted between them', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const starts = [
    ['Неверный PIN-код', 'Неверный PIN-код', 'Осталось попыток: 2'],
    ['При следующей ошибке вам будет необходимо авторизоваться заново.'],
    ['Заблокировано'],
  ];
  for (const warnings of starts) {
    await page.reload();
    await pinPad(page).waitFor();
    for (const warning of warnings) {
      await enterPin(page, '1111');
      await page.getByText(warning).waitFor();
    }
    await allStored(page);
  }
  await page.getByText('Вход', { exact: true }).waitFor();

  await page.goto(new URL(SIGN_IN, page.url()).href);
  await acceptLink(page);
  await choosePin(page);
});

void test('the PIN can be typed on a keyboard, unless something covers the pad', async (t) => {
  const { page } = await openApp(t, { path: `${SIGN_IN}?biometrics=face` });
  await choosePin(page);
  await page.reload();
  const question = page.getByRole('button', { name: 'Использовать PIN-код' });
  await question.waitFor();
  await page.keyboard.type('12');
  await question.click();

  await page.keyboard.type(`${PIN.slice(0, 1)}x1`);
  await page.keyboard.press('Backspace');
  await page.keyboard.type(PIN.slice(1));
  await tabs(page).waitFor();
});

void test('a face opens the account in place of the PIN', async (t) => {
  const { page } = await openApp(t, { path: `${SIGN_IN}?biometrics=face` });
  await choosePin(page);
  await page.reload();
  await page.getByRole('button', { name: 'Использовать PIN-код' }).click();
  await page.getByRole('button', { name: 'Вход по лицу' }).tap();
  await page.getByRole('button', { name: 'Подтвердить' }).click();
  await tabs(page).waitFor();
});
