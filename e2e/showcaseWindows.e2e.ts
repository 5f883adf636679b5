import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { letAppWork, restingPlace } from './rest';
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
    const place = await restingPlace(page.getByText('Отдельная подсказка'));
    // Only the page itself is quick enough for a second tap at the moment when the hint appears.
    const secondTap = page.evaluate(
      ([x, y]) =>
        new Promise<void>((resolve) => {
          new MutationObserver((_, observer) => {
            if (document.body.textContent.includes('Понятно')) {
              observer.disconnect();
              (document.elementFromPoint(x, y) as HTMLElement).click();
              resolve();
            }
          }).observe(document.body, { subtree: true, childList: true });
        }),
      [place.x + 10, place.y + 10] as const,
    );
    await page.touchscreen.tap(place.x + 10, place.y + 10);
    await secondTap;
    // A hint that the second tap had closed would be gone after this time.
    await letAppWork(page);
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
    // The light follows the page, which would jump again and again if it couldn't come to rest.
    await letAppWork(page);
    const { y: after } = await restingPlace(target);
    assert.ok(after < before - 200, `the target stayed at ${after}`);
    const hint = await topOf('Страница сама подвинулась');
    assert.ok(hint > after && hint < after + 100, `the target is at ${after}, its hint at ${hint}`);
    await page.getByText('Понятно').tap();
    await page.getByText('Понятно').waitFor({ state: 'detached' });
  });
}
