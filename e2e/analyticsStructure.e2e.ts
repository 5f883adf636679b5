import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';
import { accountDetails } from '../sandbox/world/accountDetails';

import {
  accountOf,
  chartOf,
  chartShows,
  digits,
  isDrawn,
  openTab,
  press,
  sees,
  showTab,
} from './charts';
import { leaveFor, pull } from './gestures';
import { allLoaded } from './rest';

/** Reads amounts such as "1 004 609,13 ₽ (2,7%)", and returns them in kopecks. */
const kopecksOf = (text: string) => Number(text.replace(/₽.*$/, '').replaceAll(/[\s,]/g, ''));

/** The amount in a line of a legend, in kopecks. */
const amountOf = async (page: Page, title: string) =>
  kopecksOf(
    (await page.getByLabel(new RegExp(`^${title}: .*₽`)).getAttribute('aria-label'))!.split(
      ': ',
    )[1]!,
  );

const centreOf = async (page: Page) =>
  kopecksOf((await chartOf(page).locator('.apexcharts-datalabel-value').textContent())!);

/** Adds up the tiles of each group, in kopecks. */
const tilesOf = (page: Page): Promise<Record<string, number>> =>
  chartOf(page)
    .locator('#chart')
    .evaluate(() => {
      const { ChartSeries } = globalThis as unknown as {
        ChartSeries: { name: string; data: { y: number }[] }[];
      };
      return Object.fromEntries(
        ChartSeries.map(({ name, data }) => [
          name,
          Math.round(data.reduce((sum, { y }) => sum + y, 0) * 100),
        ]),
      );
    });

for (const [id, who] of [
  [4071, '5,000 contracts'],
  [2042, 'a few contracts'],
] as const) {
  void test(`with ${who}, the structure agrees with the home screen, and the tiles with the statuses`, async (t) => {
    const { page, sandbox } = await openTab(t, 'Структура', {
      path: `${SIGN_IN}?account=${id}`,
      width: 320,
    });
    await isDrawn(page);
    const { balance } = accountDetails(accountOf(sandbox, id));
    const total = await centreOf(page);
    assert.equal(total, Math.round(balance.total * 100));
    const parts = ['Инвестировано', 'В резерве', 'Свободно', 'В сейфе', 'НПД'];
    const amounts = await Promise.all(parts.map((part) => amountOf(page, part)));
    const sum = amounts.reduce((all, amount) => all + amount, 0);
    assert.ok(Math.abs(sum - total) <= 1, `${sum} kopecks are not ${total}`);

    await showTab(page, 'Главная');
    const shown = page.getByText(/^[\d\s]+,\d\d\s₽$/).first();
    assert.equal(kopecksOf(await shown.innerText()), total);

    await showTab(page, 'Аналитика');
    await showTab(page, 'Статус');
    await isDrawn(page);
    const statuses = {
      Выплачивается: await amountOf(page, 'Выплачивается'),
      Реструктуризирован: await amountOf(page, 'Реструктурирован'),
      Задержан: await amountOf(page, 'Задержан'),
    };
    await showTab(page, 'Сбалансированность');
    await chartOf(page).locator('.apexcharts-treemap-rect').first().waitFor();
    assert.deepEqual(await tilesOf(page), statuses);

    await showTab(page, 'Диверсификация');
    const owed = accountOf(sandbox, id).contracts.filter((one) => one.principal_debt > 0);
    await sees(page, String(owed.length));
  });
}

void test('an investor without loans reads that there is nothing to show yet', async (t) => {
  const { page } = await openTab(t, 'Структура', { path: `${SIGN_IN}?account=5041` });
  await sees(page, '0,00 ₽ (-)');
  await showTab(page, 'Статус');
  await sees(page, '0,00 ₽ (-)');
  await showTab(page, 'Риск');
  await sees(page, 'Ожидаемый доход и потери');
  assert.equal(await page.getByText('Недостаточно данных для отображения :(').count(), 2);
  await showTab(page, 'Сбалансированность');
  await sees(page, 'Компаний в портфеле');
  assert.equal(await page.getByTestId('chart').count(), 0);
  await showTab(page, 'Диверсификация');
  await sees(page, '0 %');
});

void test('a ring that changes while another screen covers it is whole when it is seen again', async (t) => {
  const { page, sandbox } = await openTab(t, 'Структура');
  await isDrawn(page);
  const total = await centreOf(page);
  await page.evaluate(() => (location.hash = 'push=documents'));
  await chartOf(page).locator('#chart').waitFor({ state: 'hidden' });
  accountOf(sandbox).money.free += 1000;
  await leaveFor(page, 120);
  await allLoaded(page, sandbox);
  await page.getByRole('button', { name: 'Назад' }).last().tap();
  await chartOf(page)
    .locator('.apexcharts-datalabel-value')
    .getByText(digits((total + 100_000) / 100, 2))
    .waitFor();
  const ring = await chartOf(page).locator('.apexcharts-pie').boundingBox();
  assert.ok(ring && ring.width > 200);
});

void test('the name of a company in a tile is read as it is written', async (t) => {
  const { page, sandbox } = await openTab(t, 'Статус', { path: `${SIGN_IN}?account=2042` });
  accountOf(sandbox, 2042).contracts.forEach((contract) => {
    contract.company = '<img src=x onerror=alert(1)>';
  });
  await showTab(page, 'Сбалансированность');
  await chartOf(page).locator('.apexcharts-treemap-rect').first().tap();
  await chartOf(page)
    .locator('.apexcharts-tooltip .apexcharts-active')
    .getByText('<IMG SRC=X ONERROR=ALERT(1)>:')
    .waitFor();
});

void test('statuses of the risk chart are chosen in its legend, and can be seen in both themes', async (t) => {
  const { page } = await openTab(t, 'Риск');
  const usual = ['Выплачивается', 'NPL1+', 'NPL15+', 'Реструктурирован'];
  await chartShows(page, { names: [...usual, 'Общая сумма'] });
  for (const name of usual.slice(1)) {
    await press(page, name);
  }
  await chartShows(page, { names: ['Выплачивается'] });
  await press(page, 'Выплачивается');
  await chartShows(page, { names: [...usual.slice(1), 'Общая сумма'] });

  await press(page, 'Дефолт');
  await chartShows(page, { names: [...usual.slice(1), 'Дефолт', 'Общая сумма'] });
  await page.emulateMedia({ colorScheme: 'dark' });
  // The white of the dark theme. The colour of the light one can't be seen there.
  await chartOf(page)
    .locator('[seriesName=Дефолт] path[fill^="rgba(255,255,255"]')
    .first()
    .waitFor({ state: 'attached' });

  await showTab(page, 'Статус');
  await showTab(page, 'Риск');
  await chartShows(page, { names: [...usual.slice(1), 'Дефолт', 'Общая сумма'] });
});

void test('a tab that could not be loaded says so, and loads when it is pulled', async (t) => {
  const { page, sandbox } = await openTab(t, 'Поступления', { expectedErrors: /500|^FETCH / });
  const undo = ['analytics', 'distribution', 'distribution/overview'].map((name) =>
    sandbox.interfere(`GET /invest/api/portfolio/${name}`, { status: 500 }),
  );
  const failure = page.getByText('Не удалось загрузить данные');
  for (const [tab, content] of [
    ['Риск', 'Ожидаемый доход и потери'],
    ['Сбалансированность', 'Компаний в портфеле'],
  ] as const) {
    await showTab(page, tab);
    await allLoaded(page, sandbox);
    await failure.waitFor();
    assert.equal(await page.getByText(content).count(), 0);
  }
  undo.forEach((end) => end());
  await pull(page, 200);
  await sees(page, 'Компаний в портфеле');
  await showTab(page, 'Диверсификация');
  await sees(page, 'Активов в портфеле');
});
