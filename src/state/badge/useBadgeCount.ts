import { useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { createSelector } from 'reselect';

import { BadgeStatus } from '#/api/app';
import { useScreenFocus } from '#/routing/navigate';
import { useOptionalTimeout } from '#/utils/useTimeout';

import type { StoreState } from '../framework';

import { evaluateBadgesCountForPath, findBadge, isWildcard } from './badgeCount';
import { badgesConfigurationHandler, badgesMarkAsSeenFormHandler } from './handlers';

/** Milliseconds on the screen after which a badge counts as seen. */
const TIME_TO_SEE = 5000;

/** While the badges are loaded again, the last known ones are shown. */
const getOverview = (state: StoreState) =>
  badgesConfigurationHandler.selector(badgesConfigurationHandler.showLast(state));

/**
 * Returns the number of new things at a path. If the path has a badge of its own, it is reported as seen after a while
 * on the screen. Menu items that only lead to the new thing pass false for `markSeen`.
 */
export function useBadgeCount(path: string, markSeen = true): number {
  const dispatch = useDispatch();
  const isOnScreen = useScreenFocus();
  const getCount = useMemo(
    () => createSelector([getOverview], (overview) => evaluateBadgesCountForPath(path, overview)),
    [path],
  );
  // Whoever can't see a badge doesn't select the badges, and so is only drawn again when the count has changed.
  const canSee = markSeen && !isWildcard(path);
  const overview = useSelector((state: StoreState) => (canSee ? getOverview(state) : undefined));
  const badge = findBadge(path, overview);

  useOptionalTimeout(
    () => badge && dispatch(badgesMarkAsSeenFormHandler.submit({ id: badge.id })),
    TIME_TO_SEE,
    isOnScreen && badge?.status === BadgeStatus.ACTIVE,
    [overview],
  );
  return useSelector(getCount);
}
