import assert from 'node:assert/strict';
import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';

import { choosePin, enterPin, PIN, tabs } from './pin';
import { allLoaded, holdAnswer } from './rest';
import { acceptLink, allStored, openApp } from './support';

void test('a new investor is asked for an e-mail, notifications and identification, one after the other and once', async (t) => {
  const { page, sandbox } = await openApp(t, { keepsOffer: true });
  const [, account] = sandbox.world.accounts;
  account.info.email = '';
  account.stage = 11;
  account.features = ['onboarding--wizard-first--mobile'];
  await page.goto(`${sandbox.address}${SIGN_IN}?account=${account.info.id}`);
  await acceptLink(page);
  await choosePin(page);

  const offer = page.getByText('Push-уведомления');
  await page.getByText('Укажите ваш E-mail').waitFor();
  await offer.waitFor({ state: 'hidden' });
  await page.getByLabel('Email').fill('new@example.org');
  await page.getByText('Сохранить').tap();

  await offer.waitFor();
  await page.getByText('Активировать').tap();
  await page.getByText('Разрешить', { exact: true }).tap();
  await page.getByText('Push-уведомления включены.').waitFor();
  await page.getByText('Идентификация').waitFor();
  await allStored(page);

  await page.reload();
  await enterPin(page, PIN);
  await page.getByText('Идентификация').waitFor();
  await page.getByLabel('Назад').tap();
  await tabs(page).tap();
  await page.getByRole('tab', { name: 'Главная' }).tap();
  await page.getByRole('button', { name: 'Настройки' }).waitFor();
  await offer.waitFor({ state: 'hidden' });
});

void test('an investor who goes on before the answers come is asked for nothing there', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN, keepsOffer: true });
  sandbox.world.accounts[0].info.email = '';
  await page.getByText('Введите новый PIN-код').waitFor();
  const { hold, release } = holdAnswer();
  sandbox.interfere('*', { hold });
  await choosePin(page);
  await page.getByRole('button', { name: 'Настройки' }).tap();
  await page.getByText('Безопасность', { exact: true }).tap();
  const password = page.getByLabel('Текущий пароль', { exact: true });
  await password.fill('investor');
  release();
  await allLoaded(page, sandbox);
  assert.equal(await page.getByRole('dialog').count(), 0);
  assert.equal(await password.inputValue(), 'investor');
});
