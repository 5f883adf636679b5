import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openApp } from './support';

const INFO = 'GET /invest/api/profile/info';
const EDIT = 'POST /invest/api/profile/email/edit';

void test('a form keeps what was typed when loading or sending fails', async (t) => {
  const { page, sandbox } = await openApp(t, {
    path: '/?showcase=form',
    // The browser reports every request that fails in this scenario.
    expectedErrors: /Failed to load resource|FORM SUBMIT|FETCH/,
  });
  const press = (title: string) => page.getByRole('button', { name: title, exact: true }).click();
  const sees = (text: string) => page.getByText(text, { exact: true }).waitFor();

  await press('Войти');
  await page.getByText('Заполните поле').nth(1).waitFor();
  await page.getByLabel('Телефон', { exact: true }).fill('79260000058');
  await page.getByLabel('Пароль', { exact: true }).fill('неверный');
  await press('Войти');
  await sees('Не найдено активной учетной записи с указанными данными');
  await page.getByLabel('Пароль', { exact: true }).fill('investor');
  sandbox.interfere(INFO, { status: 500, times: 1 });
  await press('Войти');
  await sees('Не удалось загрузить данные');
  await press('Повторить');

  const email = page.getByLabel('Адрес для писем', { exact: true });
  assert.equal(await email.inputValue(), 'belov@example.org');
  await email.fill('office@example.org');
  await press('Сохранить');
  await sees('Этот адрес уже занят');
  await email.fill('kirill@example.org');
  await page.getByText('Этот адрес уже занят').waitFor({ state: 'detached' });
  sandbox.interfere(EDIT, { lose: 'request', times: 1 });
  await press('Сохранить');
  await sees(
    'Непредвиденная ошибка, пожалуйста попробуйте позже или обратитесь к вашему менеджеру',
  );
  assert.equal(await email.inputValue(), 'kirill@example.org');
  await press('Сохранить');
  await sees('Без изменений');
  assert.equal(sandbox.world.accounts[2]?.info.email, 'kirill@example.org');
});
