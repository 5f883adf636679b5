import { test } from 'node:test';

import { SIGN_IN } from '../sandbox/server';

import { choosePin } from './pin';
import { openApp, until } from './support';

void test('badges lead to what is new, and count down once it was seen', async (t) => {
  const { page, sandbox } = await openApp(t, { path: SIGN_IN });
  await choosePin(page);
  const settings = (count: number) =>
    page.getByRole('button', { name: `Настройки, новое: ${count}` });
  const iconShows = (count: number) =>
    page.waitForFunction((start) => document.title.startsWith(start), `(${count}) `);
  await page.getByRole('tab', { name: 'Главная новое: 1' }).waitFor();
  await iconShows(3);

  await settings(2).tap();
  await page.getByRole('button', { name: 'Автоинвест новое: 1' }).tap();
  // The badge of this item, a 1, stands right behind its title.
  await page.getByText('Стратегия1').waitFor();
  await page.getByText('Стратегия', { exact: true }).waitFor();
  await iconShows(2);
  await until(
    'the platform knows what was seen',
    () => sandbox.world.accounts[0].badges[1]?.status === 'seen',
  );

  await page.getByRole('button', { name: 'Назад' }).tap();
  await page.getByRole('button', { name: 'Автоинвест', exact: true }).waitFor();
  await page.getByRole('button', { name: 'Назад' }).tap();
  await settings(1).waitFor();
});
