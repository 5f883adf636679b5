import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { choosePin } from './pin';
import { allLoaded, holdAnswer, watchRequests } from './rest';
import { openApp, type Visit } from './support';

/** An investor with a strategy, to whom an "extra" cashback is offered, too. */
const SOFIA = 7050;

/** An investor who may exchange the category of the month. */
const MARINA = 1017;

/** An investor whose lottery is over, and whose friends are counted under their older names. */
const FIRM = 2042;

const API = '/invest/api/';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();

const cell = (page: Page, name: RegExp) => page.getByRole('radio', { name });

/** Presses a button five times before the page can react. */
const pressHastily = (page: Page, name: string) =>
  button(page, name).evaluate((element: HTMLElement) => {
    for (let press = 0; press < 5; press += 1) {
      element.click();
    }
  });

async function openHome(t: TestContext, id: number, visit: Visit = {}) {
  const { page, sandbox } = await openApp(t, { ...visit, path: `${SIGN_IN}?account=${id}` });
  const { rewards } = sandbox.world.accounts.find(({ info }) => info.id === id)!;
  await page.getByText('Введите новый PIN-код').waitFor();
  await allLoaded(page, sandbox);
  const latestRequests = watchRequests(page, sandbox);
  /** Waits until all is loaded, and lists what the app has requested of the cashback since the last call. */
  const takeRequests = async () =>
    (await latestRequests())
      .filter(({ path }) => /cashback|badges$|features|autoinvest\/settings/.test(path))
      .map(({ method, path }) => `${method} ${path.replace(API, '')}`)
      .sort();
  return { page, sandbox, rewards, takeRequests };
}

/** Opens a screen as if a notification that leads there was tapped. */
const follow = (page: Page, route: string) =>
  page.evaluate((place) => {
    location.hash = `push=${place}`;
  }, route);

void test('an investor chooses a cashback, rates it, tops up, and sees the progress on the home screen', async (t) => {
  const { page, sandbox, rewards, takeRequests } = await openHome(t, SOFIA);
  await choosePin(page);
  const offer = page.getByText('Активируйте кэшбек на');
  await offer.waitFor();
  assert.deepEqual(await takeRequests(), [
    'GET account/cashback',
    'GET account/features',
    'GET account/notifications/badges',
    'GET autoinvest/settings',
  ]);

  await offer.tap();
  await page.getByText('Выберите категорию, чтобы продолжить.').waitFor();
  await page.getByRole('switch', { name: 'Экстра кэшбек' }).tap();
  await cell(page, /^\+8% годовых от 300 000 ₽$/).tap();
  await page.getByText('+8% годовых на 1,5 месяца').waitFor();
  assert.deepEqual(await takeRequests(), []);

  await button(page, 'Готово').tap();
  await page.getByText(/^Экстра кэшбек \+8% годовых на сумму пополнения от 300\s000\s₽/).waitFor();
  assert.ok(await button(page, /Подтвердить \(\d\)/).isDisabled());
  await button(page, 'Подтвердить').waitFor();
  await pressHastily(page, 'Подтвердить');
  await button(page, 'Продолжить').tap();
  const isSent = (request: string) => request.startsWith('POST');
  assert.deepEqual((await takeRequests()).filter(isSent), ['POST account/cashback/choose']);
  assert.deepEqual(rewards.selection, { condition_id: 3, type: 'interest_rate', extra: true });

  // The answer to the comment comes when the investor is already about to pay.
  const { hold, release } = holdAnswer();
  sandbox.interfere(`POST ${API}account/cashback/feedback/comment`, { hold, times: 1 });
  await button(page, 'Оценка 4 из 5').tap();
  await button(page, 'Отправить').tap();
  await page.getByLabel('Оставьте комментарий').fill(`${'а'.repeat(299)}🙂`);
  await page.getByText('299 / 300').waitFor();
  await button(page, 'Ответить').tap();
  await button(page, 'Пополнить счет').tap();
  const amount = page.getByRole('textbox', { name: 'Сумма' });
  assert.equal(await amount.inputValue(), '300000');
  release();
  await takeRequests();
  assert.equal(await button(page, 'Пополнить счет').count(), 0);

  await amount.fill('150000');
  await button(page, 'Пополнить').tap();
  const [bank] = await Promise.all([
    page.waitForEvent('popup'),
    button(page, 'Открыть в мобильном приложении').tap(),
  ]);
  await bank.getByRole('button', { name: 'Оплатить' }).tap();
  await bank.getByText('Платеж оплачен').waitFor();
  await bank.close();
  await page.keyboard.press('Escape');
  await button(page, 'Назад').tap();
  await page.getByRole('progressbar', { name: 'Пополнено' }).waitFor();
  assert.equal(
    await page.getByRole('progressbar', { name: 'Пополнено' }).getAttribute('aria-valuenow'),
    '50',
  );
});

void test('an investor moves to a larger category, but not to a smaller one', async (t) => {
  const visit: Visit = { theme: 'dark', os: 'android', width: 320, textScale: 1.5 };
  const { page, rewards } = await openHome(t, MARINA, visit);
  rewards.selection = { condition_id: 2, type: 'interest_rate', extra: false };
  rewards.toppedUp = 160_000;
  await choosePin(page);
  await page.getByText(/^Выбранные категории/).tap();
  await button(page, 'Изменить').waitFor();
  assert.ok(await cell(page, /годовых от 50 000 ₽/).isDisabled());
  assert.ok(await cell(page, /мес от 300 000 ₽/).isDisabled());
  await cell(page, /годовых от 300 000 ₽/).tap();
  await button(page, 'Изменить').tap();
  await page.getByText(/^До того момента, как общая сумма/).waitFor();
  await button(page, 'Подтвердить').tap();
  await page.getByText('меньшую сторону').waitFor();
  await button(page, /Подтвердить \(\d\)/).waitFor();
  await button(page, 'Подтвердить').tap();
  await page.getByText('Прекрасно!').waitFor();
  assert.equal(rewards.selection.condition_id, 3);
});

void test('a choice whose answer was lost is confirmed as soon as the platform tells that it is stored', async (t) => {
  const { page, sandbox, rewards, takeRequests } = await openHome(t, MARINA, {
    theme: 'dark',
    expectedErrors: /ERR_|FETCH|FORM SUBMIT/,
  });
  await choosePin(page);
  for (const verb of ['choose', 'edit']) {
    sandbox.interfere(`POST ${API}account/cashback/${verb}`, { lose: 'answer', times: 1 });
  }
  await page.getByText('Активируйте кэшбек на').tap();
  await cell(page, /мес от 50 000 ₽/).tap();
  await button(page, 'Готово').tap();
  await button(page, 'Подтвердить').tap();
  await page.getByText('Прекрасно!').waitFor();
  assert.equal(rewards.selection?.type, 'term');
  await button(page, 'Продолжить').tap();
  await button(page, 'Оценка 5 из 5').tap();
  await button(page, 'Отправить').tap();
  await button(page, 'Закрыть').tap();

  await page.getByText(/^Выбранные категории/).tap();
  await cell(page, /мес от 300 000 ₽/).tap();
  await button(page, 'Изменить').tap();
  await button(page, 'Подтвердить').tap();
  await page.getByText('Прекрасно!').waitFor();
  assert.equal(rewards.selection?.condition_id, 3);
  const sent = (await takeRequests()).filter((request) => /choose|edit/.test(request));
  assert.deepEqual(sent, ['POST account/cashback/choose', 'POST account/cashback/edit']);
});

void test('investors read their bonuses, whom they have invited, and how the lottery went', async (t) => {
  const { page } = await openHome(t, FIRM, { os: 'android', width: 320 });
  await choosePin(page);
  await follow(page, 'bonuses-tabs');
  await page.getByText('Летний бонус').tap();
  await page.getByText('Накопленный доход').waitFor();
  await page.getByText('4 490,25 ₽').waitFor();

  await follow(page, 'bonuses-tabs?tab_id=FRIENDS');
  await page.getByText('Инвесторов проинвестировало').waitFor();
  await page.getByText('300 ₽', { exact: true }).waitFor();
  await page.getByText('Доход от заемщиков').waitFor();

  await follow(page, 'extra/frost-lottery');
  await page.getByText('104 235').waitFor();
  await button(page, 'Итоги').tap();
  await page.getByText('+50% на 3 месяца').last().waitFor();
});
