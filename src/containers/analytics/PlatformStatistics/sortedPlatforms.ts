import type { PlatformsStatisticsHistory, PlatformVolumes } from '#/api/analyticsPlatform';

/** The id of this platform among others. */
const OWN_ID = 'tolvaro';

export const isOwn = ({ id }: { id: string }) => id === OWN_ID;

const COLORS = [
  '#BE0089',
  '#039BE5',
  '#F1E804',
  '#46BEE8',
  '#FB22FF',
  '#FEB019',
  '#0BD194',
  '#775DD0',
  '#FF4560',
  '#D44A21',
  '#137F25',
  '#3617f9',
  '#ff0000',
  '#109B93',
  '#37189E',
  '#507BAE',
  '#057D60',
  '#1BC92C',
  '#7C005A',
  '#7E1414',
];

/** How much a platform has lent in a month. There is no value if it was nothing. */
const volumeOf = (month: object = {}, id: string) =>
  (month as PlatformVolumes)[id]?.volume_amount || null;

/** Sorts platforms by what they have lent in the last month, the largest first. */
export function getSortedPlatforms({ platforms, history }: PlatformsStatisticsHistory) {
  const last = history.at(-1);
  return [...platforms].sort(
    (one, other) => (volumeOf(last, other.id) ?? 0) - (volumeOf(last, one.id) ?? 0),
  );
}

/** Makes a line for each platform. This one comes first; the others are somewhat transparent. */
export function platformLines(statistics: PlatformsStatisticsHistory) {
  const lines = getSortedPlatforms(statistics).map((platform, position) => ({
    id: platform.id,
    title: platform.title,
    color: isOwn(platform) ? '#00AA85' : `${COLORS[position % COLORS.length]}A0`,
    data: statistics.history.map((month) => volumeOf(month, platform.id)),
  }));
  return [...lines.filter(isOwn), ...lines.filter((line) => !isOwn(line))];
}
