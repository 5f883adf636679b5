import { test } from 'node:test';

import { openApp } from './support';

for (const os of ['ios', 'android'] as const) {
  void test(`a window makes room for the screen that its link opens, and comes back after it (${os})`, async (t) => {
    const { page } = await openApp(t, { os, path: '/?showcase=windows' });
    const link = page.getByText('Указать телефон');
    await page.getByText('Окно со ссылкой').tap();
    await link.tap();
    const screen = page.getByRole('heading', { name: 'Введите номер телефона' });
    await screen.waitFor();
    await link.waitFor({ state: 'hidden' });

    await page.getByRole('button', { name: 'Назад' }).tap();
    await screen.waitFor({ state: 'hidden' });
    await link.waitFor();
  });
}
