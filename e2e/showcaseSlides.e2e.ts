import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openApp } from './support';

type Place = { x: number; y: number };

void test('a story is turned by taps and swipes, but not by its buttons', async (t) => {
  const { page } = await openApp(t, { path: '/?showcase=slides', os: 'android' });
  const devtools = await page.context().newCDPSession(page);
  const tell = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...at: Place[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: at });

  const heard = page.getByTestId('story-heard');
  const expect = async (answer: string, title: string) => {
    await heard.getByText(answer).waitFor();
    await page.getByRole('heading', { name: title }).waitFor();
  };

  await page.getByText('Остановить').tap();
  await page.getByRole('button', { name: 'Закрыть' }).evaluate((it) => it.scrollIntoView());
  const title = page.getByText('Вверху, две секунды');
  const { x, y } = (await title.boundingBox()) ?? assert.fail();
  await page.touchscreen.tap(x + 300, y + 100);
  const button = page.getByRole('button', { name: 'Подробнее' });
  const { x: left, y: top } = (await button.boundingBox()) ?? assert.fail();
  await expect('дальше', 'Кнопка на слайде его не листает');

  await button.tap();
  await expect('кнопка', 'Кнопка на слайде его не листает');

  // Along the button, where it would be pressed without the swipe.
  await tell('touchStart', { x: left + 300, y: top + 10 });
  await tell('touchMove', { x: left + 250, y: top + 10 });
  await tell('touchMove', { x: left + 100, y: top + 10 });
  await tell('touchEnd');
  await expect('дальше', 'Внизу, десять секунд');

  await page.getByRole('button', { name: 'Закрыть' }).tap();
  await expect('закрыть', 'Внизу, десять секунд');

  await tell('touchStart', { x: 10, y: top });
  await tell('touchCancel');
  await page.touchscreen.tap(x + 300, y + 100);
  await expect('дальше', 'Вверху, две секунды');
});
