import { useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { BadgeStatus } from '#/api/app';
import { useScreenFocus } from '#/navigation/navigate';
import { useOptionalTimeout } from '#/utils/useTimeout';

import type { StoreState } from '../framework';

import { evaluateBadgesCountForPath, findBadge, isWildcard } from './badgeCount';
import { badgesConfigurationHandler, badgesMarkAsSeenFormHandler } from './handlers';

/** In milliseconds. */
const TIME_TO_SEE = 5000;

/** While everything is loaded anew, badges stay as they were. */
const getOverview = (state: StoreState) =>
  badgesConfigurationHandler.selector(badgesConfigurationHandler.showLast(state));

/**
 * How much is new at a path. A badge of exactly this path that has been on the screen for a while is reported as seen,
 * unless the caller only leads there.
 */
export function useBadgeCount(path: string, markSeen = true): number {
  const dispatch = useDispatch();
  const overview = useSelector(getOverview);
  const isOnScreen = useScreenFocus();
  const badge = markSeen && !isWildcard(path) ? findBadge(path, overview) : undefined;

  useOptionalTimeout(
    () => badge && dispatch(badgesMarkAsSeenFormHandler.submit({ id: badge.id })),
    TIME_TO_SEE,
    isOnScreen && badge?.status === BadgeStatus.ACTIVE,
    [overview],
  );
  return useMemo(() => evaluateBadgesCountForPath(path, overview), [path, overview]);
}
