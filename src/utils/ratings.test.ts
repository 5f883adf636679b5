import {
  ALL_AVAILABLE_RATINGS,
  getRatingGroup,
  MAX_RATING,
  MIN_RATING,
  RATINGS_GROUPS_MAP,
  RATINGS_MAP,
  ratingInGroup,
} from './ratings';

it('numbers the ratings from 1 to 18, beginning with the most reliable one', () => {
  const numbers = Array.from({ length: 18 }, (_, index) => String(index + 1));
  expect(ALL_AVAILABLE_RATINGS.map((code) => RATINGS_MAP[code])).toEqual(numbers);
  expect(RATINGS_MAP[MIN_RATING]).toBe('1');
  expect(RATINGS_MAP[MAX_RATING]).toBe('18');
  expect(RATINGS_MAP.D).toBeUndefined();
});

it('puts each rating into the group that names its number', () => {
  for (const code of ALL_AVAILABLE_RATINGS) {
    const [first, last] = RATINGS_GROUPS_MAP[getRatingGroup(code)!].split('-').map(Number);
    expect(Number(RATINGS_MAP[code])).toBeGreaterThanOrEqual(first!);
    expect(Number(RATINGS_MAP[code])).toBeLessThanOrEqual(last!);
  }
  for (const unknown of ['D', '', null]) {
    expect(getRatingGroup(unknown)).toBeUndefined();
  }
});

it.each([
  ['AAA+ to B', 'A and B', ['AAA+', 'B']],
  ['BBB+ to CC', 'B and C', ['BBB+', 'CC']],
  ['A alone', 'A', ['A', 'A']],
  ['an unknown rating to B+', 'A and B', ['?', 'B+']],
  ['CCC to an unknown rating', 'C', ['CCC', '?']],
  ['two unknown ratings', 'A and B and C', ['?', '?']],
  ['no ratings', 'A and B and C', []],
])('a range of %s overlaps the groups %s', (_name, groups, range) => {
  const overlapped = (['A', 'B', 'C'] as const).filter((group) => ratingInGroup(range, group));
  expect(overlapped.join(' and ')).toBe(groups);
});
