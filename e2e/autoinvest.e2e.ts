import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';

import { choosePin, enterPin, PIN, tabs } from './pin';
import { allLoaded } from './rest';
import { openApp, type Visit } from './support';

const EDIT = 'POST /invest/api/autoinvest/edit';

const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().tap();

/** Opens a screen as if a notification that leads there was tapped. */
const follow = (page: Page, route: string) =>
  page.evaluate((target) => (location.hash = `push=${target}`), route);

const toggle = (page: Page, checked: boolean) =>
  page.getByRole('switch', { name: 'Автоинвестирование', checked, disabled: false });

async function openAutoinvest(t: TestContext, visit: Visit = {}) {
  const app = await openApp(t, { path: SIGN_IN, ...visit });
  await choosePin(app.page);
  await press(app.page, 'Настройки, новое: 2');
  await press(app.page, 'Автоинвест новое: 1');
  await toggle(app.page, true).waitFor();
  return app;
}

const countOf = ({ requests }: Sandbox, path: string) =>
  requests.filter((request) => request.path === `/invest/api/${path}`).length;

/** Answers every question by the option at this place. */
async function takeTest(page: Page, option: number) {
  await press(page, 'Пройти тест');
  const questions = page.frameLocator('iframe[title="Вопросы теста"]');
  for (let step = 1; step <= 6; step += 1) {
    await page.getByRole('progressbar', { name: `Шаг ${step} из 6` }).waitFor();
    await questions
      .getByRole(step === 2 ? 'checkbox' : 'radio')
      .nth(option)
      .tap();
    await questions.getByRole('button', { name: 'Далее' }).tap();
  }
}

for (const [last, visit] of [
  ['before', { theme: 'dark', os: 'android', width: 320 }],
  ['after', {}],
] as const) {
  void test(`a new investor takes the welcome test and connects its strategy at the second try, "next" ${last} the answers`, async (t) => {
    const path = `${SIGN_IN}?account=5041`;
    const { page, sandbox } = await openApp(t, { path, hasWelcomeTest: true, ...visit });
    const { world } = sandbox;
    world.lastNextInTest = last;
    const account = world.accounts.find(({ info }) => info.id === 5041);
    await choosePin(page);
    await page.getByText('Добро пожаловать в Tolvaro').waitFor();
    await takeTest(page, 2);
    await page.getByText('Рекомендация по стратегии: Агрессивная').waitFor();
    assert.equal(account?.autoinvest.strategy, null);
    sandbox.interfere(EDIT, { body: { status: 'error', error: 'Попробуйте еще раз' }, times: 1 });
    await press(page, 'Подключить стратегию');
    await page.getByText('Попробуйте еще раз').waitFor();
    await page.getByRole('radio', { name: /^Агрессивная/ }).tap();
    await page.getByText('в соответствии с выбранной стратегией').waitFor();
    await tabs(page).waitFor();
    assert.equal(account?.autoinvest.strategy, 'aggressive');
    const count = (path_: string) => sandbox.requests.filter((one) => one.path === path_).length;
    assert.equal(count('/tests/investor-test-investment-strategy/embed'), 1);
    assert.equal(count('/invest/api/account/tests/welcome/v2'), 1);
  });
}

void test('an investor changes the strategy, is refused, and switches autoinvest off and on', async (t) => {
  const { page, sandbox } = await openAutoinvest(t, {
    expectedErrors: /^FETCH |ERR_EMPTY_RESPONSE/,
  });
  const { autoinvest } = sandbox.world.accounts[0];
  await press(page, 'Сменить стратегию');
  const card = (name: RegExp) => page.getByRole('radio', { name });
  sandbox.interfere(EDIT, { body: { status: 'error', error: 'Попробуйте завтра' }, times: 1 });
  await card(/^Агрессивная/).tap();
  await page.getByText('Попробуйте завтра').waitFor();
  await press(page, 'Назад');
  await press(page, 'Сменить стратегию');
  await page.getByRole('radio', { name: /^Сбалансированная/, checked: true }).waitFor();
  assert.equal(await page.getByText('Попробуйте завтра').count(), 0);
  await card(/^Агрессивная/).tap();
  await page.getByText('У вас активирована Агрессивная стратегия.').waitFor();

  await toggle(page, true).tap();
  // For five seconds, the investor can only read what they lose.
  await page.getByRole('button', { name: /^Отключить \(\d\)$/, disabled: true }).waitFor();
  await press(page, 'Отключить');
  await toggle(page, false).waitFor();
  assert.equal(autoinvest.enabled, false);

  // The platform switches autoinvest on, but the app doesn't hear of that.
  sandbox.interfere(EDIT, { lose: 'answer', times: 1 });
  await toggle(page, false).tap();
  await toggle(page, true).waitFor();
  assert.equal(autoinvest.enabled, true);
});

void test('autoinvest loads everything once, and a change loads only what it may have changed', async (t) => {
  const { page, sandbox } = await openAutoinvest(t, { theme: 'dark', os: 'android', width: 320 });
  for (const [tab, text] of [
    ['Рейтинги', '11,9 % - 12,7 %'],
    ['Помощь', 'Настройки автоинвестирования'],
    ['Стратегия', 'Сменить стратегию'],
  ] as const) {
    await page.getByRole('tab', { name: tab }).tap();
    await page.getByText(text).first().waitFor();
  }
  const counts = () =>
    ['info', 'settings', 'strategies/info', 'edit'].map((name) =>
      countOf(sandbox, `autoinvest/${name}`),
    );
  assert.deepEqual(counts(), [1, 1, 1, 0]);
  const others = () => ['account/details', 'account/alerts'].map((path) => countOf(sandbox, path));
  await allLoaded(page, sandbox);
  const before = others();
  await press(page, 'Сменить стратегию');
  await page.getByRole('radio', { name: /^Консервативная/ }).tap();
  await page.getByText('У вас активирована Консервативная стратегия.').waitFor();
  await allLoaded(page, sandbox);
  assert.deepEqual(counts(), [1, 2, 1, 1]);
  assert.deepEqual(
    others(),
    before.map((count) => count + 1),
  );
});

void test('an investor without a strategy takes the test on a page of its own, and chooses another one', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  const { autoinvest } = sandbox.world.accounts[0];
  autoinvest.strategy = null;
  await choosePin(page);
  await follow(page, 'autoinvest?tab_id=unknown');
  await page.getByRole('link', { name: 'пройти тест' }).tap();
  await takeTest(page, 0);
  await page.getByText('Рекомендация по стратегии: Консервативная').waitFor();
  await press(page, 'Выбрать вручную');
  await page.getByRole('radio', { name: /^Агрессивная/ }).tap();
  await page.getByText('У вас активирована Агрессивная стратегия.').waitFor();
  await press(page, 'Назад');
  await tabs(page).waitFor();
});

void test('a notification leads to the welcome test, and closing that leaves no empty screen', async (t) => {
  const { page, sandbox } = await openApp(t, { path: `${SIGN_IN}?account=5021` });
  await choosePin(page);
  await follow(page, 'tests-welcome');
  await press(page, 'Закрыть');
  // This investor hasn't signed the agreement yet, and is led on to that.
  await page.getByRole('heading', { name: 'Идентификация' }).waitFor();
  await press(page, 'Назад');
  await tabs(page).waitFor();
  assert.equal(countOf(sandbox, 'account/tests/welcome/v2'), 0);
});

void test('the tours explain the switch and the strategies', async (t) => {
  const { page, sandbox } = await openApp(t, { path: `${SIGN_IN}?account=2042`, hasTours: true });
  const [, { onboarding }] = sandbox.world.accounts;
  onboarding.steps = Object.values(OnboardingStepKey).filter(
    (step) =>
      step !== OnboardingStepKey.DashboardAutoInvest &&
      step !== OnboardingStepKey.AutoInvestStrategies,
  );
  await choosePin(page);
  await press(page, 'Настройки');
  await press(page, 'Автоинвест');
  await page.getByText('По умолчанию Автоинвест активен').waitFor();
  onboarding.steps.push(OnboardingStepKey.DashboardAutoInvest);
  await page.reload();
  await enterPin(page, PIN);
  await press(page, 'Настройки');
  await press(page, 'Автоинвест');
  await page.getByText('На платформе есть 3 стандартные стратегии').waitFor();
  await page.getByRole('link', { name: 'Далее' }).last().tap();
  await tabs(page).waitFor();
});
