import { arrayAvg, buildRange } from './lists';

it.each<[Parameters<typeof buildRange>, number[]]>([
  [
    [1, 5],
    [1, 2, 3, 4, 5],
  ],
  [
    [0, 1, 0.5],
    [0, 0.5, 1],
  ],
  [
    [5, 1, -2],
    [5, 3, 1],
  ],
  [[0, 5, -1], []],
  [[5, 0], []],
  [[3, 3], []],
  [[1, 5, 0], []],
])('builds the range of %j', (given, expected) => {
  expect(buildRange(...given)).toEqual(expected);
});

it('counts what is no number as 0 in a mean', () => {
  expect(arrayAvg([{ rate: 5 }, { rate: NaN }, {}, { rate: 3 }], ({ rate }) => rate)).toBe(2);
  expect(arrayAvg([], () => 1)).toBe(0);
});
