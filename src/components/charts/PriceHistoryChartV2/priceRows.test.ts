import { dateOfDay, dayNumber } from '#/utils/dateSeries';

import { priceRows } from './priceRows';

/** Trades so many days ago, with the price of each. */
const trades = (...all: [ago: number, price: number][]) =>
  all.map(([ago, price]) => ({ date: dateOfDay(dayNumber(Date.now()) - ago), price }));

it.each([
  { size: 7, all: trades([6, 1], [3, 2], [0, 3]), prices: [1, 2, 2, 2, 3, 3, 3] },
  { size: 4, all: trades([9, 5], [3, 1], [1, 2], [1, 3]), prices: [1, 3, 3, 3] },
  { size: 3, all: trades([40, 5]), prices: [5, 5, 5] },
  { size: 0, all: trades([3, 1], [2, 2]), prices: [1, 2, 2, 2] },
  { size: 0, all: trades([0, 1]), prices: [1] },
  { size: 31, all: [], prices: [] },
])('gives each day of a period of $size days the price $prices', ({ size, all, prices }) => {
  expect(priceRows(all, size).map(({ price }) => price)).toStrictEqual(prices);
});
