import {
  ALL_AVAILABLE_RATINGS,
  getRatingGroup,
  MAX_RATING,
  MIN_RATING,
  RATINGS_GROUPS_MAP,
  RATINGS_MAP,
  ratingInGroup,
} from './ratings';

it('counts the ratings from the most reliable one, in groups as wide as they say', () => {
  const numbers = Array.from({ length: 18 }, (_, index) => String(index + 1));
  expect(ALL_AVAILABLE_RATINGS.map((code) => RATINGS_MAP[code])).toEqual(numbers);
  expect([RATINGS_MAP[MIN_RATING], RATINGS_MAP[MAX_RATING], RATINGS_MAP.D]).toEqual([
    '1',
    '18',
    undefined,
  ]);
  for (const code of ALL_AVAILABLE_RATINGS) {
    const [first, last] = RATINGS_GROUPS_MAP[getRatingGroup(code)!].split('-').map(Number);
    expect(Number(RATINGS_MAP[code])).toBeGreaterThanOrEqual(first!);
    expect(Number(RATINGS_MAP[code])).toBeLessThanOrEqual(last!);
  }
  expect([getRatingGroup('D'), getRatingGroup(''), getRatingGroup(null)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

it.each([
  [['AAA+', 'B'], 'AB'],
  [['BBB+', 'CC'], 'BC'],
  [['A', 'A'], 'A'],
  [['?', 'B+'], 'AB'],
  [['CCC', '?'], 'C'],
  [['?', '?'], 'ABC'],
  [[], 'ABC'],
])('the range %j reaches into the groups %s', (range, groups) => {
  const reached = (['A', 'B', 'C'] as const).filter((group) => ratingInGroup(range, group));
  expect(reached.join('')).toBe(groups);
});
