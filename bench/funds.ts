import { showHome, withApp } from './tools/app';
import { middleRound, type Benchmark } from './tools/benchmark';
import { countDrawings, watchDrawings } from './tools/drawings';
import { openPhone, slowDown } from './tools/phone';

const ROUNDS = 5;

/** Milliseconds in which the field for the amount should be usable. */
const PATIENCE = 500;

const FIELD = 'input[aria-label="Сумма"]';

/** Runs in the page, and returns the time from a press on "Пополнить" until a finger would reach the field. */
function timeToField(field: string) {
  const start = performance.now();
  const buttons = [...document.querySelectorAll<HTMLElement>('[role=button]')];
  buttons.find(({ textContent }) => textContent === 'Пополнить')!.click();
  return new Promise<number>((resolve) => {
    const look = () => {
      const input = document.querySelector(field);
      const { x, y, width, height } = input?.getBoundingClientRect() ?? new DOMRect();
      return input && document.elementFromPoint(x + width / 2, y + height / 2) === input
        ? resolve(performance.now() - start)
        : void requestAnimationFrame(look);
    };
    look();
  });
}

export const benchmark: Benchmark[] = [
  {
    name: `Time until the first top-up takes an amount, against ${PATIENCE} ms`,
    limit: 1,
    measure: () =>
      withApp((browser, address) =>
        middleRound(ROUNDS, async () => {
          const page = await openPhone(browser);
          await showHome(page, address);
          await slowDown(page);
          const ours = await page.evaluate(timeToField, FIELD);
          await page.context().close();
          return { ours, baseline: PATIENCE };
        }),
      ),
  },
  {
    name: 'Drawings for a typed digit outside of the field and its commission, against those inside',
    limit: 0,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await openPhone(browser);
        await watchDrawings(page);
        await showHome(page, address);
        await page.evaluate(timeToField, FIELD);
        await page.locator(FIELD).fill('100');
        await page.waitForTimeout(1000);
        const row = page.locator('div').filter({ has: page.locator(FIELD), hasText: 'Комиссия' });
        const count = async () => [
          await countDrawings(page),
          await countDrawings(page, row.last()),
        ];
        const [allBefore, insideBefore] = await count();
        await page.locator(FIELD).press('5');
        await page.waitForTimeout(1000);
        const [all, inside] = await count();
        const baseline = inside! - insideBefore!;
        return { ours: all! - allBefore! - baseline, baseline };
      }),
  },
];
