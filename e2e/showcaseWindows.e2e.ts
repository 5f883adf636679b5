import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openApp } from './support';

const visit = (os: 'ios' | 'android') => ({ os, path: '/?showcase=windows' });

/** Acts as the phone's own way back: its button or gesture. */
const goBack = (page: Page) => page.keyboard.press('Escape');

for (const os of ['ios', 'android'] as const) {
  void test(`windows lie over each other, and the way back closes the topmost (${os})`, async (t) => {
    const { page } = await openApp(t, visit(os));
    await page.getByText('Шторка', { exact: true }).tap();
    const note = page.getByLabel('Примечание');
    await note.fill('на карту');
    await page.getByText('Подробнее').tap();
    const popup = page.getByText('Как это работает');
    await popup.waitFor();
    await goBack(page);
    await popup.waitFor({ state: 'detached' });
    assert.equal(await note.inputValue(), 'на карту');
    await goBack(page);
    await note.waitFor({ state: 'detached' });

    await page.getByText('Два окна по очереди').tap();
    await page.getByText('Запросить код').tap();
    await page.getByText('Подтвердить').tap();
    await page.getByText('Подтвердить').waitFor({ state: 'detached' });
    await page.getByText('Запросить код').waitFor();
    await page.getByLabel('Закрыть').tap();
    await page.getByText('Запросить код').waitFor({ state: 'detached' });
  });

  void test(`a hint that is tapped twice stays open (${os})`, async (t) => {
    const { page } = await openApp(t, visit(os));
    const place = await page.getByText('Отдельная подсказка').boundingBox();
    assert.ok(place);
    const tap = () => page.touchscreen.tap(place.x + 10, place.y + 10);
    await tap();
    await page.getByText('Понятно').waitFor();
    await tap();
    // A hint that the second tap had closed would be gone after this time.
    await page.waitForTimeout(500);
    await page.getByText('Понятно').tap();
    await page.getByText('Понятно').waitFor({ state: 'detached' });
  });

  void test(`a hint low on a scrolled page is brought up, lit and explained (${os})`, async (t) => {
    const { page } = await openApp(t, visit(os));
    const target = page.getByText('Подсказка внизу страницы');
    await target.evaluate((element) => element.scrollIntoView({ block: 'end' }));
    const topOf = async (text: string) => {
      const box = await page.getByText(text).boundingBox();
      assert.ok(box, `"${text}" is not on the page`);
      return box.y;
    };
    const before = await topOf('Подсказка внизу страницы');
    await target.tap();
    await page.getByText('Страница сама подвинулась').waitFor();
    // After this time, the light has followed the page, and a page that can't come to rest would have jumped.
    await page.waitForTimeout(1500);
    const { y: after } = (await target.boundingBox()) ?? { y: 0 };
    assert.ok(after < before - 200, `the target stayed at ${after}`);
    const hint = await topOf('Страница сама подвинулась');
    assert.ok(hint > after && hint < after + 100, `the target is at ${after}, its hint at ${hint}`);
    await page.getByText('Понятно').tap();
    await page.getByText('Понятно').waitFor({ state: 'detached' });
  });
}
