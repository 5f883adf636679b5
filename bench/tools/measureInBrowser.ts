import { startSandbox } from '../../sandbox/server';
import { launchBrowser } from '../../scripts/browser';

import type { Costs } from './benchmark';
import { buildPage } from './bundle';

declare global {
  /** Each entry that measures in the browser sets this function. */
  // eslint-disable-next-line no-var
  var measure: () => Promise<Costs>;
}

/** Runs an entry's `measure` in a browser. The entry is bundled as a release, without the checks for developers. */
export async function measureInBrowser(entry: string): Promise<Costs> {
  const { address, stop } = await startSandbox({ webRoot: await buildPage(entry) });
  const browser = await launchBrowser();
  try {
    const page = await browser.newPage();
    await page.goto(address);
    return await page.evaluate(() => globalThis.measure());
  } finally {
    await browser.close();
    await stop();
  }
}
