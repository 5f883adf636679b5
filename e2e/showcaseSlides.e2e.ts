import { test } from 'node:test';

import { restingPlace } from './rest';
import { openApp } from './support';

type Point = { x: number; y: number };

void test('slides are turned by taps and swipes, but not by their buttons', async (t) => {
  const { page } = await openApp(t, { path: '/?showcase=slides', os: 'android' });
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...at: Point[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: at });

  /** The showcase names the last thing that the slide show reported, such as "дальше" for the next slide. */
  const expectReport = async (report: string, slide: string) => {
    await page.getByTestId('story-heard').getByText(report).waitFor();
    await page.getByRole('heading', { name: slide }).waitFor();
  };
  const FIRST = 'Вверху, две секунды';
  const WITH_BUTTON = 'Кнопка на слайде его не листает';
  const LAST = 'Внизу, десять секунд';

  await page.getByText('Остановить').tap();
  const close = page.getByRole('button', { name: 'Закрыть' });
  await close.evaluate((element) => element.scrollIntoView());
  const title = await restingPlace(page.getByText(FIRST));
  const tapRightHalf = () => page.touchscreen.tap(title.x + 300, title.y + 100);
  await tapRightHalf();
  await expectReport('дальше', WITH_BUTTON);
  const button = page.getByRole('button', { name: 'Подробнее' });
  const { x, y } = await restingPlace(button);

  await button.tap();
  await expectReport('кнопка', WITH_BUTTON);

  // A swipe that begins on the button turns the slide, and doesn't press the button.
  await touch('touchStart', { x: x + 300, y: y + 10 });
  await touch('touchMove', { x: x + 250, y: y + 10 });
  await touch('touchMove', { x: x + 100, y: y + 10 });
  await touch('touchEnd');
  await expectReport('дальше', LAST);

  await close.tap();
  await expectReport('закрыть', LAST);

  // A touch that the phone cancels does nothing, and the next tap works as ever.
  await touch('touchStart', { x: 10, y });
  await touch('touchCancel');
  await tapRightHalf();
  await expectReport('дальше', FIRST);
});
