import { arrayAvg, buildRange } from './lists';

it.each<[string, Parameters<typeof buildRange>, number[]]>([
  ['counts up by 1', [1, 5], [1, 2, 3, 4, 5]],
  ['counts up by a fraction', [0, 1, 0.5], [0, 0.5, 1]],
  ['counts down', [5, 1, -2], [5, 3, 1]],
  ['is empty if the step leads down and the end is above', [0, 5, -1], []],
  ['is empty if the step leads up and the end is below', [5, 0], []],
  ['is empty if both ends are equal', [3, 3], []],
  ['is empty if the step is 0', [1, 5, 0], []],
])('a range %s', (_name, given, expected) => {
  expect(buildRange(...given)).toEqual(expected);
});

it('counts what is no number as 0 in a mean', () => {
  expect(arrayAvg([{ rate: 5 }, { rate: NaN }, {}, { rate: 3 }], ({ rate }) => rate)).toBe(2);
  expect(arrayAvg([], () => 1)).toBe(0);
});
