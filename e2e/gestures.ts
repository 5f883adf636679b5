import type { Locator, Page } from 'playwright-core';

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

/** Pulls the screen down so quickly that the app draws nothing before the finger is lifted. */
export const pullHastily = (page: Page, from: number) =>
  page.evaluate((start) => {
    const target = document.elementFromPoint(180, start)!;
    const touch = (type: string, clientY: number) => {
      const finger = new Touch({ identifier: 1, target, clientX: 180, clientY });
      const touches = type === 'touchend' ? [] : [finger];
      const event = { bubbles: true, cancelable: true, touches, changedTouches: [finger] };
      target.dispatchEvent(new TouchEvent(type, event));
    };
    touch('touchstart', start);
    touch('touchmove', start + 140);
    touch('touchend', start + 140);
  }, from);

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

/** Scrolls to an element if it must, and then waits until the page rests: a touch before would only stop the scrolling. */
export const bringIntoView = (target: Locator) =>
  target.evaluate(async (element) => {
    let { top, left } = element.getBoundingClientRect();
    (element as unknown as { scrollIntoViewIfNeeded(): void }).scrollIntoViewIfNeeded();
    // Some elements never rest, such as those of a slide show.
    for (let frames = 0; frames < 60; frames += 1) {
      const now = element.getBoundingClientRect();
      if (now.top === top && now.left === left) {
        return;
      }
      ({ top, left } = now);
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
    }
  });

/** Holds an element with a finger and moves the finger sideways. */
export async function drag(page: Page, element: Locator, distance: number) {
  await bringIntoView(element);
  const box = (await element.boundingBox())!;
  const devtools = await page.context().newCDPSession(page);
  const y = box.y + box.height / 2;
  const start = box.x + box.width / 2;
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number, timestamp?: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{ x, y }],
      timestamp,
    });
  // A row of cards goes by the finger's speed, so that must be the same on a slow machine.
  const startTime = Date.now() / 1000;
  await touch('touchStart', start, startTime);
  for (let step = 1; step <= 5; step += 1) {
    await touch('touchMove', start + (distance * step) / 5, startTime + step * 0.016);
  }
  // Lifted while it still moves, the finger would throw the page, and the browser would take the next tap as a stop.
  await page.waitForTimeout(150);
  await touch('touchMove', start + distance);
  await touch('touchEnd');
}
