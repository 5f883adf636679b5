/*
 * Checks how the two ends of a rate range give way to each other, how limits are written in a row,
 * and which values the window offers.
 */
import type { Range } from '#/api/autoinvest';

import { buildValuesList, cellsOf, setHighestRate, setLowestRate } from './ratingLimits';

// At 0.59 there is still room for 0.6 above it, but at 0.6 the upper end is left open. The
// slider's scale ends at 0.6001, which must be cut to 0.6.
it.each<[Range, number, Range]>([
  [[0.3, 0.35], 0.4, [0.4, 0.41]],
  [[0.3, 0.35], 0.59, [0.59, 0.6]],
  [[0.3, 0.35], 0.6, [0.6, 0]],
  [[0.3, 0], 0.6001, [0.6, 0]],
  [[0.3, 0.35], 0.31, [0.31, 0.35]],
  [[0.3, 0], 0.5, [0.5, 0]],
  [[0.3, 0.35], 0, [0, 0.35]],
])('from %j, the lowest rate %s leads to %j', (rates, rate, expected) => {
  expect(setLowestRate(rates, rate)).toEqual(expected);
});

// A highest rate of 0.12 pushes the lowest to 0.11, while 0.11 is within a step of the scale's
// start and opens the lower end. Zero removes only the upper bound.
it.each<[Range, number, Range]>([
  [[0.3, 0.35], 0.12, [0.11, 0.12]],
  [[0.3, 0.35], 0.11, [0, 0.11]],
  [[0.3, 0.35], 0.1, [0, 0.1]],
  [[0.3, 0.35], 0, [0.3, 0]],
  [[0.155, 0.35], 0.2, [0.155, 0.2]],
])('from %j, the highest rate %s leads to %j', (rates, rate, expected) => {
  expect(setHighestRate(rates, rate)).toEqual(expected);
});

// A missing share is written as the usual 5%, but a share of 0 as zero. Missing rates leave their
// cell empty, whereas [0, 0] gives ∞.
it.each<[object, string]>([
  [{}, '5,00% | ∞ |  | ∞'],
  [
    { max_part: 0, max_amount: null, max_duration: 0, interest_rate_level: [0, 0] },
    '0,00 % | ∞ | ∞ | ∞',
  ],
  [{ max_part: 0.025, interest_rate_level: [0, 0.35] }, '2,50 % | ∞ | до 35% | ∞'],
  [{ max_amount: 10_000, interest_rate_level: [0.11, 0] }, '5,00% | 10 000 ₽ | от 11% | ∞'],
  [{ max_duration: 12, interest_rate_level: [0.11, 0.35] }, '5,00% | ∞ | 11% - 35% | 12М'],
])('writes the limits %j as "%s"', (limits, text) => {
  expect(cellsOf({ rating: 'A', ...limits }).join(' | ')).toBe(text);
});

it('offers a saved value that is not on the list at its place', () => {
  const { parts, amounts, lowestRates, highestRates, durations } = buildValuesList({
    rating: 'C',
    max_part: 0.00015,
    max_amount: 500,
    max_duration: 48,
    interest_rate_level: [0.155, 0],
  });
  const valuesOf = (items: typeof parts) => items.map(({ value }) => value);
  expect(valuesOf(parts).slice(0, 4)).toEqual([0, 0.0001, 0.00015, 0.0002]);
  // The saved 500 is sorted in between 0 and 1000, and the unlimited choice stays last.
  expect([valuesOf(amounts)[1], valuesOf(amounts).at(-1)]).toEqual([500, null]);
  expect(valuesOf(durations).slice(-3)).toEqual([36, 48, 0]);
  expect(valuesOf(lowestRates)).toContain(0.155);
  // Lowest: 50 steps from 0.1 to 0.59, the open end and the saved 0.155. Highest: 51 steps up to
  // 0.6 and the open end, as a saved 0 adds nothing.
  expect([lowestRates.length, highestRates.length]).toEqual([52, 52]);
});
