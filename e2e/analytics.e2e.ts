import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';
import { accountDetails } from '../sandbox/world/accountDetails';
import { happen } from '../sandbox/world/events';
import { refillOf } from '../sandbox/world/eventTypes';
import { expectedPayments, ledgerOf } from '../sandbox/world/ledger';
import { addDays, today } from '../sandbox/world/loans';

import {
  accountOf,
  chartOf,
  chartShows,
  digits,
  isDrawn,
  openTab,
  press,
  readChart,
  sees,
  showTab,
  watchCharts,
} from './charts';
import { leaveFor, pull } from './gestures';
import { choosePin } from './pin';
import { allLoaded, holdAnswer, letAppWork, restingPlace } from './rest';
import { openApp, until } from './support';

const CHARTS = '/invest/api/portfolio/charts';

/** Counts the bars of a year: its 365 days touch 13 months, or 12 if they end with a month. */
function barsOfYear() {
  const [last, first] = [today(), addDays(today(), -364)].map((date) => date.slice(0, 7));
  return first?.slice(5) === last?.slice(5) ? 13 : 12;
}

void test('an investor compares the own yield with the market, in every period and currency', async (t) => {
  const { page, sandbox } = await openTab(t, 'Доходность');
  const { summary } = accountDetails(accountOf(sandbox));
  await chartShows(page, { names: ['Моя Доходность', 'Tolvaro', 'IMOEX', 'IFX-CBONDS'] });
  await sees(page, `${String(Math.round(summary.yield_rate * 10_000) / 100).replace('.', ',')} %`);

  await press(page, 'MCFTR');
  await press(page, 'IMOEX');
  await chartShows(page, { names: ['Моя Доходность', 'Tolvaro', 'MCFTR', 'IFX-CBONDS'] });
  for (const [period, points] of [
    ['Неделя', 8],
    ['Месяц', 32],
    ['Год', 366],
    ['Все', ledgerOf(accountOf(sandbox)).length],
  ] as const) {
    await press(page, period);
    await chartShows(page, { points });
  }
  await press(page, 'В евро');
  await chartShows(page, { names: ['Доходность EUR'] });
  await sees(
    page,
    `${String(Math.round(summary.eur.yield_rate * 10_000) / 100).replace('.', ',')} %`,
  );
});

void test('the balance ends with what the home screen shows, in every currency', async (t) => {
  const { page, sandbox } = await openTab(t, 'Баланс', { theme: 'dark', width: 320 });
  const { total } = accountDetails(accountOf(sandbox)).balance;
  const days = ledgerOf(accountOf(sandbox));
  await sees(page, `${digits(total, 2)} ₽`);
  await chartShows(page, { names: ['Инвест.', 'Свободно', 'Общая сумма'], last: total });

  const losses = page.getByRole('button', { name: 'Потери' });
  const place = await restingPlace(losses);
  const { hold, release } = holdAnswer();
  sandbox.interfere(`GET ${CHARTS}/balance`, { hold, times: 1 });
  await losses.tap();
  await page.getByTestId('chart').waitFor({ state: 'detached' });
  assert.deepEqual(await restingPlace(losses), place, 'a button moves while its chart loads');
  release();
  await chartShows(page, { names: ['Потери'] });
  await press(page, 'Баланс');

  for (const [period, points] of [
    ['Неделя', 7],
    ['Месяц', 31],
    ['Год', barsOfYear()],
  ] as const) {
    await press(page, period);
    await chartShows(page, { points, last: total });
  }
  await press(page, 'Все');
  await press(page, 'Потери');
  const lost = days.reduce((sum, { loss }) => sum + loss, 0);
  await chartShows(page, { names: ['Потери'], sum: lost });
  await press(page, 'Баланс');
  await press(page, 'В долларах');
  await sees(page, `${digits(total / 80, 2)} $`);
  await chartShows(page, { last: Math.round((total / 80) * 100) / 100 });
});

void test('income and calendar add up to the sums in their headers', async (t) => {
  const { page, sandbox } = await openTab(t, 'Поступления');
  const days = ledgerOf(accountOf(sandbox));
  const paid = (count: number, ...names: ('revenue' | 'principal')[]) =>
    days
      .slice(-count)
      .flatMap((day) => names.map((name) => day[name]))
      .reduce((sum, value) => sum + value, 0);

  for (const [period, count] of [
    ['Год', 365],
    ['Неделя', 7],
    ['Месяц', 31],
    ['Все', 0],
  ] as const) {
    await press(page, period);
    await chartShows(page, { sum: paid(count, 'revenue') });
    await sees(page, `${digits(paid(count, 'revenue'), 0)} ₽`);
  }
  await press(page, 'Возврат');
  await chartShows(page, { sum: paid(0, 'revenue', 'principal') });
  await sees(page, `${digits(paid(0, 'revenue', 'principal'), 0)} ₽`);

  await showTab(page, 'Календарь');
  for (const [period, count] of [
    ['Месяц', 31],
    ['Неделя', 7],
  ] as const) {
    await press(page, period);
    const due = expectedPayments(accountOf(sandbox), count);
    const sum = due.reduce((total, { revenue }) => total + revenue, 0);
    await sees(
      page,
      due.length > 1 ? `${digits(sum, 0)} ₽` : 'Недостаточно данных для отображения :(',
    );
  }
});

void test('who cannot see a chart hears one sentence of what it shows, and nothing else', async (t) => {
  const { page, sandbox } = await openTab(t, 'NPL');
  const hears = async (sentence: RegExp) => {
    await chartOf(page).getByRole('img', { name: sentence }).waitFor();
    const heard = await chartOf(page).locator('body').ariaSnapshot();
    assert.equal(heard.split('\n').length, 1, heard);
  };
  await hears(/^График\. [\d.]{10} – [\d.]{10}\. NPL1\+: от 0 % до [\d,]+ %, в конце [\d,]+ %$/);
  await showTab(page, 'Статус');
  await hears(/^График\. Выплачивается \d+ %\. Задержан \d+ %\. Реструктурирован \d+ %$/);
  await showTab(page, 'Баланс');
  const total = digits(accountDetails(accountOf(sandbox)).balance.total, 2).replaceAll(/\s/g, ' ');
  await hears(new RegExp(`Свободно: от .*\\. Общая сумма: от .* ₽, в конце ${total} ₽$`));

  await showTab(page, 'Статистика платформы');
  await showTab(page, 'Статистика');
  const platforms = /^График\. \S+ \d{4} – \S+ \d{4}\. Tolvaro: .* Синичка: [^:]*$/;
  await hears(platforms);
  await press(page, 'Синичка');
  await hears(/Окоём: [^:]*$/);
  // Another size draws the chart anew.
  await page.setViewportSize({ width: 320, height: 812 });
  await press(page, 'Синичка');
  await hears(platforms);
});

void test('after two minutes in another app everything is still there, though an index fails', async (t) => {
  const { page, sandbox } = await openTab(t, 'Доходность', { expectedErrors: /500|^FETCH / });
  const names = ['Моя Доходность', 'Tolvaro', 'IMOEX', 'IFX-CBONDS'];
  await press(page, 'Год');
  await chartShows(page, { names, points: 366 });
  const header = await page
    .getByText(/^-?\d+(,\d+)? %$/)
    .first()
    .innerText();

  const undo = sandbox.interfere('GET /invest/api/public/indices/tolvaro', { status: 500 });
  const own = holdAnswer();
  sandbox.interfere(`GET ${CHARTS}/indicies/tolvaro`, { hold: own.hold, times: 1 });
  const before = sandbox.requests.length;
  const countOwn = () =>
    sandbox.requests.slice(before).filter(({ path }) => path.endsWith('indicies/tolvaro')).length;
  await leaveFor(page, 120);
  await until('the yield is loaded again', () => countOwn() > 0);
  await letAppWork(page);
  await sees(page, header);
  assert.deepEqual((await readChart(page)).names, names);
  own.release();
  await allLoaded(page, sandbox);
  await chartShows(page, { names, points: 366 });
  await sees(page, header);
  assert.equal(countOwn(), 1);

  const external = holdAnswer();
  sandbox.interfere('GET /invest/api/public/indices/external', { hold: external.hold, times: 1 });
  await press(page, 'Месяц');
  await letAppWork(page);
  await chartShows(page, { names, points: 366 });
  external.release();
  await chartShows(page, { names: names.filter((name) => name !== 'Tolvaro'), points: 32 });
  undo();
  await allLoaded(page, sandbox);
  await pull(page, 130);
  await chartShows(page, { names });
});

void test('a period that fails leaves the old bars with their own dates, and is there at the next press', async (t) => {
  const { page, sandbox } = await openTab(t, 'Баланс', { expectedErrors: /500|^FETCH / });
  await press(page, 'Год');
  await chartShows(page, { points: barsOfYear() });
  sandbox.interfere(`GET ${CHARTS}/balance_status`, { status: 500, times: 1 });
  await press(page, 'Неделя');
  await allLoaded(page, sandbox);
  await chartShows(page, { points: barsOfYear() });
  await press(page, 'Неделя');
  await chartShows(page, { points: 7 });
});

for (const [id, days] of [
  [8020, 20],
  [8100, 100],
] as const) {
  void test(`an investor of ${days} days sees charts or reads why there are none, and can always go on`, async (t) => {
    const { page, sandbox } = await openTab(t, 'Доходность', {
      path: `${SIGN_IN}?account=${id}`,
      width: 320,
    });
    for (const tab of ['Доходность', 'Баланс', 'Поступления', 'Календарь', 'NPL']) {
      await showTab(page, tab);
      // Until then, the tab before may still be in sight.
      await allLoaded(page, sandbox);
      const noData = page.getByText('Недостаточно данных для отображения :(');
      const content = page.getByTestId('chart').or(noData).first();
      await content.waitFor();
      const week = page.getByRole('button', { name: 'Неделя' });
      if (await week.isVisible()) {
        await week.tap();
        await allLoaded(page, sandbox);
        await content.waitFor();
        await press(page, 'Месяц');
        await content.waitFor();
      }
    }
  });
}

void test('a first top-up shows in charts that were empty before, and no date stands there twice', async (t) => {
  const { page, sandbox } = await openTab(t, 'Баланс', { path: `${SIGN_IN}?account=5041` });
  const noData = page.getByText('Недостаточно данных для отображения :(');
  await noData.waitFor();
  await showTab(page, 'Доходность');
  // The tab before says the same, so this waits for what only the new one has.
  await page.getByText('$', { exact: true }).waitFor();
  await noData.waitFor();

  const yesterday = `${addDays(today(), -1)}T10:00:00+03:00`;
  happen(accountOf(sandbox, 5041), refillOf(5000)).date = yesterday;
  // A pull has no effect while the screen is still loading.
  await allLoaded(page, sandbox);
  await pull(page);
  await isDrawn(page);
  const dates = await chartOf(page).locator('.apexcharts-xaxis-label title').allTextContents();
  assert.ok(dates.length > 0);
  assert.equal(new Set(dates).size, dates.length);
  await showTab(page, 'Баланс');
  await isDrawn(page);
});

void test('each tab loads its points once, and neither a second visit nor the legend loads any', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const newRequests = watchCharts(page, sandbox);
  await page.getByText('События', { exact: true }).waitFor();
  await newRequests();
  await showTab(page, 'Аналитика');
  await isDrawn(page);
  const first = [(await newRequests()).length];
  const tabs = ['Баланс', 'Поступления', 'Календарь', 'NPL'];
  for (const tab of tabs) {
    await showTab(page, tab);
    first.push((await newRequests()).length);
  }
  assert.deepEqual(first, [7, 1, 1, 1, 2]);
  for (const tab of ['Доходность', ...tabs]) {
    await showTab(page, tab);
    await isDrawn(page);
  }
  await showTab(page, 'Доходность');
  await press(page, 'IMOEX');
  assert.deepEqual(await newRequests(), []);
});

void test('a link opens its tab each time, and the first one if there is no such tab', async (t) => {
  const { page } = await openTab(t, 'Баланс');
  const follow = (tab: string) =>
    page.evaluate((id) => {
      location.hash = '';
      location.hash = `push=analytics?page_id=unknown&tab_id=${id}`;
    }, tab);
  const isOpen = (name: string) =>
    page.getByRole('tab', { name, exact: true, selected: true }).last().waitFor();
  await follow('NPL');
  await isOpen('NPL');
  await showTab(page, 'Календарь');
  await isOpen('Календарь');
  await follow('npl');
  await isOpen('NPL');
  await isOpen('Аналитика портфеля');
  await follow('unknown');
  await isOpen('Доходность');
});
