import { join } from 'node:path';

import type { Locator, Page } from 'playwright-core';

import { ROOT } from '../scripts/processes';

const photo = (name: string) => join(ROOT, 'src', 'img', `${name}.png`);

/** The photos that investors choose in the scenarios. */
export const PHOTOS = [photo('passport_example_1'), photo('passport_example_2')] as const;

/** Presses a box, and chooses a file in the picker that it opens. */
export async function chooseFile(page: Page, box: Locator, file: string = PHOTOS[0]) {
  const chooser = page.waitForEvent('filechooser');
  await box.tap();
  await (await chooser).setFiles(file);
}
