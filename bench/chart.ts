import { readFileSync } from 'node:fs';

import { startSandbox } from '../sandbox/server';

import { middleRound, type Benchmark } from './tools/benchmark';
import { buildPage } from './tools/bundle';
import { launchPhones, openPhone, slowDown } from './tools/phone';

const ROUNDS = 15;

const LIBRARY = readFileSync(require.resolve('apexcharts/dist/apexcharts.min.js'), 'utf8');

export const benchmark: Benchmark = {
  name: 'Time until the first chart is drawn, against a bare page with the same library',
  limit: 1.5,
  async measure() {
    const { address, stop } = await startSandbox({
      webRoot: await buildPage('bench/entries/chart.tsx'),
    });
    const browser = await launchPhones();
    try {
      const page = await openPhone(browser);
      await slowDown(page);
      return await middleRound(ROUNDS, async () => {
        // Every round measures the first chart after a start of the app.
        await page.goto(address);
        return page.evaluate((text) => globalThis.measureChart(text), LIBRARY);
      });
    } finally {
      await browser.close();
      await stop();
    }
  },
};
