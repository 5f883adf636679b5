import type { Browser, Page } from 'playwright-core';

import type { World } from '../sandbox/world/world';

import { showHome, withApp } from './tools/app';
import { middleRound, type Benchmark } from './tools/benchmark';
import { openPhone, slowDown } from './tools/phone';

const ROUNDS = 5;
const VISITS = 10;

/** Milliseconds in which an investor should be able to write. */
const PATIENCE = 2000;

const FRAME = 'iframe[title="Чат с поддержкой"]';

async function showSupport(browser: Browser, address: string): Promise<Page> {
  const page = await openPhone(browser);
  await showHome(page, address);
  await page.getByRole('tab', { name: 'Поддержка' }).tap();
  return page;
}

/** Opens the chat, and returns the time from the press until the text field has taken a letter. */
async function timeToWrite(page: Page): Promise<number> {
  const row = page.getByText('Начать чат с поддержкой');
  await row.waitFor();
  await page.waitForTimeout(500);
  const start = performance.now();
  await row.tap();
  await page.frameLocator(FRAME).getByRole('textbox').fill('Я');
  return performance.now() - start;
}

const leave = (page: Page) => page.getByRole('button', { name: 'Назад' }).tap();

/** An investor with a conversation, which the chat has to show again. */
async function converse(page: Page, { conversations }: World) {
  await timeToWrite(page);
  await page.frameLocator(FRAME).getByRole('button', { name: 'Отправить' }).click();
  await page.waitForRequest(/\/client\//);
  const messages = conversations[0]!.messages;
  for (let id = 2000; id < 2100; id += 1) {
    messages.push({ msg_id: id, from: id % 2 ? 'agent' : 'client', text: `Сообщение ${id}` });
  }
  await leave(page);
}

export const benchmark: Benchmark[] = [
  {
    name: `Time from a press until the support's chat takes a message, against ${PATIENCE} ms`,
    limit: 1,
    measure: () =>
      withApp(async (browser, address, world) => {
        const page = await showSupport(browser, address);
        await converse(page, world);
        await slowDown(page);
        const costs = await middleRound(ROUNDS, async () => {
          const ours = await timeToWrite(page);
          await leave(page);
          return { ours, baseline: PATIENCE };
        });
        return { ...costs, note: `${Math.round(costs.ours)} ms on a cheap phone` };
      }),
  },
  {
    name: `Pages that the support's chat loads or leaves behind in ${VISITS} visits, against ${VISITS}`,
    limit: 1,
    measure: () =>
      withApp(async (browser, address) => {
        const page = await showSupport(browser, address);
        let pages = 0;
        page.on('request', (request) => {
          pages += /\/widget\/\w+$/.test(request.url()) ? 1 : 0;
        });
        for (let visit = 0; visit < VISITS; visit += 1) {
          await timeToWrite(page);
          await leave(page);
        }
        await page.waitForTimeout(1000);
        return { ours: pages + (await page.locator(FRAME).count()), baseline: VISITS };
      }),
  },
];
