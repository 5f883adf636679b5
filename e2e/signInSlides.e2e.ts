import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openApp } from './support';

for (const theme of ['light', 'dark'] as const) {
  void test(`a visitor sees why to lend here, a slide at a time (${theme})`, async (t) => {
    const { page } = await openApp(t, { theme });
    const title = page.getByRole('heading');
    await title.waitFor();
    const first = await title.textContent();
    const slides = page.getByTestId('login-slides');
    await slides.tap({ position: { x: 300, y: 400 } });
    assert.notEqual(await title.textContent(), first);
    await slides.tap({ position: { x: 100, y: 400 } });
    assert.equal(await title.textContent(), first);
    await slides.tap({ position: { x: 300, y: 400 } });

    await page.reload();
    await title.waitFor();
    assert.equal(await title.textContent(), first);
  });
}
