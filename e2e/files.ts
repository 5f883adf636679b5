import type { Locator, Page } from 'playwright-core';

/** The photos that investors choose in the scenarios. */
export const PHOTOS = ['src/img/passport_example_1.png', 'src/img/passport_example_2.png'] as const;

/** Presses a box, and chooses a file in the picker that it opens. */
export async function chooseFile(page: Page, box: Locator, file: string = PHOTOS[0]) {
  const chooser = page.waitForEvent('filechooser');
  await box.tap();
  await (await chooser).setFiles(file);
}
