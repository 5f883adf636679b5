import { test } from 'node:test';

import { openApp } from './support';

for (const theme of ['light', 'dark'] as const) {
  void test(`a visitor turns the slides about lending by taps, and a restart begins with the first (${theme})`, async (t) => {
    const { page } = await openApp(t, { theme });
    const slides = page.getByTestId('login-slides');
    const tapRightHalf = () => slides.tap({ position: { x: 300, y: 400 } });
    const tapLeftHalf = () => slides.tap({ position: { x: 100, y: 400 } });
    const title = page.getByRole('heading');
    const first = page.getByRole('heading', { name: (await title.textContent())! });

    await tapRightHalf();
    await first.waitFor({ state: 'detached' });
    await page.reload();
    await first.waitFor();

    // The slides also turn by themselves, but not before these taps: the restart has begun their time anew.
    await tapRightHalf();
    await first.waitFor({ state: 'detached' });
    await tapLeftHalf();
    await first.waitFor();
  });
}
