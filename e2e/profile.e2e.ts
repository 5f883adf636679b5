import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN } from '../sandbox/server';

import { choosePin, enterPin, PIN, pinPad } from './pin';
import { allLoaded, restingPlace } from './rest';
import { codeWindow, confirm } from './sms';
import { allStored, openApp, type Visit } from './support';

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().tap();

const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

const control = (page: Page, name: string) => page.getByRole('switch', { name });

const goBack = (page: Page) => page.getByRole('button', { name: 'Назад' }).last().tap();

const openMenu = (page: Page) => page.getByRole('button', { name: 'Настройки' }).tap();

/** Signs in and opens the menu, or the screen that a row of it leads to. */
async function openSettings(
  t: TestContext,
  row?: string,
  { path = SIGN_IN, ...visit }: Visit = {},
) {
  const app = await openApp(t, { path, ...visit });
  await choosePin(app.page);
  await openMenu(app.page);
  if (row) {
    await press(app.page, row);
  }
  return app;
}

/** The rows that lead to a screen, and something that only that screen shows. */
const ROWS: readonly (readonly [string, string | RegExp])[] = [
  ['Автоинвест', 'Автоинвестирование'],
  ['Тарифы', 'Тарифы'],
  ['Реквизиты', 'Реквизиты'],
  ['Безопасность', 'Безопасность'],
  ['Документы', 'Документы'],
  ['Справки', 'Справки'],
  ['Уведомления', 'Управление рассылками'],
  ['Тема приложения', 'Тема приложения'],
  ['Бонусная программа', /Бонус/],
  ['Друзьям', 'Друзьям'],
  ['Мультидоступ', 'Мультидоступ'],
  ['Tolvaro API (β)', 'Tolvaro API'],
];

void test('every row of the menu leads where it says, at once and without a request', async (t) => {
  const visit = { path: `${SIGN_IN}?account=2042`, width: 320, keepsOffer: true };
  const { page, sandbox } = await openApp(t, visit);
  await choosePin(page);
  await page.getByText('Не сейчас').tap();
  await allLoaded(page, sandbox);
  const before = sandbox.requests.length;
  await openMenu(page);
  await page.getByText('Выход', { exact: true }).waitFor();
  await allLoaded(page, sandbox);
  assert.deepEqual(
    sandbox.requests.slice(before).map(({ path }) => path),
    [],
  );

  for (const [row, title] of ROWS) {
    await press(page, row);
    await page.getByRole('heading', { name: title }).last().waitFor();
    await goBack(page);
    await page.getByRole('heading', { name: 'Информация' }).waitFor();
  }
  for (const [row, path] of [
    ['Правила платформы', '/doc-view/rules'],
    ['Политика конфиденциальности', '/privacy-policy/'],
  ] as const) {
    const [opened] = await Promise.all([page.waitForEvent('popup'), press(page, row)]);
    assert.equal(new URL(opened.url()).pathname, path);
    await opened.close();
  }
  await press(page, 'Обновить приложение');
  await page.getByText('Используется последняя версия').waitFor();
  await press(page, 'Показать уведомления');
  await page.getByText('Скрытые уведомления восстановлены.').waitFor();
  await page.getByRole('tab', { name: 'Главная' }).waitFor();
});

void test('an investor changes the password, and signs in with it alone', async (t) => {
  const { page, sandbox } = await openSettings(t, 'Безопасность', { expectedErrors: /400/ });
  const [account] = sandbox.world.accounts;
  const type = async (old: string) => {
    await field(page, 'Текущий пароль').fill(old);
    await field(page, 'Новый пароль').fill('meadow-42');
    await field(page, 'Подтвердите пароль').fill('meadow-42');
    await press(page, 'Изменить');
  };
  await type('inwestor');
  await confirm(page, sandbox, 1);
  await page.getByText('Текущий пароль введён неверно').waitFor();
  await type('investor');
  await confirm(page, sandbox, 2);
  await page.getByText('Пароль вашего профиля успешно обновлен.').waitFor();
  assert.equal(account.password, 'meadow-42');

  await press(page, 'Безопасность');
  assert.equal(await field(page, 'Новый пароль').inputValue(), '');
  const twoFactor = control(page, 'Двухфакторная аутентификация');
  await twoFactor.tap();
  await confirm(page, sandbox, 3);
  await page.getByText('Двухфакторная аутентификация отключена.').waitFor();
  assert.equal(await twoFactor.getAttribute('aria-checked'), 'false');
  await goBack(page);

  await press(page, 'Выход');
  await press(page, 'Вход');
  await field(page, 'Пароль').fill('meadow-42');
  await press(page, 'Войти');
  await pinPad(page).waitFor();
  await enterPin(page, PIN);
  assert.equal(sandbox.world.sms.length, 3);

  await openMenu(page);
  await press(page, 'Безопасность');
  await twoFactor.tap();
  await page.getByText('Двухфакторная аутентификация успешно активирована.').waitFor();
  assert.equal(account.withoutSms, false);
});

async function openEmails(page: Page) {
  await page.getByRole('tab', { name: 'Email' }).tap();
  // Both tabs have switches with the same names.
  await control(page, 'Включить Push-уведомления').waitFor({ state: 'detached' });
}

void test('notifications stay as they were chosen, however slow the connection is', async (t) => {
  const { page, sandbox } = await openSettings(t, 'Уведомления', { theme: 'dark', os: 'android' });
  const { profile } = sandbox.world.accounts[0];
  await openEmails(page);
  const news = control(page, 'Акции и Новости платформы');
  const loans = control(page, 'Уведомления о новых заемщиках');
  // Each answer tells of the moment at which it was requested.
  sandbox.interfere('GET /invest/api/profile/info', { delay: 1500 });
  const isOn = (one: typeof news) => one.getAttribute('aria-checked');
  const off = page.locator('[aria-checked=false]');
  await news.tap();
  await news.and(off).waitFor();
  await page.waitForTimeout(500);
  await loans.tap();
  await loans.and(off).waitFor();
  for (let time = 0; time < 4000; time += 200) {
    assert.deepEqual([await isOn(news), await isOn(loans)], ['false', 'false']);
    await page.waitForTimeout(200);
  }
  assert.deepEqual(
    [
      profile.notifications.news,
      profile.notifications.new_borrowers,
      profile.notifications.account,
    ],
    [false, false, true],
  );
  await goBack(page);
  await press(page, 'Уведомления');
  await openEmails(page);
  assert.deepEqual([await isOn(news), await isOn(loans)], ['false', 'false']);
});

void test('an investor gets a token with one press, copies it, and deletes it', async (t) => {
  const { page, sandbox } = await openSettings(t, 'Tolvaro API (β)', { width: 320 });
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const copied = () => page.evaluate(() => navigator.clipboard.readText());
  const { integrations } = sandbox.world.accounts[0];
  const known = Object.keys(integrations);
  const get = page.getByRole('button', { name: 'Получить токен' });
  await get.waitFor();
  await get.evaluate((button: HTMLElement) => {
    for (let time = 0; time < 5; time += 1) {
      button.click();
    }
  });
  await confirm(page, sandbox, 1);
  await page.getByText('Токен успешно создан').waitFor();
  await press(page, 'Закрыть');
  const id = Object.keys(integrations).find((one) => !known.includes(one)) ?? '';
  const token = integrations[id]?.token ?? '';
  assert.equal(await copied(), token);
  assert.equal((await page.content()).includes(token), false);
  assert.equal(sandbox.requests.filter(({ path }) => path.endsWith('/token')).length, 1);

  await page.evaluate(() => navigator.clipboard.writeText(''));
  await page.getByRole('button', { name: 'Скопировать токен' }).first().tap();
  await page.getByText('Токен скопирован').last().waitFor();
  assert.equal(await copied(), token);

  await page.getByRole('button', { name: 'Удалить токен: Дневник инвестора' }).tap();
  await press(page, 'Отмена');
  assert.equal(integrations[id]?.token, token);
  await page.getByRole('button', { name: 'Удалить токен: Дневник инвестора' }).tap();
  await press(page, 'Подтвердить');
  await get.waitFor();
  assert.equal(integrations[id], undefined);
  assert.equal(await codeWindow(page).count(), 0);
});

for (const { who, account, amount } of [
  { who: 'with too little money for it tops up by the rest', account: 5083, amount: '439999,5' },
  { who: 'with enough money for it is told no amount', account: 6060, amount: '' },
]) {
  void test(`an investor compares the tariffs, chooses Premium, and ${who}`, async (t) => {
    const { page } = await openSettings(t, 'Тарифы', { path: `${SIGN_IN}?account=${account}` });
    await page.getByText('Персональный менеджер').waitFor();
    const own = await restingPlace(page.getByText('Активно'));
    assert.ok(own.x > 140 && own.x < 320);
    // The button lies beyond the right edge until the table is scrolled, and moves along with its column.
    await page.getByText('Premium', { exact: true }).scrollIntoViewIfNeeded();
    await page.getByRole('button', { name: 'Подключить Premium' }).tap();
    const sum = page.getByRole('textbox', { name: 'Сумма' });
    await sum.waitFor();
    assert.equal(await sum.inputValue(), amount);
  });
}

void test('the theme changes at once, and stays after a restart', async (t) => {
  const { page } = await openSettings(t, 'Тема приложения');
  const isChosen = (name: string) =>
    page.getByRole('radio', { name }).and(page.locator('[aria-checked="true"]')).waitFor();
  const titleColor = () =>
    page.getByText('Светлая тема').evaluate((title) => getComputedStyle(title).color);
  await isChosen('Автоматически менять');
  const dark = await titleColor();
  await press(page, 'Темная тема');
  await isChosen('Темная тема');
  const light = await titleColor();
  assert.notEqual(dark, light);
  await allStored(page);
  await page.reload();
  await pinPad(page).waitFor();
  await enterPin(page, PIN);
  await openMenu(page);
  await press(page, 'Тема приложения');
  assert.equal(await titleColor(), light);
});
