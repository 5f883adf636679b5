import type { Page } from 'playwright-core';

/** Pulls what is on the screen down with a finger. */
export async function pull(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: y === undefined ? [] : [{ x: 180, y }],
    });
  await touch('touchStart', 400);
  for (let y = 420; y <= 540; y += 20) {
    await touch('touchMove', y);
  }
  await touch('touchEnd');
}
