/*
 * Checks how toggling a status changes the visible set and what a chart shows for a saved choice.
 * The expected arrays fix the order too: showing 0 next to [4] gives [4, 0], as a status shown
 * again goes to the end.
 */
import { toggleIndex, visibleIndexes } from './loanDistribution';

it.each([
  ['is hidden', [0, 4], 4, [0]],
  ['with the number 0 is hidden, too', [0, 4], 0, [4]],
  ['is shown', [4], 0, [4, 0]],
  ['that is the last visible one gives way to the usual ones', [0], 0, [4, 5, 6]],
  ['that is the last visible one and unusual gives way to all usual ones', [3], 3, [0, 4, 5, 6]],
])('a status %s', (_, visible, index, expected) => {
  expect(toggleIndex(visible, index)).toEqual(expected);
});

it.each([
  ['what the investor has chosen', [2, 3], [2, 3]],
  ['the status with the number 0 alone', [0], [0]],
  ['the usual ones before a choice', undefined, [0, 4, 5, 6]],
  ['the usual ones if the chosen one is never drawn', [1], [0, 4, 5, 6]],
])('the chart shows %s', (_, saved, expected) => {
  expect(visibleIndexes(saved)).toEqual(expected);
});
