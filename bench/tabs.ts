import { showHome, withApp } from './tools/app';
import { middleRound, type Benchmark } from './tools/benchmark';
import { openPhone, slowDown } from './tools/phone';

const ROUNDS = 11;

/** Milliseconds in which a cheap phone should answer a press. */
const PATIENCE = 50;

/** Runs in the page, and returns the time from a press on the tab until that is marked. A badge may follow its title. */
function timeToMark(title: string) {
  const tab = [...document.querySelectorAll<HTMLElement>('[role=tab]')].find(({ textContent }) =>
    textContent.startsWith(title),
  )!;
  const start = performance.now();
  tab.click();
  return new Promise<number>((resolve) => {
    const look = () =>
      tab.getAttribute('aria-selected') === 'true'
        ? resolve(performance.now() - start)
        : void requestAnimationFrame(look);
    requestAnimationFrame(look);
  });
}

export const benchmark: Benchmark = {
  name: `Time until a pressed tab is marked, against ${PATIENCE} ms`,
  limit: 1,
  measure: () =>
    withApp(async (browser, address) => {
      const page = await openPhone(browser);
      await showHome(page, address);
      await slowDown(page);
      return middleRound(ROUNDS, async () => {
        const ours = await page.evaluate(timeToMark, 'Портфель');
        await page.waitForTimeout(1500);
        await page.evaluate(timeToMark, 'Главная');
        await page.waitForTimeout(1500);
        return { ours, baseline: PATIENCE };
      });
    }),
};
