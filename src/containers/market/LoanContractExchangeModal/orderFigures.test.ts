import type { OrderSide } from '#/api/marketExchange';

import { listTotals } from './orderFigures';

const personal = { contract_debt: 67.12, summary_interest_revenue: 2.06 };

it.each<[OrderSide, object | undefined, string[]]>([
  ['buy', {}, ['Объем 201,36 ₽', 'НПД 6,18 ₽', 'Итого 204,51 ₽']],
  [
    'buy',
    { commission: 3, ndfl: 1.5 },
    ['Объем 201,36 ₽', 'Комиссия 3,00 ₽', 'НДФЛ 1,50 ₽', 'НПД 6,18 ₽', 'Итого 207,51 ₽'],
  ],
  [
    'sell',
    { commission: 3 },
    ['Объем 201,36 ₽', 'Комиссия 3,00 ₽', 'НПД 6,18 ₽', 'Итого 201,51 ₽'],
  ],
])('the totals of an order to %s with the preview %j', (side, preview, lines) => {
  const { rows, total } = listTotals({ side, personal, count: 3, price: 0.985, preview });
  expect([...rows, total].map(({ title, value }) => `${title} ${value}`)).toEqual(lines);
});

it('nothing is added up from figures that are missing', () => {
  const { total } = listTotals({ side: 'buy', personal: {}, count: 3, price: 1 });
  expect(total.value).toBe('-');
});
