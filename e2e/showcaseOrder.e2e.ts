import assert from 'node:assert/strict';
import { test } from 'node:test';

import { drag } from './gestures';
import { openApp } from './support';

const ORDER = '/invest/api/showcase/order';

for (const os of ['ios', 'android'] as const) {
  void test(`a form with every control is filled in with one thumb (${os})`, async (t) => {
    const { page, sandbox } = await openApp(t, {
      os,
      theme: os === 'ios' ? 'light' : 'dark',
      path: '/?showcase=order',
      expectedErrors: /Failed to load resource|FORM SUBMIT/,
    });
    const press = (title: string) =>
      page.getByRole('button', { name: title, exact: true }).first().tap();
    const type = (label: string, text: string) =>
      page.getByLabel(label, { exact: true }).pressSequentially(text);

    await press('Отправить');
    await page.getByText('Заполните поле').nth(4).waitFor();

    await drag(page, page.getByRole('slider').first(), 60);
    await type('Название', 'Тихая гавань');
    await type('Пароль', 'неверный');
    await type('Сумма', '1 250 000,5');
    await type('Цена', '99,5');
    await press('Увеличить: Цена');
    await press('Изменить');
    await page.getByLabel('Телефон', { exact: true }).fill('9030000042');
    await page.getByText('За год').tap();
    if (os === 'ios') {
      await page.getByText('2027', { exact: true }).tap();
      await page.getByRole('option', { name: '2025' }).tap();
      await press('Выбрать');
      // The sheet keeps the focus until it is gone, so the next field must wait for that.
      await page.getByRole('option', { name: '2025' }).waitFor({ state: 'detached' });
    } else {
      await page.getByRole('combobox').selectOption('2025');
      await page.getByText('15.01.2027').tap();
    }
    await page.getByLabel('Начало', { exact: true }).fill('2027-02-28');
    await page.getByText('Осторожная').tap();
    await page.getByText('Вторичный').tap();
    await page.getByRole('switch').tap();

    await page.getByLabel('Банк', { exact: true }).tap();
    const search = page.getByLabel('Поиск', { exact: true });
    await search.pressSequentially('банк');
    await page.getByRole('button', { name: /банк/i }).first().tap();
    await search.waitFor({ state: 'hidden' });

    await press('Отправить');
    await page.getByText('Неверный пароль').waitFor();
    await page.getByText('Доступно не больше 500000 ₽').waitFor();
    await page.getByLabel('Пароль', { exact: true }).fill('investor');
    await page.getByLabel('Сумма', { exact: true }).fill('1250,5');
    await press('Отправить');
    await page.getByText('Заявка принята').waitFor();

    const sent = sandbox.requests.findLast(({ path }) => path === ORDER)?.body;
    const { bank, ...rest } = sent as Record<string, unknown>;
    assert.match(String(bank), /банк/i);
    assert.deepEqual(rest, {
      name: 'Тихая гавань',
      phone: '9030000042',
      password: 'investor',
      amount: '1250,5',
      price: 0.996,
      count: 1,
      share: 1,
      year: '2025',
      period: 'all',
      date: '2027-02-28',
      rates: [0.16, 0],
      ratings: ['AAA+', 'C'],
      term: 3,
      strategy: 'conservative',
      markets: ['second'],
      consent: true,
    });
  });
}
