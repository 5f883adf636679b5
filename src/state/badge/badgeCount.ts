import {
  BadgeCompleteType,
  BadgeStatus,
  type BadgeConfiguration,
  type BadgeOverview,
} from '#/api/app';

type Overview = BadgeOverview | null | undefined;

export const isBadgeCompleted = ({ status, complete_type }: BadgeConfiguration) =>
  status === BadgeStatus.DONE ||
  (status === BadgeStatus.SEEN && complete_type === BadgeCompleteType.TO_SEE);

export const isWildcard = (path: string) => path.includes('*');

/** The badge of exactly this path. */
export const findBadge = (path: string, overview: Overview) =>
  overview?.configurations.find((badge) => badge.path === path);

/** The number of new things at a path, or at all paths that a pattern such as "settings/*" matches. */
export function evaluateBadgesCountForPath(path: string | undefined, overview: Overview): number {
  if (!overview || !path) {
    return 0;
  }
  if (isWildcard(path)) {
    const pattern = new RegExp(path.replace('*', '.*'), 'i');
    return overview.configurations.filter(
      (badge) => pattern.test(badge.path) && !isBadgeCompleted(badge),
    ).length;
  }
  const badge = findBadge(path, overview);
  return badge && !isBadgeCompleted(badge) ? 1 : 0;
}
