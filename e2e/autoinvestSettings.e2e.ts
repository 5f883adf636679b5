import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';

import { drag, leaveFor, scroll } from './gestures';
import { choosePin } from './pin';
import { allLoaded, letAppWork, restingPlace } from './rest';
import { openApp, until, type Visit } from './support';

const EDIT = 'POST /invest/api/autoinvest/edit';

const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().tap();

/** Opens a screen as if a notification that leads there was tapped. */
const follow = (page: Page, route: string) =>
  page.evaluate((target) => (location.hash = `push=${target}`), route);

const switchOf = (page: Page, name: string) => page.getByRole('switch', { name, exact: true });
const safe = (page: Page) => page.getByRole('textbox', { name: /Сейф/ });
/** Saves the settings, and agrees to the end of the strategy. */
async function saveAndLeaveStrategy(page: Page) {
  await press(page, 'Сохранить');
  await page.getByText('Стратегия будет отключена').waitFor();
  await press(page, 'Сохранить');
  await saved(page).waitFor();
}

const saved = (page: Page) => page.getByText('Настройки автоинвестирования обновлены');

/** Signs in to an account, and opens the settings of autoinvest. */
async function openSettings(
  t: TestContext,
  account: number,
  { hasStrategy = true, ...visit }: Visit & { hasStrategy?: boolean } = {},
) {
  const app = await openApp(t, { path: `${SIGN_IN}?account=${account}`, ...visit });
  const { autoinvest } = app.sandbox.world.accounts.find(({ info }) => info.id === account)!;
  autoinvest.strategy = hasStrategy ? autoinvest.strategy : null;
  await choosePin(app.page);
  await follow(app.page, 'autoinvest?tab_id=settings');
  await switchOf(app.page, 'Сейф').waitFor();
  return { ...app, autoinvest };
}

void test('a Regular investor is asked before a change ends the strategy', async (t) => {
  const { page, autoinvest } = await openSettings(t, 2042, { theme: 'dark', width: 320 });
  const term = page.getByRole('slider', { name: 'Срок займов до' });
  await drag(page, term, -100);
  await letAppWork(page);
  const chosen = await term.getAttribute('aria-valuetext');
  assert.match(chosen ?? '', /^\d+ мес$/);
  await press(page, 'Сохранить');
  await press(page, 'Отмена');
  assert.equal(autoinvest.strategy, 'conservative');
  assert.equal(await term.getAttribute('aria-valuetext'), chosen);
  await saveAndLeaveStrategy(page);
  assert.equal(autoinvest.strategy, null);
  assert.deepEqual(autoinvest.values.duration, [1, Number.parseInt(chosen!, 10)]);
});

for (const os of ['ios', 'android'] as const) {
  void test(`a PRO investor sets the limits of a rating, as ${os}`, async (t) => {
    const { page, autoinvest } = await openSettings(t, 1017, { os });
    const row = page.getByRole('button', { name: /^Рейтинг 2,/ });
    const choose = async () => {
      await row.tap();
      await page.getByText('Точная настройка рейтинга 2').waitFor();
      if (os === 'ios') {
        // A tap would first scroll, and so turn the wheel to another value.
        await page.getByRole('option', { name: '35М' }).dispatchEvent('click');
        await page.getByRole('option', { name: '35М', selected: true }).waitFor();
        // The wheel must come to rest before the window closes.
        await letAppWork(page);
      } else {
        const term = page.getByRole('combobox', { name: 'Максимальная срочность' });
        await term.selectOption('35 месяцев');
      }
    };
    await choose();
    await press(page, 'Отмена');
    // What was cancelled is gone when the window opens again.
    await row.tap();
    await press(page, 'Сохранить');
    await page.getByRole('button', { name: /^Рейтинг 2,.*срочность: ∞$/ }).waitFor();
    await choose();
    await press(page, 'Сохранить');
    await page.getByRole('button', { name: /^Рейтинг 2,.*срочность: 35 месяцев$/ }).waitFor();
    await saveAndLeaveStrategy(page);
    assert.equal(autoinvest.strategy, null);
    const limits = autoinvest.values.rating_limits as { rating: string; max_duration: unknown }[];
    assert.equal(limits.find(({ rating }) => rating === 'AAA')?.max_duration, 35);
  });
}

void test('a refusal, a lost answer and a minute in another app cost an investor nothing', async (t) => {
  const { page, sandbox, autoinvest } = await openSettings(t, 4071, {
    hasStrategy: false,
    expectedErrors: /^FETCH |^FORM |ERR_EMPTY_RESPONSE|status of 400/,
  });
  await switchOf(page, 'Сейф').tap();
  await safe(page).fill('900000000');
  await switchOf(page, 'Рантье').tap();
  await press(page, 'Сохранить');
  await page.getByText('В Сейфе не может быть больше, чем на счете').waitFor();
  await safe(page).fill('7000');

  await scroll(page, 300);
  const place = () => restingPlace(switchOf(page, 'Сейф'));
  const before = await place();
  const loads = () =>
    sandbox.requests.filter(({ path }) => path === '/invest/api/autoinvest/settings').length;
  const count = loads();
  await leaveFor(page, 70);
  await until('the settings are loaded again', () => loads() > count);
  await allLoaded(page, sandbox);
  assert.equal(await safe(page).inputValue(), '7 000');
  assert.deepEqual(await place(), before);
  await switchOf(page, 'Рантье')
    .and(page.getByRole('switch', { checked: true }))
    .waitFor();

  sandbox.interfere(EDIT, { lose: 'answer', times: 1 });
  await press(page, 'Сохранить');
  await page.getByRole('alert').filter({ hasText: 'Непредвиденная ошибка' }).waitFor();
  assert.equal(autoinvest.values.safe, 7000);
  assert.equal(await safe(page).inputValue(), '7 000');
  await press(page, 'Сохранить');
  await saved(page).waitFor();
});

void test('the page with the PRO settings offers to load them again', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: SIGN_IN,
    expectedErrors: /^FETCH |status of 404|^\[/,
  });
  const undo = sandbox.interfere('GET /invest/api/autoinvest/settings', { status: 404 });
  await choosePin(page);
  await follow(page, 'autoinvestment-pro');
  const again = page.getByRole('button', { name: 'Повторить' });
  await again.waitFor();
  undo();
  await again.tap();
  await switchOf(page, 'Рантье').waitFor();
});

void test('money that was put into the Safe on the website stays there, however quick the next save is', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  const [{ autoinvest }] = sandbox.world.accounts;
  autoinvest.strategy = null;
  await choosePin(page);
  await follow(page, 'autoinvest');
  await switchOf(page, 'Автоинвестирование').waitFor();
  await allLoaded(page, sandbox);
  autoinvest.values = { ...autoinvest.values, safe_enabled: true, safe: 5000 };
  sandbox.interfere('GET /invest/api/autoinvest/settings', { delay: 3000 });
  await page.getByRole('tab', { name: 'Настройки' }).tap();
  await switchOf(page, 'Рантье').tap();
  await press(page, 'Сохранить');
  await saved(page).waitFor();
  const { rentier_enabled, safe_enabled, safe: sum } = autoinvest.values;
  assert.deepEqual([rentier_enabled, safe_enabled, sum], [true, true, 5000]);
});

const TOURS = [
  {
    account: 2042,
    titles: [
      'Автоинвест',
      'Уровень риска',
      'Диверсификация',
      'Срок выдаваемых займов',
      'Стратегии',
    ],
  },
  { account: 1017, titles: ['Автоинвест', 'Автоинвест Pro', 'Стратегии', 'Рантье'] },
];

for (const { account, titles } of TOURS) {
  void test(`the tour of account ${account} leads through the settings`, async (t) => {
    const path = `${SIGN_IN}?account=${account}`;
    const { page, sandbox } = await openApp(t, { path, hasTours: true });
    const { onboarding } = sandbox.world.accounts.find(({ info }) => info.id === account)!;
    onboarding.steps = [
      OnboardingStepKey.DashboardWelcome,
      OnboardingStepKey.DashboardActives,
      OnboardingStepKey.DashboardInvestmentAccount,
    ];
    await choosePin(page);
    await page.getByRole('button', { name: /^Настройки/ }).tap();
    await page.getByRole('button', { name: /^Автоинвест/ }).tap();
    for (const title of titles) {
      await page.getByRole('dialog', { name: title, exact: true }).last().waitFor();
      await page.getByRole('link', { name: 'Далее' }).last().tap();
    }
    await page.getByText('События').waitFor();
  });
}
