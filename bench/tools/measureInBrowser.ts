import { startSandbox } from '../../sandbox/server';
import { launchBrowser } from '../../scripts/browser';

import type { Costs } from './benchmark';
import { buildPage } from './bundle';

declare global {
  /** Set by an entry that measures in the browser. */
  // eslint-disable-next-line no-var
  var measure: () => Promise<Costs>;
}

/** Runs the `measure` of an entry bundled as the app is, so that no check for developers counts. */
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
