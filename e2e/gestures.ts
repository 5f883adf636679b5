import type { Page } from 'playwright-core';

/** Pulls what is on the screen down with a finger, which begins at this height. It must not lie on a chart. */
export async function pull(page: Page, from = 400) {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: y === undefined ? [] : [{ x: 180, y }],
    });
  await touch('touchStart', from);
  for (let way = 20; way <= 140; way += 20) {
    await touch('touchMove', from + way);
  }
  await touch('touchEnd');
}

/** Scrolls down by this many points, or up by a negative number. */
export async function scroll(page: Page, distance: number) {
  await page.mouse.move(180, 500);
  await page.mouse.wheel(0, distance);
}

/** Brings up a list's buttons for sorting and filtering, which show when one scrolls back up. */
export async function showListButtons(page: Page) {
  await scroll(page, 500);
  await page.waitForTimeout(300);
  await scroll(page, -300);
}

/** Closes the list of values that were chosen for a filter, and then the filter itself. */
export async function applyFilter(page: Page) {
  const apply = page.getByRole('button', { name: 'Применить' });
  await apply.tap();
  await apply.tap();
}

/** Puts the app into the background ("hidden") or back to the front ("visible"). */
export const turn = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);

/** Acts as if the investor used other apps for some time. */
export async function leaveFor(page: Page, seconds: number) {
  await turn(page, 'hidden');
  await page.clock.setFixedTime((await page.evaluate(() => Date.now())) + seconds * 1000);
  await turn(page, 'visible');
}
