import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isDeepStrictEqual } from 'node:util';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import {
  chartOf,
  chartShows,
  isDrawn,
  openTab,
  press,
  readChart,
  sees,
  showTab,
  watchCharts,
} from './charts';
import { pull, scroll } from './gestures';
import { choosePin } from './pin';
import { allLoaded, letAppWork } from './rest';
import { openApp, until } from './support';

const PLATFORM = 'Статистика платформы';
const PLATFORM_TABS = ['Все выдачи', 'Доходность', 'Риск', 'Винтажи', 'Статистика'];
const PORTFOLIO_TABS = [
  'Доходность',
  'Баланс',
  'Структура',
  'Статус',
  'Поступления',
  'Календарь',
  'NPL',
  'Риск',
  'Сбалансированность',
  'Диверсификация',
];

/** Opens the app, and a tab with statistics of the platform. */
async function openStatistics(
  t: Parameters<typeof openTab>[0],
  tab: string,
  visit?: Parameters<typeof openTab>[2],
) {
  const opened = await openTab(t, PLATFORM, visit);
  await showTab(opened.page, tab);
  return opened;
}

void test('somebody without loans sees how the platform is doing, in every tab', async (t) => {
  const { page } = await openStatistics(t, 'Все выдачи', {
    path: `${SIGN_IN}?account=5041`,
    theme: 'dark',
    width: 320,
  });
  const statuses = [
    'Выплачено',
    'Выплачивается',
    'NPL 1+',
    'NPL 15+',
    'Реструктурирован',
    'Дефолт',
  ];
  await chartShows(page, { names: [...statuses, 'Общая сумма'] });
  // On a small screen, the box with the values would be higher than the chart, and its last line is the total.
  await chartOf(page).locator('.apexcharts-bar-area').first().tap();
  const total = chartOf(page).locator('.apexcharts-tooltip').getByText('Общая сумма');
  await total.waitFor();
  await until('the box is in sight', () =>
    total.evaluate((line) => line.getBoundingClientRect().bottom <= innerHeight),
  );
  await press(page, 'Месяц');
  await chartShows(page, { points: 31 });

  await showTab(page, 'Доходность');
  const indices = ['Индекс Tolvaro', 'IMOEX', 'MCFTR', 'IFX-CBONDS', 'HY-CBONDS'];
  await chartShows(page, { names: indices });
  await press(page, 'Год');
  await chartShows(page, { names: indices, points: 366 });

  await showTab(page, 'Риск');
  await chartShows(page, {
    names: ['Выплачивается', 'NPL1+', 'NPL15+', 'Реструктурирован', 'Общая сумма'],
  });
});

const colorsOf = (page: Page): Promise<string[]> =>
  chartOf(page)
    .locator('#chart')
    .evaluate(() => [
      ...(globalThis as unknown as { ChartOptions: { colors: string[] } }).ChartOptions.colors,
    ]);

const hasColors = (page: Page, colors: string[]) =>
  until(`the colours are ${colors.join()}`, async () =>
    isDeepStrictEqual(await colorsOf(page), colors),
  );

void test('years and platforms can be hidden and shown again, and keep their colours', async (t) => {
  const { page, sandbox } = await openStatistics(t, 'Винтажи');
  // Until then, the chart of the tab before may still be in sight.
  await sees(page, 'Винтажный анализ');
  await isDrawn(page);
  const { names: years } = await readChart(page);
  const colors = await colorsOf(page);
  await press(page, years[1]!);
  await chartShows(page, { names: years.filter((_, index) => index !== 1) });
  await hasColors(
    page,
    colors.filter((_, index) => index !== 1),
  );
  await press(page, years[1]!);
  await chartShows(page, { names: years });
  await hasColors(page, colors);

  await showTab(page, 'Статистика');
  await chartShows(page, { names: ['Tolvaro', 'Три берега', 'Копна', 'Окоём', 'Синичка'] });
  await scroll(page, 1000);
  await press(page, 'Рябина');
  await press(page, 'Tolvaro');
  const chosen = ['Три берега', 'Копна', 'Окоём', 'Синичка', 'Рябина'];
  await chartShows(page, { names: chosen });
  const before = sandbox.requests.length;
  await scroll(page, -1000);
  // A pull has no effect until the page has come to its top.
  for (let patience = 20; sandbox.requests.length < before + 2; patience -= 1) {
    assert.ok(patience > 0, 'A pull loads nothing.');
    await pull(page, 200);
    await page.waitForTimeout(500);
  }
  await chartShows(page, { names: chosen });
});

void test('a tab that could not be loaded says so, and loads when it is pulled', async (t) => {
  const { page, sandbox } = await openTab(t, 'Поступления', { expectedErrors: /500|^FETCH / });
  const undo = ['portfolio', 'risk_distribution', 'year_vintage_npl', 'platforms_history'].map(
    (name) => sandbox.interfere(`GET /invest/api/public/stats/${name}`, { status: 500 }),
  );
  await showTab(page, PLATFORM);
  const failure = page.getByText('Не удалось загрузить данные');
  const failing = PLATFORM_TABS.filter((tab) => tab !== 'Доходность');
  for (const tab of failing) {
    await showTab(page, tab);
    await allLoaded(page, sandbox);
    await failure.waitFor();
  }
  // Only the chart is missing there.
  await sees(page, 'Выдано кредитов бизнесу');
  undo.forEach((end) => end());
  for (const tab of failing.toReversed()) {
    await showTab(page, tab);
    // Chromium never answers a touch on the page of a chart that is still loading.
    await allLoaded(page, sandbox);
    await Promise.any([failure.waitFor(), isDrawn(page)]);
    await pull(page, 200);
    await failure.waitFor({ state: 'detached' });
    await isDrawn(page);
  }
});

/** Counts the pages that hold a chart, also those that the app no longer shows. */
async function countChartPages(page: Page) {
  const isChart = await Promise.all(
    page.frames().map((frame) =>
      frame
        .locator('#chart')
        .count()
        .catch(() => 0),
    ),
  );
  return isChart.filter(Boolean).length;
}

void test('each tab loads its data once, and leaves no chart behind', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const newRequests = watchCharts(page, sandbox);
  await page.getByText('События', { exact: true }).waitFor();
  await newRequests();
  await showTab(page, 'Аналитика');
  await isDrawn(page);
  await newRequests();
  const visit = async (tabs: readonly string[]) => {
    const counts: Record<string, number> = {};
    for (const tab of tabs) {
      await showTab(page, tab);
      counts[tab] = (await newRequests()).length;
    }
    return counts;
  };
  assert.deepEqual(
    await visit(['Структура', 'Статус', 'Риск', 'Диверсификация', 'Сбалансированность']),
    { Структура: 0, Статус: 1, Риск: 0, Диверсификация: 0, Сбалансированность: 2 },
  );
  await showTab(page, PLATFORM);
  assert.deepEqual(await visit(PLATFORM_TABS), {
    'Все выдачи': 1,
    Доходность: 5,
    Риск: 1,
    Винтажи: 1,
    Статистика: 2,
  });

  await showTab(page, 'Аналитика портфеля');
  await visit(PORTFOLIO_TABS);
  for (let round = 0; round < 3; round += 1) {
    for (const [set, tabs] of [
      ['Аналитика портфеля', PORTFOLIO_TABS],
      [PLATFORM, PLATFORM_TABS],
    ] as const) {
      await showTab(page, set);
      for (const tab of tabs) {
        await showTab(page, tab);
      }
    }
  }
  assert.deepEqual(await newRequests(), []);
  await isDrawn(page);
  assert.equal(await countChartPages(page), 1);
});

void test('a link opens its tab and page, and a press on the other page leads there and back', async (t) => {
  const { page } = await openTab(t, 'Баланс');
  const follow = (query: string) =>
    page.evaluate((route) => {
      location.hash = '';
      location.hash = `push=analytics?${route}`;
    }, query);
  const areOpen = async (...names: string[]) => {
    // A page may open and close again at once.
    await letAppWork(page);
    for (const name of names) {
      await page.getByRole('tab', { name, exact: true, selected: true }).last().waitFor();
    }
  };
  const OWN = 'Аналитика портфеля';
  await follow('page_id=analytics&tab_id=income');
  await areOpen(OWN, 'Поступления');
  await showTab(page, PLATFORM);
  await areOpen(PLATFORM, 'Все выдачи');
  await showTab(page, OWN);
  await areOpen(OWN, 'Поступления');

  await follow('page_id=Statistics&tab_id=vintage');
  await areOpen(PLATFORM, 'Винтажи');
  await sees(page, 'Винтажный анализ');
  // Without a page, a tab is one of the investor's own portfolio.
  await follow('tab_id=npl');
  await areOpen(OWN, 'NPL');

  // The link was meant for one visit.
  await follow('page_id=statistics&tab_id=risk');
  await areOpen(PLATFORM, 'Риск');
  await showTab(page, 'Рынок');
  await showTab(page, 'Аналитика');
  await areOpen(OWN, 'Доходность');
});
