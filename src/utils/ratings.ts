export const FIRST_RATINGS_GROUP: readonly string[] = ['AAA+', 'AAA', 'AA+', 'AA', 'A+', 'A'];
export const SECOND_RATINGS_GROUP: readonly string[] = ['BBB+', 'BBB', 'BB+', 'BB', 'B+', 'B'];
export const THIRD_RATINGS_GROUP: readonly string[] = ['CCC+', 'CCC', 'CC+', 'CC', 'C+', 'C'];

/** The codes of all borrower ratings, the most reliable first. Investors see a number in place of the code. */
export const ALL_AVAILABLE_RATINGS: readonly string[] = [
  ...FIRST_RATINGS_GROUP,
  ...SECOND_RATINGS_GROUP,
  ...THIRD_RATINGS_GROUP,
];

/** The number that investors see in place of a rating's code. */
export const RATINGS_MAP: Readonly<Record<string, string>> = Object.fromEntries(
  ALL_AVAILABLE_RATINGS.map((code, index) => [code, String(index + 1)]),
);

export const MIN_RATING = 'AAA+';
export const MAX_RATING = 'C';

export type RatingGroup = 'A' | 'B' | 'C';

const GROUPS: readonly RatingGroup[] = ['A', 'B', 'C'];

/** The numbers of the ratings in each group, as investors see them. */
export const RATINGS_GROUPS_MAP: Readonly<Record<RatingGroup, string>> = {
  A: '1-6',
  B: '7-12',
  C: '13-18',
};

export const getRatingGroup = (code?: string | null): RatingGroup | undefined =>
  GROUPS[Math.floor(ALL_AVAILABLE_RATINGS.indexOf(code ?? '') / FIRST_RATINGS_GROUP.length)];

/**
 * Whether a range of ratings overlaps a group. The range begins with its better rating. An unknown rating leaves its
 * end of the range open.
 */
export function ratingInGroup([best, worst]: readonly string[], group: RatingGroup): boolean {
  return (getRatingGroup(best) ?? 'A') <= group && group <= (getRatingGroup(worst) ?? 'C');
}
