import { valueRange } from './valueRange';

it.each([
  [
    'between 1.02 and 1.10 around 1',
    [1.02, 1.1],
    { baseYValue: 1, axisDeltaScale: 0.3 },
    0.97,
    1.13,
  ],
  [
    'in a corridor',
    [0.01, 0.02],
    { corridor: { normalMin: 0.015, normalMax: 0.035 } },
    -0.0075,
    0.0575,
  ],
  ['above a fixed end', [0.5, 1.5], { minYValue: 0 }, 0, 1.65],
  ['that are all 10', [10, 10], {}, 9.35, 10.65],
  ['that are all negative and equal', [-2, -2], {}, -2.13, -1.87],
  ['that are all 0', [0, 0], {}, -0.013, 0.013],
  ['with a gap', [1, null, undefined, Number.NaN, 2], {}, 0.85, 2.15],
  ['that are missing', [], {}, -0.15, 1.15],
])('the axis has room for values %s', (_, values, options, min, max) => {
  const range = valueRange(values, options);
  expect(range.min).toBeCloseTo(min, 6);
  expect(range.max).toBeCloseTo(max, 6);
});
