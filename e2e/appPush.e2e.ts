import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';
import { eventsOf } from '../sandbox/world/events';

import { showListButtons, turn } from './gestures';
import { choosePin, enterPin, PIN, tabs } from './pin';
import { openApp } from './support';

/** Acts as if the investor tapped a notification that leads to this route. */
const tapNotification = (page: Page, route: string) =>
  page.evaluate((path) => void (window.location.hash = `push=${path}`), route);

void test('a tapped notification leads to its screen once, from wherever the investor is', async (t) => {
  const { page } = await openApp(t, {
    path: SIGN_IN,
    keepsOffer: true,
    expectedErrors: /INTERNET_DISCONNECTED|^FETCH /,
  });
  await choosePin(page);
  await page.getByText('Не сейчас').tap();
  await tapNotification(page, 'documents');
  await page.getByText('Документы').waitFor();

  // The app is in the background.
  await turn(page, 'hidden');
  await tapNotification(page, 'references');
  await turn(page, 'visible');
  await page.getByText('Справки').waitFor();

  // The phone is offline.
  await page.context().setOffline(true);
  const retry = page.getByRole('button', { name: 'Повторить' });
  await retry.waitFor();
  await tapNotification(page, 'portfolio');
  await page.context().setOffline(false);
  await retry.tap();
  await page.getByRole('tab', { name: 'Портфель', selected: true }).waitFor();

  // The app is closed, so the notification starts it, and the PIN is asked for first.
  await page.evaluate(() => window.history.replaceState(null, '', '/?os=ios#push=security'));
  await page.reload();
  await enterPin(page, PIN);
  await page.getByText('Безопасность').waitFor();

  // The next start leads to the tabs, because the notification has been followed.
  await page.reload();
  await enterPin(page, PIN);
  await tabs(page).waitFor();
});

void test('a notification that leads home closes the windows that lie over it', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const events = eventsOf(sandbox.world.accounts[0]);
  const details = page.getByRole('dialog', { name: 'Событие' });
  const openEvent = async (wanted: string) => {
    const id = events.find(({ title }) => title === wanted)?.id;
    await tapNotification(page, `home#notification-details?notification_id=${id}`);
    await details.getByText(wanted).waitFor();
  };
  await openEvent('Подключён тариф Premium');
  await tapNotification(page, 'home');
  await details.waitFor({ state: 'detached' });

  await showListButtons(page);
  await page.getByRole('button', { name: 'Фильтр' }).tap();
  const filter = page.getByRole('dialog', { name: 'Фильтр' });
  await filter.waitFor();
  await openEvent('Подключён тариф Premium');
  assert.equal(await filter.count(), 0);
  await openEvent('Реструктуризация займа состоялась');
});

void test('a notification leads to the offer of notifications, and its answer leaves no empty screen', async (t) => {
  const { page } = await openApp(t, { path: SIGN_IN, keepsOffer: true });
  await choosePin(page);
  await page.getByText('Не сейчас').tap();
  await page.getByRole('tab', { name: 'Портфель' }).tap();
  await tapNotification(page, 'featured-notifications');
  await page.getByText('Активировать').tap();
  await page.getByText('Разрешить', { exact: true }).tap();
  await page.getByText('Активировать').waitFor({ state: 'detached' });
  // An empty screen would hide the portfolio below it.
  await page.getByRole('tab', { name: 'Активы' }).waitFor();
});
