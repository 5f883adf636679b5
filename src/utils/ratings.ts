export const FIRST_RATINGS_GROUP: readonly string[] = ['AAA+', 'AAA', 'AA+', 'AA', 'A+', 'A'];
export const SECOND_RATINGS_GROUP: readonly string[] = ['BBB+', 'BBB', 'BB+', 'BB', 'B+', 'B'];
export const THIRD_RATINGS_GROUP: readonly string[] = ['CCC+', 'CCC', 'CC+', 'CC', 'C+', 'C'];

/** How borrowers are rated, the most reliable first. Investors never see these codes, but their numbers. */
export const ALL_AVAILABLE_RATINGS: readonly string[] = [
  ...FIRST_RATINGS_GROUP,
  ...SECOND_RATINGS_GROUP,
  ...THIRD_RATINGS_GROUP,
];

/** The number by which investors know a rating. */
export const RATINGS_MAP: Readonly<Record<string, string>> = Object.fromEntries(
  ALL_AVAILABLE_RATINGS.map((code, index) => [code, String(index + 1)]),
);

export const MIN_RATING = 'AAA+';
export const MAX_RATING = 'C';

export type RatingGroup = 'A' | 'B' | 'C';

const GROUPS: readonly RatingGroup[] = ['A', 'B', 'C'];

/** The numbers of each group's ratings. */
export const RATINGS_GROUPS_MAP: Readonly<Record<RatingGroup, string>> = {
  A: '1-6',
  B: '7-12',
  C: '13-18',
};

export const getRatingGroup = (code?: string | null): RatingGroup | undefined =>
  GROUPS[Math.floor(ALL_AVAILABLE_RATINGS.indexOf(code ?? '') / FIRST_RATINGS_GROUP.length)];

/** Whether the range, whose better end comes first, reaches into the group. An unknown end leaves it open. */
export function ratingInGroup([best, worst]: readonly string[], group: RatingGroup): boolean {
  return (getRatingGroup(best) ?? 'A') <= group && group <= (getRatingGroup(worst) ?? 'C');
}
