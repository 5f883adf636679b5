import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openApp } from './support';

for (const theme of ['light', 'dark'] as const) {
  void test(`a visitor turns the slides about lending by taps, and a restart begins with the first (${theme})`, async (t) => {
    const { page } = await openApp(t, { theme });
    const slides = page.getByTestId('login-slides');
    const tapRightHalf = () => slides.tap({ position: { x: 300, y: 400 } });
    const tapLeftHalf = () => slides.tap({ position: { x: 100, y: 400 } });
    const title = page.getByRole('heading');
    await title.waitFor();
    const firstTitle = await title.textContent();

    await tapRightHalf();
    assert.notEqual(await title.textContent(), firstTitle);
    await tapLeftHalf();
    assert.equal(await title.textContent(), firstTitle);

    await tapRightHalf();
    await page.reload();
    await title.waitFor();
    assert.equal(await title.textContent(), firstTitle);
  });
}
