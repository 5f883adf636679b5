import { showHome, withApp } from './tools/app';
import type { Benchmark } from './tools/benchmark';
import { countDrawings, watchDrawings } from './tools/drawings';
import { openPhone } from './tools/phone';

export const benchmark: Benchmark = {
  name: 'Drawings of the tariffs while they scroll sideways, against those until they stood',
  limit: 0,
  measure: () =>
    withApp(async (browser, address) => {
      const page = await openPhone(browser);
      await watchDrawings(page);
      await showHome(page, address);
      await page.evaluate(() => (location.hash = 'push=profile-tariffs'));
      const name = page.getByText('Premium', { exact: true });
      await name.waitFor();
      await page.waitForTimeout(1500);
      const table = page
        .locator('div')
        .filter({ has: name })
        .filter({ has: page.getByText('Полные условия тарифов') })
        .last();
      const before = await countDrawings(page, table);
      const { x, y } = (await name.boundingBox())!;
      await page.mouse.move(x, y);
      for (let step = 0; step < 10; step += 1) {
        await page.mouse.wheel(-15, 0);
        await page.waitForTimeout(30);
      }
      await page.waitForTimeout(500);
      const way = Math.round((await name.boundingBox())!.x - x);
      if (way < 100) {
        throw new Error(`The tariffs have scrolled by ${way} points only.`);
      }
      return {
        ours: (await countDrawings(page, table)) - before,
        baseline: before,
      };
    }),
};
