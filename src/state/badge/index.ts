import { infoHandler } from '../account';
import { assembleDuck, call, onEvery, put, select, type Step } from '../framework';
import { setNotificationsBadgeCount } from '../push_notifications/presentation';

import { badgesConfigurationHandler, badgesMarkAsSeenFormHandler, PREFIX } from './handlers';

export { evaluateBadgesCountForPath, isBadgeCompleted } from './badgeCount';
export { badgesConfigurationHandler, badgesMarkAsSeenFormHandler, PREFIX } from './handlers';
export { useBadgeCount } from './useBadgeCount';

function* updateIcon(): Step {
  const overview = yield* select(badgesConfigurationHandler.selector);
  if (overview) {
    yield* call(setNotificationsBadgeCount, overview.active_count);
  }
}

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [badgesConfigurationHandler, badgesMarkAsSeenFormHandler],
  onEvery(infoHandler.FETCH_DONE, () => put(badgesConfigurationHandler.fetch())),
  onEvery(badgesConfigurationHandler.FETCH_DONE, updateIcon),
  onEvery(badgesMarkAsSeenFormHandler.SUCCESS, updateIcon),
);
