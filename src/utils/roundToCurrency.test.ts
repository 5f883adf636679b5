import { round } from '#sandbox/world/loans';

import { roundToCurrency } from './roundToCurrency';

it.each([
  // In floating-point numbers, each of these products is a little less than it should be.
  [105.25 * 0.94, 98.94],
  [1001.25 * 0.004, 4.01],
  [1.005, 1.01],
  [98.934, 98.93],
])('%d is rounded to %d, here as on the platform', (amount, rounded) => {
  expect([roundToCurrency(amount), round(amount)]).toEqual([rounded, rounded]);
});
